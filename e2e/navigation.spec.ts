/*
 * Drives the client in a browser and checks which route shows, and under which tab, after links,
 * tab presses, back steps and tapped notifications. A test signs in or opens an address, moves
 * with openLink, tapPush, stepBack or a tab, and hands the route that it expects to expectScreen,
 * which waits for it. The steps of a test build on one history: what an earlier line opened is
 * what a later back step uncovers, so lines can't be moved or dropped freely.
 */
import type { Locator, Page } from "@playwright/test";
import { expect, openLink, shown, stepBack, test } from "./client";
import { fillSignIn } from "./fillSignIn";

/**
 * Holds no host, so the same text serves as a route, as the url of a push and, after a host, as a
 * link.
 */
const POST = "/grupper/faelleshaven/opslag/3000";

/** Taps a notification about a page of the server. */
const tapPush = (page: Page, url: string) =>
  page.evaluate((detail) => window.dispatchEvent(new CustomEvent("kavro:push", { detail })), {
    url,
    notification_id: 11,
  });

/** In the dock, which stands below any other row of tabs. */
const tab = (page: Page, name: string) =>
  page
    .getByRole("tablist")
    .last()
    .getByRole("tab", { name: new RegExp(`^${name}`) });

/** The route that shows, and the tab that shows it; some screens cover the tabs. */
async function expectScreen(page: Page, route: string, tabName?: string) {
  // A screen has its route as the pathname, while a server page has it in the `path` parameter.
  // For "/om" both "/app/om" and "/app/web?path=%2Fom" pass, because searchParams turns %2F back
  // into a slash.
  await expect(page).toHaveURL(({ pathname, searchParams }) =>
    [pathname, searchParams.get("path")].some((path) => path === `/app${route}` || path === route),
  );
  // Without a tabName the screen must cover the tabs, and one hidden tab stands for the whole row.
  // The name is matched from its start, since an unread count can be part of it.
  if (tabName) await expect(tab(page, tabName)).toHaveAttribute("aria-selected", "true");
  else await expect(page.getByRole("tab", { name: /^Notifikationer/ })).toBeHidden();
}

test("a tab keeps its screens while others show, until its own button is pressed", async ({
  page,
  signIn,
}) => {
  await signIn();
  await tab(page, "Grupper").click();
  // Opened from Grupper, this and the next link are stacked in that tab: first /soeg, then /om on
  // top.
  await openLink(page, "kavro://soeg?q=have");
  await expectScreen(page, "/soeg", "Grupper");
  await openLink(page, "https://kavro.example/om");
  await expectScreen(page, "/om", "Grupper");

  await tab(page, "Profil").click();
  await openLink(page, "kavro://indstillinger");
  await expectScreen(page, "/indstillinger", "Profil");
  await tab(page, "Beskeder").click();
  await expectScreen(page, "/beskeder", "Beskeder");

  // Whoever writes there can be looked up without leaving the tab.
  await openLink(page, "kavro://beskeder/11");
  await expectScreen(page, "/beskeder/11");
  await openLink(page, "kavro://profil/2");
  // The profile takes a route below /beskeder, which is how the tab stays selected instead of
  // giving way to another.
  await expectScreen(page, "/beskeder/profil/2", "Beskeder");

  // The messages tab shows no groups, so this leads to the tab that does.
  await openLink(page, "kavro://grupper/faelleshaven");
  await expectScreen(page, "/grupper/faelleshaven", "Grupper");
  // The group was laid on top of what Grupper already held. Escape uncovers /om and the browser's
  // back uncovers /soeg, so both have outlived the visits to Profil and Beskeder.
  await page.keyboard.press("Escape");
  await expectScreen(page, "/om", "Grupper");
  await page.goBack();
  await expectScreen(page, "/soeg", "Grupper");

  // A press on the button shows the tab's first screen: /profil and not the /indstillinger left
  // there, and below /grupper and not /soeg.
  await tab(page, "Profil").click();
  await expectScreen(page, "/profil", "Profil");
  await tab(page, "Grupper").click();
  await expectScreen(page, "/grupper", "Grupper");
  // With nothing left above the tab's first screen, a step back goes to the feed.
  await page.keyboard.press("Escape");
  await expectScreen(page, "/feed", "Feed");
});

test("an address opens in a browser what its link opens on a phone", async ({ page, server, signIn }) => {
  await signIn("/grupper/mine");
  await expectScreen(page, "/grupper", "Grupper");
  // The query chooses the screen here: `opret=1` leads to the route /begivenheder/opret.
  await page.goto(`${server.clientUrl}/begivenheder?opret=1`);
  await expectScreen(page, "/begivenheder/opret", "Feed");
  await page.goto(`${server.clientUrl}/verificer`);
  await expect(page.frameLocator("dialog iframe").getByRole("button", { name: "Godkend" })).toBeVisible();
});

test("a screen that was covered is as its user left it", async ({ page, signIn }) => {
  await signIn("/beskeder");
  const henrik = page.getByRole("button", { name: /Henrik Dalsgaard/ });
  // boundingBox gives null for an element that isn't visible, which counts as 0. While both are
  // missing, 0 < 0 is false and the poll below goes on waiting.
  const top = async (element: Locator) => (await element.boundingBox())?.y ?? 0;
  const [search, title] = [page.getByRole("textbox", { name: /^Søg/ }), page.getByRole("heading").first()];
  // The list begins with its search scrolled away, behind the title.
  await expect.poll(async () => (await top(search)) < (await top(title))).toBe(true);
  // Measured after the poll, when the list has taken its first scroll position; x, y, width and
  // height must all be the same after the way back.
  const place = await henrik.boundingBox();
  await henrik.click();
  await stepBack(page);
  await expect(henrik).toBeVisible();
  expect(await henrik.boundingBox()).toEqual(place);
});

test("a tapped notification opens in its tab, and waits for what covers the tabs", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await page.getByRole("button", { name: "Forstået" }).click();
  // Leaves a dialog open, so that the push has something to close before its post can show.
  await page.getByRole("button", { name: "Del opslaget" }).first().click();
  await expect(page.getByRole("dialog")).toBeVisible();
  await tapPush(page, POST);
  await expectScreen(page, POST);
  await expect(page.getByRole("dialog")).toBeHidden();
  // The request goes out in its own time after the tap, so the server's list is polled and not
  // read once.
  await expect
    .poll(() => server.received.some(({ path }) => path.endsWith("/notifications/read")))
    .toBe(true);
  // The post was tapped from the feed, yet the step back leads to the notifications, as if it had
  // been opened from there.
  await stepBack(page);
  await expectScreen(page, "/notifikationer", "Notifikationer");
  await tapPush(page, "/begivenheder");
  await expectScreen(page, "/begivenheder", "Begivenheder");

  await tab(page, "Feed").click();
  await page.getByRole("button", { name: "Giv feedback" }).click();
  // No tab name is given, as this screen covers the tabs. The push below comes while it is open
  // with a search link opened after it, and its post is expected once both presses of Escape are
  // done.
  await expectScreen(page, "/feedback");
  await openLink(page, "kavro://soeg");
  await tapPush(page, POST);
  // As with the phone's back key, the first one only leaves the field.
  await page.keyboard.press("Escape");
  await page.keyboard.press("Escape");
  await expectScreen(page, POST);
  await stepBack(page);
  await expectScreen(page, "/notifikationer", "Notifikationer");
});

test("a link waits for the sign-in; a login link is of no use after it", async ({ page, server }) => {
  const { maja } = server.accounts;
  // Goes to the address without signIn, because the link has to arrive while the sign-in form
  // shows.
  await page.goto(`${server.clientUrl}/soeg`);
  await expect(shown(page, "Velkommen tilbage")).toBeVisible();
  await openLink(page, `https://kavro.example${POST}`);
  await fillSignIn(page, maja);
  await expectScreen(page, POST);
  // Leads to the feed and not to /soeg, the address first asked for: the later link took its
  // place.
  await stepBack(page);
  await expectScreen(page, "/feed", "Feed");

  await openLink(page, `kavro://adgang/${server.accounts.newLoginLink(maja)}`);
  await expect(shown(page, "Du er allerede logget ind")).toBeVisible();
  await expectScreen(page, "/feed", "Feed");
});

test("a login link that a member has written signs nobody in to another account", async ({
  page,
  server,
  signIn,
}) => {
  const { maja, neighbour } = server.accounts;
  const address = `${server.url}/adgang/${server.accounts.newLoginLink(neighbour)}`;
  // Written straight into the account's data before the sign-in, so the comment is there when the
  // post is first fetched.
  maja.demo.handle({
    method: "POST",
    path: "/posts/3000/comments",
    query: {},
    body: { bodyMarkdown: `[Se lige her](${address})` },
  });
  await signIn(POST);
  const refused = shown(page, "Du er allerede logget ind");
  await page.getByRole("link", { name: "Se lige her" }).click();
  await expect(refused).toBeVisible();
  await expectScreen(page, POST);
  // The same locator is used again below. Unless the first message has gone, that later check
  // could pass on it.
  await expect(refused).toBeHidden();

  await openLink(page, "https://kavro.example/proev");
  const pages = page.frameLocator('iframe[title="Prøvesider"]');
  await pages.getByRole("link", { name: "En andens login-link" }).click();
  await expect(refused).toBeVisible();
  // The heading is still in the frame, so the refused link hasn't led the page away either.
  await expect(pages.getByRole("heading", { name: "Prøvesider" })).toBeVisible();
});

test("who can't sign in yet gets the page for that at once, in the browser", async ({ page, server }) => {
  await page.goto(server.clientUrl);
  await expect(shown(page, "Velkommen tilbage")).toBeVisible();
  for (const path of ["/u/activate-account/hemmelig", "/login/forgot-password"]) {
    // Begins to listen before the link is opened, and is awaited afterwards; a popup that came
    // before the listener would be missed.
    const opened = page.waitForEvent("popup");
    await openLink(page, `https://kavro.example${path}`);
    await expect(await opened).toHaveURL(server.url + path);
  }
  // Nothing of it is left for after the sign-in.
  await fillSignIn(page, server.accounts.maja);
  await expectScreen(page, "/feed", "Feed");
});

test("a new account sees the welcome page in place of the link that brought it", async ({ page, server }) => {
  const { maja } = server.accounts;
  // Has to be set before the sign-in, which is when the client learns of it. The step back then
  // gives the feed, so the post of the address isn't kept for later.
  maja.me.welcome = true;
  await page.goto(server.clientUrl + POST);
  await fillSignIn(page, maja);
  await expectScreen(page, "/velkommen", "Feed");
  await stepBack(page);
  await expectScreen(page, "/feed", "Feed");
});

test("a press on its tab leaves a server page the part of its address that names it", async ({
  page,
  signIn,
}) => {
  // The address names the tab as well as the page, so Profil is already selected when it is
  // pressed.
  await signIn("/(tabs)/(profil)/web?path=%2Fom");
  await expect(page.locator('iframe[src*="/om"]')).toBeVisible();
  await tab(page, "Profil").click();
  // Long enough for a new address.
  await page.waitForTimeout(500);
  // This holds before the press too. Without the wait it could pass before an address that has
  // lost its `path` arrives.
  await expectScreen(page, "/om", "Profil");
});
