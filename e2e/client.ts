import { resolve } from "node:path";
import { test as base, expect, type Locator, type Page } from "@playwright/test";
import type { Mail } from "../local-server/Accounts";
import { type LocalServer, startLocalServer } from "../local-server/startLocalServer";
import { fillSignIn } from "./fillSignIn";

export interface Journey {
  /** A server of this test's own, with a fresh community. */
  server: LocalServer;
  mails: Mail[];
  /** Opens the client at one of its routes and signs in as Maja. */
  signIn: (route?: string) => Promise<void>;
}

export const test = base.extend<Journey>({
  mails: async ({}, use) => use([]),
  server: async ({ mails }, use) => {
    const server = await startLocalServer({
      client: resolve(process.env.CLIENT_FOLDER ?? "dist/web"),
      deliver: (mail) => mails.push(mail),
    });
    await use(server);
    await server.close();
  },
  signIn: async ({ page, server }, use) => {
    await use(async (route = "") => {
      await page.goto(server.clientUrl + route);
      await fillSignIn(page, server.accounts.maja);
    });
    // What is still being asked has nobody to answer it any more.
    await page.unrouteAll({ behavior: "ignoreErrors" });
  },
});

/** A text on screen; the same text may also stand in the region that screen readers follow. */
export function shown(page: Page, text: string | RegExp) {
  return page.locator("#root").getByText(text);
}

/** Scrolls down until something is there: a list reads on as its end comes near. */
export async function scrollTo(target: Locator): Promise<void> {
  const page = target.page();
  await page.mouse.move(200, 400);
  await expect(async () => {
    if ((await target.count()) === 0) await page.mouse.wheel(0, 1500);
    await expect(target.first()).toBeAttached({ timeout: 500 });
  }).toPass();
  await target.first().scrollIntoViewIfNeeded();
}

/** Taps what goes with its press. What has only just moved takes no touch yet. */
export async function tapAway(target: Locator): Promise<void> {
  await expect(async () => {
    await target.tap({ timeout: 1000 });
    await expect(target).toBeHidden({ timeout: 300 });
  }).toPass();
}

/** Hands the app a link, as the phone does. */
export async function openLink(page: Page, link: string): Promise<void> {
  await page.evaluate((detail) => window.dispatchEvent(new CustomEvent("kavro:link", { detail })), link);
}

/** How often a write without an answer goes out before the user hears of a failure. */
export const BOTH_TRIES = 2;

/** The server carries out the next such writes, but their answers never come. */
export async function loseAnswers(page: Page, url: string | RegExp, times: number): Promise<void> {
  let left = times;
  await page.route(url, async (route) => {
    if (route.request().method() === "GET" || left === 0) return route.fallback();
    left -= 1;
    await route.fetch();
    await route.abort();
  });
}

/**
 * The server carries out the next such write, and from then on the network is gone, until the function is called that
 * comes back.
 */
export async function loseNetworkAt(page: Page, url: RegExp): Promise<() => void> {
  let isGone = false;
  let isBack = false;
  await page.route(/\/api\/v1\//, async (route) => {
    const writes = route.request().method() !== "GET" && url.test(new URL(route.request().url()).pathname);
    if (isBack || (!isGone && !writes)) return route.fallback();
    if (!isGone) await route.fetch();
    isGone = true;
    await route.abort();
  });
  return () => {
    isBack = true;
  };
}

/** Pulls the row of a list to the right, as far as it goes. */
export async function swipe(page: Page, row: Locator): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  const { y } = (await row.boundingBox()) ?? { y: 0 };
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...x: number[]) =>
    finger.send("Input.dispatchTouchEvent", { type, touchPoints: x.map((at) => ({ x: at, y: y + 30 })) });
  await touch("touchStart", 20);
  for (let x = 30; x <= 360; x += 10) await touch("touchMove", x);
  await touch("touchEnd");
}

/** From the page of an event to which more people come than one page holds: what stands below them moves as they come. */
export async function openDiscussion(page: Page): Promise<void> {
  await expect(page.getByRole("button", { name: "Vis flere" })).toBeVisible();
  const isOpen = page.getByRole("heading", { name: "Diskussion", exact: true });
  // What is read again on the way back may still push the link away between press and release.
  await expect(async () => {
    if (!(await isOpen.isVisible())) await page.getByRole("link", { name: /^Diskussion/ }).click();
    await expect(isOpen).toBeVisible({ timeout: 2000 });
  }).toPass();
}

/** By the button in the header. */
export async function stepBack(page: Page): Promise<void> {
  await page.getByRole("button", { name: "Tilbage" }).click();
}

/** The phone is put away, and taken up again after some hours. Its `clock` has to be installed before. */
export async function putAway(page: Page, hours: number): Promise<void> {
  const turn = (state: string) =>
    page.evaluate((visibility) => {
      Object.defineProperty(document, "visibilityState", { configurable: true, get: () => visibility });
      document.dispatchEvent(new Event("visibilitychange"));
    }, state);
  await turn("hidden");
  await page.clock.fastForward(hours * 3_600_000);
  await turn("visible");
}

export { expect };
