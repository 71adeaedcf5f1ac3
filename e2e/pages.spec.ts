/*
 * Opens pages of the server inside the app, where they stand in iframes found by their title, and
 * checks how they share history, focus, failures and the identity check with the screens around
 * them. Links are pressed inside the frame with follow, or brought from outside with openLink.
 * What the server was asked is read from server.received, which shows what the page can't: that a
 * request was made once, or not at all.
 */
import type { Page } from "@playwright/test";
import { expect, openLink, shown, stepBack, test } from "./client";

/** The server's page that the app shows under a title. */
const webPage = (page: Page, title: string) => page.frameLocator(`iframe[title="${title}"]`);

/**
 * The title is that of the page that holds the link. The page that it leads to has its own, so the
 * next call must use the new one.
 */
const follow = (page: Page, title: string, link: string) =>
  webPage(page, title).getByRole("link", { name: link }).click();

test("links in a page lead to pages and screens, and back through all of them", async ({ page, signIn }) => {
  await signIn("/grupper");
  await expect(page.getByRole("tab", { name: "Grupper" })).toHaveAttribute("aria-selected", "true");
  await openLink(page, "https://kavro.example/om?fra=bi%26blomst");
  await expect(page.getByRole("heading", { name: "Om Kavro" })).toBeVisible();
  // The %26 has to arrive as it was sent. Decoded on the way, "bi%26blomst" would become
  // "bi&blomst", which is two parameters.
  await expect(page.locator("iframe").last()).toHaveAttribute("src", /\/om\?fra=bi%26blomst$/);

  await follow(page, "Om Kavro", "Prøvesider");
  await follow(page, "Prøvesider", "En side, der flytter sig i sig selv");
  const steps = webPage(page, "En side med trin");
  await steps.getByRole("button", { name: "Næste trin" }).click();
  await expect(steps.getByText("Trin 2")).toBeVisible();

  // The page moves on to a post, which has a screen: the page itself stays where it was.
  await steps.getByRole("button", { name: "Til et opslag" }).click();
  await expect(page).toHaveURL(/\/grupper\/faelleshaven\/opslag\/3000$/);
  await expect(page.getByRole("tab", { name: "Grupper" })).toBeHidden();
  await stepBack(page);
  await expect(steps.getByText("Trin 2")).toBeVisible();

  // The step that the page took within itself is an entry of its own in the history, so this goes
  // from Trin 2 to Trin 1, and it takes one more to leave the page.
  await stepBack(page);
  await expect(steps.getByText("Trin 1")).toBeVisible();
  await page.goBack();
  await expect(webPage(page, "Prøvesider").getByRole("heading", { name: "Prøvesider" })).toBeVisible();
  await stepBack(page);
  await expect(webPage(page, "Om Kavro").getByText(/^Kavro samler/)).toBeVisible();
  await stepBack(page);
  await expect(page).toHaveURL(/\/grupper$/);
  await expect(page.getByRole("tab", { name: "Grupper" })).toHaveAttribute("aria-selected", "true");
});

test("an accepted invitation leads its member on at every visit: the group opens once, and back leads out", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/grupper");
  await openLink(page, "https://kavro.example/invitationer/abc");
  const invitation = webPage(page, "Du er inviteret");
  await expect(invitation.getByRole("heading")).toBeVisible();
  const headers = { location: "/grupper/faelleshaven" };
  await page.route(`${server.url}/invitationer/abc`, (route) => route.fulfill({ status: 302, headers }));
  // Visits the same address a second time from within the frame. It now answers with a redirect to
  // the group, as it would for somebody who has accepted.
  await invitation.locator("body").evaluate(() => location.reload());
  await expect(page.getByRole("heading", { name: "Fælleshaven" })).toBeVisible();
  // The group has taken the place of the invitation. Were the frame still below it, a step back
  // would meet the redirect and open the group again.
  await expect(page.locator("iframe")).toHaveCount(0);
  await stepBack(page);
  await expect(page).toHaveURL(/\/grupper$/);
});

test("a page that can't be reached says so, and comes by itself when it can", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  // The feed must be there before the connection is cut, or its own requests would fail too.
  await expect(page.getByRole("article").first()).toBeVisible();
  // The client's own files are on the phone.
  const reachable = server.faults.add({ path: /^\/(?!app\/)/, cut: true });
  await openLink(page, "https://kavro.example/om");
  await expect(shown(page, "Siden kunne ikke indlæses")).toBeVisible();
  // Ends the fault. Nothing is pressed after it, so the page has to come through the app's own new
  // attempt.
  reachable();
  await expect(webPage(page, "Om Kavro").getByText(/^Kavro samler/)).toBeVisible();
  await expect(shown(page, "Siden kunne ikke indlæses")).toBeHidden();

  // The network is back before the app can ask what was wrong.
  await page.route(`${server.url}/proev`, (route) => route.abort(), { times: 1 });
  // One request is aborted and the next gets through, so the page shows without anybody having to
  // ask for it again.
  await openLink(page, "https://kavro.example/proev");
  await expect(webPage(page, "Prøvesider").getByRole("heading")).toBeVisible();
});

test("the back key first leaves the field that somebody writes in, also in a page", async ({
  page,
  signIn,
}) => {
  await signIn();
  await openLink(page, "https://kavro.example/proev/formular");
  const message = webPage(page, "Skriv til os").getByRole("textbox", { name: "Besked" });
  await message.fill("Hej");
  // The focus is inside the frame, yet the key counts as a step back in the app: first the field
  // is left with its text kept, then the page is closed.
  await page.keyboard.press("Escape");
  await expect(message).not.toBeFocused();
  await expect(message).toHaveValue("Hej");
  await page.keyboard.press("Escape");
  await expect(message).toBeHidden();
});

test("a page of another origin can neither steer the app nor get the session", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await openLink(page, "https://kavro.example/proev");
  await follow(page, "Prøvesider", "En fremmed side, der vil styre appen");
  await expect(page.frameLocator('iframe[title^="login.broker"]').getByText("Fundet: intet")).toBeVisible();

  await stepBack(page);
  await expect(webPage(page, "Prøvesider").getByRole("heading")).toBeVisible();
  await expect(page).toHaveURL(/\/web\?path=%2Fproev$/);
  // Compared with an empty list and not by its length, so a failure prints the requests that were
  // made.
  expect(server.received.filter(({ method }) => method === "DELETE")).toEqual([]);
});

test.describe("the identity check", () => {
  const completions = (received: { path: string }[]) =>
    received.filter(({ path }) => path.endsWith("/app-flow/complete")).length;
  // A click with the mouse can miss a frame of another site that has only just appeared.
  const answer = (page: Page, name: string) =>
    page.frameLocator("dialog iframe").getByRole("button", { name }).dispatchEvent("click");

  // Leaves every test in this group with the dialog of the check open above Prøvesider.
  test.beforeEach(async ({ page, signIn }) => {
    await signIn();
    await openLink(page, "https://kavro.example/proev");
    await follow(page, "Prøvesider", "Bekræft din identitet");
  });

  test("done: once, although the phone brings the answer twice", async ({ page, server }) => {
    // Read while the dialog is open, since the frame goes away with the answer. Its `state` is
    // needed below to bring the same answer again as a link.
    const address = await page.locator("dialog iframe").getAttribute("src");
    await answer(page, "Godkend");
    await expect(shown(page, "Din identitet er bekræftet med MitID.")).toBeVisible();
    const state = new URL(address ?? "").searchParams.get("state");
    await openLink(page, `kavro://verificer?code=proeve&state=${state}`);
    await expect(webPage(page, "Prøvesider").getByRole("heading")).toBeVisible();
    // Two answers with one `state` have come in, from the frame and from the link, and one has
    // been sent on.
    expect(completions(server.received)).toBe(1);
  });

  test("cancelled, refused and answered too late", async ({ page, server }) => {
    await answer(page, "Afbryd");
    // Cancelling shows no failure, and the focus returns to the page that started the check.
    await expect(page.locator("dialog")).toHaveCount(0);
    await expect(page.locator('iframe[title="Prøvesider"]')).toBeFocused();

    await follow(page, "Prøvesider", "Bekræft din identitet");
    await answer(page, "Afvis");
    const failure = page.getByRole("alertdialog", { name: "Verificering mislykkedes" });
    await expect(failure).toContainText("Der opstod en uventet fejl.");
    await failure.getByRole("button", { name: "OK" }).click();

    // A link straight to the check starts it without a screen of its own.
    await openLink(page, "https://kavro.example/verificer");
    await expect(page.frameLocator("dialog iframe").getByRole("button", { name: "Godkend" })).toBeVisible();
    // Set after the check has started, so 15 * 60 000 ms, a quarter of an hour, seem to have gone
    // by when the answer comes.
    await page.clock.setFixedTime(Date.now() + 15 * 60_000);
    await answer(page, "Godkend");
    await expect(failure).toContainText("MitID-forløbet er udløbet.");
    // Covers all three endings above: none of them may reach the server as completed.
    expect(completions(server.received)).toBe(0);
  });

  test("answered after the app was closed and opened again", async ({ page, server }) => {
    const address = await page.locator("dialog iframe").getAttribute("src");
    // Empties the page's memory and closes the dialog. The link can finish the check if what
    // belongs to its `state` was kept somewhere that outlives a reload.
    await page.reload();
    await expect(page.getByRole("tab", { name: "Feed" })).toBeVisible();
    const state = new URL(address ?? "").searchParams.get("state");
    await openLink(page, `kavro://verificer?code=proeve&state=${state}`);
    await expect(shown(page, "Din identitet er bekræftet med MitID.")).toBeVisible();
    expect(completions(server.received)).toBe(1);
  });
});
