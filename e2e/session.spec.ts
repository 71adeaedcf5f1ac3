/*
 * Covers how a session starts, survives and ends: by code, by link, without a connection, after a
 * refusal, and across accounts and tabs of one browser. The server's accounts and faults are
 * changed directly, and the page must follow. A visible feed tab stands for being signed in,
 * "Velkommen tilbage" for being signed out.
 */
import type { Page } from "@playwright/test";
import { expect, openLink, shown, test } from "./client";
import { fillSignIn } from "./fillSignIn";

/**
 * Open at the end, since a tab's name can go on after its title, as in "Beskeder, 2 ulæste".
 */
const dock = (page: Page) => page.getByRole("tab", { name: /^Feed/ });

test("signs in with the code from the e-mail, after a wrong one", async ({ page, server, mails }) => {
  await page.goto(server.clientUrl);
  const { maja } = server.accounts;
  await page.getByRole("textbox", { name: "E-mail" }).fill(` ${maja.email} `);
  await page.getByRole("button", { name: "Log ind uden adgangskode" }).click();
  await expect(shown(page, /har vi sendt et link til/)).toBeVisible();
  await expect(page.getByRole("heading", { name: "Tjek din mail" })).toBeFocused();

  await page.getByRole("button", { name: /^Log ind med engangskoden/ }).click();
  const code = page.getByRole("textbox", { name: "Eller skriv koden fra mailen" });
  await code.fill("000");
  await code.press("Enter");
  await expect(shown(page, /^Koden er forkert eller udløbet/)).toBeVisible();
  await expect(code).toBeFocused();

  // Should no mail have come, an empty code is typed and the sign-in below fails.
  await code.fill(mails[0]?.code ?? "");
  await page.getByRole("button", { name: "Log ind", exact: true }).click();
  await expect(dock(page)).toBeVisible();
});

test("a login link signs in once", async ({ page, server, context }) => {
  const { maja } = server.accounts;
  const address = `${server.clientUrl}/adgang/${server.accounts.newLoginLink(maja)}`;
  await page.goto(address);
  await expect(dock(page)).toBeVisible();

  await context.clearCookies();
  // A new context shares no cookies or storage with the first, so the used link is all that this
  // browser has.
  const other = await (await context.browser()?.newContext())?.newPage();
  if (!other) throw new Error("No browser");
  await other.goto(address);
  await expect(shown(other, "Linket er udløbet eller allerede brugt.")).toBeVisible();
});

test("starts with the last known state when the server is out of reach, and catches up", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await expect(page.getByRole("tab", { name: /^Beskeder, 2 ulæste/ })).toBeVisible();

  // Calling what add returns ends the fault.
  const reachable = server.faults.add({ path: /^\/api\//, cut: true });
  await page.reload();
  await expect(page.getByRole("tab", { name: /^Beskeder, 2 ulæste/ })).toBeVisible();
  await expect(shown(page, "Ingen forbindelse — viser det sidst hentede")).toBeVisible();
  await expect(page.getByRole("tab", { name: "Profil, offline" })).toBeVisible();

  reachable();
  // The offline mark is checked to be gone after a fresh start, when the server can be reached
  // again.
  await page.reload();
  await expect(page.getByRole("tab", { name: "Profil", exact: true })).toBeVisible();
});

test("a token that the server refuses leads to the sign-in screen; a busy server doesn't", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await expect(dock(page)).toBeVisible();

  // Status 429 says nothing about the token, so the session must outlast it.
  const calm = server.faults.add({ path: /^\/api\/v1\/me$/, status: 429 });
  await page.reload();
  await expect(dock(page)).toBeVisible();
  calm();

  // Closed meanwhile: a page that is still loading would find the session gone, and end it first.
  await page.goto("about:blank");
  server.accounts.signOutEverybody();
  await page.goto(server.clientUrl);
  await expect(shown(page, "Du er blevet logget ud. Log ind igen.")).toBeVisible();
});

test("signing out leaves no trace for the next account", async ({ page, server, signIn }) => {
  await signIn("/indstillinger/log-ud");
  await page.frameLocator("iframe >> visible=true").getByRole("button", { name: "Log ud" }).click();
  await expect(shown(page, "Velkommen tilbage")).toBeVisible();

  const { maja, neighbour } = server.accounts;
  // Takes the keys and values of localStorage together with the cookies that scripts can see.
  const traces = () =>
    page.evaluate(() => ({ stored: JSON.stringify(localStorage), cookies: document.cookie }));
  const left = await traces();
  expect(left.cookies).not.toContain("_t=");
  expect(left.stored).not.toContain(maja.email);
  expect(left.stored).not.toMatch(/query-cache|dm-messages|recent-searches/);

  await fillSignIn(page, neighbour);
  await expect(dock(page)).toBeVisible();
  // Waits until the new account has been stored. Before that, the absence of the old address would
  // prove little.
  await expect.poll(async () => (await traces()).stored).toContain(neighbour.email);
  expect((await traces()).stored).not.toContain(maja.email);
});

test("who signs out without a network is gone, and the next user gets their own look and the first page", async ({
  page,
  server,
  signIn,
}) => {
  const { maja, neighbour } = server.accounts;
  // Differs from the normal size, so that the look found at the end can only be the neighbour's
  // own.
  neighbour.me.textSize = "small";
  await signIn("/indstillinger/udseende");
  // Held for a minute, the change of text size is still unsaved when the user signs out.
  const unsaved = server.faults.add({ path: /\/api\/v1\/me$/, method: "PATCH", delayMs: 60_000 });
  await page.getByRole("radio", { name: "Større" }).click();
  const offline = server.faults.add({ path: /^\/api\//, cut: true });
  await openLink(page, "https://kavro.example/profil");
  await page.getByRole("button", { name: "Log ud" }).click();
  await page.getByRole("dialog").getByText("Log ud").click();
  await expect(shown(page, "Velkommen tilbage")).toBeVisible();
  // The connection has to be back before the next user can sign in.
  offline();
  unsaved();

  await fillSignIn(page, neighbour);
  await expect(dock(page)).toBeVisible();
  await expect(page).toHaveURL(/\/feed$/);
  const textSize = () => page.evaluate(() => localStorage.getItem("kavro.textSize"));
  await expect.poll(textSize).toBe("small");
  // The larger size never reached the account it was chosen for, nor may the unsaved change follow
  // the next user.
  expect(maja.me.textSize).toBe("normal");
});

test("a browser has one user: its tabs follow each other out and in", async ({ page, server, signIn }) => {
  await signIn();
  // A second page in the same context shares cookies and storage with the first, as two tabs do.
  const other = await page.context().newPage();
  await other.goto(`${server.clientUrl}/beskeder/11`);
  await expect(other.getByRole("button", { name: "Tilbage" })).toBeVisible();

  await page.goto(`${server.clientUrl}/indstillinger/log-ud`);
  await page.frameLocator("iframe >> visible=true").getByRole("button", { name: "Log ud" }).click();
  await expect(shown(other, "Velkommen tilbage")).toBeVisible();

  await fillSignIn(page, server.accounts.neighbour);
  await expect(dock(other)).toBeVisible();
  // The new session must hold after a fresh start too, with the other tab already following it.
  await page.reload();
  await expect(dock(page)).toBeVisible();
});
