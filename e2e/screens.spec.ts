/*
 * Builds the development page of the screens once into a temporary folder and tries its form and
 * its long list in the browser. No server runs: beforeEach answers the requests to the made-up
 * host from that folder, and the page's own switches make its data slow or failing.
 */
import { existsSync, mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import path from "node:path";
import { expect, test, type Page } from "@playwright/test";
import { buildPage } from "../dev/buildPage";

/** The development page with every kind of screen, on a source of data that can be slow and can fail. */
let built: string;

// One build for all of them.
test.describe.configure({ mode: "default" });

// Building takes longer than a test may, so this hook gets three minutes.
test.beforeAll(() => {
  test.setTimeout(180_000);
  built = mkdtempSync(path.join(tmpdir(), "kavro-screens-"));
  buildPage("screens", built);
});
test.afterAll(() => rmSync(built, { recursive: true }));

test.beforeEach(async ({ page }) => {
  await page.route("http://screens.test/**", (route) => {
    const file = path.join(built, new URL(route.request().url()).pathname);
    // An address without an extension, or without a file behind it, gets index.html. For "/?bar=0"
    // the path is "/", so the page itself is served.
    return route.fulfill({ path: path.extname(file) && existsSync(file) ? file : `${built}/index.html` });
  });
  await page.goto("http://screens.test/?bar=0");
});

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const flip = (page: Page, source: "Langsom" | "Fejler") => page.getByRole("switch", { name: source }).click();

test("a form keeps what was typed through every way back and a save that fails", async ({ page }) => {
  const name = page.getByRole("textbox", { name: "Navn" });
  const question = page.getByRole("alertdialog", { name: "Kassér ændringer?" });
  await flip(page, "Langsom");
  await flip(page, "Fejler");
  await button(page, "Formular").click();
  await name.fill("Loppemarked");

  await button(page, "Tilbage").click();
  await button(page, "Fortsæt med at redigere").click();
  // The browser's own way back has to ask the same question as the button does.
  await page.goBack();
  await button(page, "Fortsæt med at redigere").click();

  await button(page, "Gem").click();
  // Going back during the save must wait for its outcome: the question is hidden at first and
  // comes once the save has failed.
  await button(page, "Tilbage").click();
  await expect(page.getByLabel("Gemmer…")).toBeVisible();
  await expect(question).toBeHidden();
  await expect(question).toBeVisible();
  await button(page, "Fortsæt med at redigere").click();
  await expect(name).toHaveValue("Loppemarked");

  await page.goBack();
  await button(page, "Kassér").click();
  await expect(name).toBeHidden();
  await expect(question).toBeHidden();
});

test("a long list makes room for itself, finds back to its top and refreshes", async ({ page, context }) => {
  await flip(page, "Langsom");
  await button(page, "Liste med 1.000 rækker").click();
  const title = page.getByRole("heading", { name: "Liste med 1.000 rækker" });
  await page.mouse.move(200, 500);
  // In several steps, as a finger scrolls.
  for (let step = 0; step < 4; step++) await page.mouse.wheel(0, 150);
  await expect(title).not.toBeInViewport();
  // After 600 pixels down, 60 up must be enough to bring the title back, while the list is still
  // far from its top.
  await page.mouse.wheel(0, -60);
  await title.click();
  await expect(page.getByText("Række 1", { exact: true })).toBeInViewport();

  const refresh = button(page, "Opdatér");
  // Pressed by key, so that the focus is on the button and can be checked again after the refresh.
  await refresh.press("Enter");
  await expect(refresh).toHaveAttribute("aria-busy", "true");
  await expect(refresh).toHaveAttribute("aria-busy", "false");
  await expect(refresh).toBeFocused();

  // Playwright's mouse can't drag with a finger, so the touches go through Chromium's own
  // protocol.
  const finger = await context.newCDPSession(page);
  // Without a y the list of points is empty, which is what the protocol wants for touchEnd.
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...y: number[]) =>
    finger.send("Input.dispatchTouchEvent", { type, touchPoints: y.map((at) => ({ x: 200, y: at })) });
  await touch("touchStart", 300);
  // Nine moves of 10 pixels, a pull of 90 in all from 300 to 390.
  for (let y = 310; y <= 390; y += 10) await touch("touchMove", y);
  await touch("touchEnd");
  await expect(refresh).toHaveAttribute("aria-busy", "true");
});
