/*
 * Follows notifications through the list, the tab's count, the pages that they open and the
 * settings that govern them. Tests change what the client gets in two ways: server.faults makes
 * the server refuse, and newsFor mixes rows into the answers on their way to the page. Both must
 * be in place before the request that they are meant for. Rows are told apart by their accessible
 * name, which begins with "Ulæst." while they are unread, so a pattern that starts with the
 * sender's name matches a read one.
 */
import type { Page } from "@playwright/test";
import type { NotificationRow } from "@/notifications/records";
import { testNotification } from "@/notifications/testing/testNotification";
import type { LocalServer } from "../local-server/startLocalServer";
import { expect, shown, stepBack, test } from "./client";

const row = (page: Page, name: string | RegExp) => page.getByRole("link", { name });
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });
/**
 * The unread count is part of the tab's accessible name, which is where the tests read it.
 */
const badge = (page: Page) => page.getByRole("tab", { name: /^Notifikationer/ });

/** The time after which the client has asked for news once more. */
const POLL_MS = 5000;

/**
 * Asks the account's own data and not the page, so it tells what the server has kept, whatever the
 * client shows.
 */
function stored({ accounts }: LocalServer): NotificationRow[] {
  const { body } = accounts.maja.demo.handle({ method: "GET", path: "/notifications", query: {} });
  return (body as { data: NotificationRow[] }).data;
}

/**
 * The action appears after a long press, so the button is held down until it is there. The hover
 * comes first because page.mouse presses wherever the pointer stands.
 */
async function choose(page: Page, name: RegExp, action: string): Promise<void> {
  await row(page, name).hover();
  await page.mouse.down();
  await button(page, action).waitFor();
  await page.mouse.up();
  await button(page, action).click();
}

/** What is put into the list that it gives stands above the server's own notifications. */
async function newsFor(page: Page): Promise<NotificationRow[]> {
  // The route handler and the caller share this array. A row pushed long after the call is in the
  // next answer, so it must be filled in place and not replaced.
  const news: NotificationRow[] = [];
  // Takes the first page of the list: "/notifications" and "/notifications?a=1" match, while a
  // query with a cursor or a longer path such as "/notifications/read" goes by.
  await page.route(/\/notifications(\?(?!.*cursor)|$)/, async (route) => {
    // Without ifChanged the server can't answer by what the client already has, so a full `data`
    // comes back to put the news before.
    const url = route
      .request()
      .url()
      .replace(/ifChanged=[^&]*/, "");
    const response = await route.fetch({ url });
    const { data, ...answer } = await response.json();
    // The page keeps its length: one piece of news and 20 rows make 21, and the server's last row
    // is cut off.
    await route.fulfill({ response, json: { ...answer, data: [...news, ...data].slice(0, 20) } });
  });
  return news;
}

test("notifications are read, unread and deleted, and go back when the server refuses", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/notifikationer");
  await expect(badge(page)).toHaveAccessibleName(/4/);

  await test.step("the comment that a notification is about opens, and the row is read", async () => {
    await row(page, /^Ulæst\. Jonas Bech svarede/).click();
    await expect(page).toHaveURL(/opslag\/3000\?kommentar=5000/);
    await expect(shown(page, /Min kasse er blevet til æblegrød/).last()).toBeInViewport();
    await stepBack(page);
    await expect(row(page, /^Jonas Bech svarede/)).toBeVisible();
    // The post has marked what else was about it.
    await expect(row(page, /^Henrik Dalsgaard skrev/)).toBeVisible();
    // From 4 to 1: the tapped row and two more have been read by one visit to the post.
    await expect(badge(page)).toHaveAccessibleName(/1/);
  });

  await test.step("one is marked unread again, and back when that fails", async () => {
    // Fails one request and no more. The first choice is therefore undone, leaving the name
    // without "Ulæst.", and the same choice made again succeeds and takes the count from 1 to 2.
    server.faults.add({ method: "POST", path: /notifications\/unread/, times: 1, status: 422 });
    await choose(page, /Kirstine Møller nævnte/, "Markér som ulæst");
    await expect(row(page, /^Kirstine Møller nævnte/)).toBeVisible();
    await choose(page, /Kirstine Møller nævnte/, "Markér som ulæst");
    await expect(row(page, /^Ulæst\. Kirstine Møller/)).toBeVisible();
    await expect(badge(page)).toHaveAccessibleName(/2/);
  });

  await test.step("a deleted one goes, and comes back when the server refuses", async () => {
    server.faults.add({ method: "POST", path: /notifications\/delete/, times: 1, status: 422 });
    await choose(page, /Kirstine Møller nævnte/, "Slet notifikation");
    await expect(row(page, /Kirstine Møller nævnte/)).toBeVisible();
    await choose(page, /Kirstine Møller nævnte/, "Slet notifikation");
    await expect(row(page, /Kirstine Møller nævnte/)).toBeHidden();
    // The row can leave the page before the server has dealt with the request, so the stored list
    // is polled.
    await expect
      .poll(() => stored(server).some(({ text }) => text.includes("nævnte dig i Cykelværkstedet")))
      .toBe(false);
  });

  await test.step("all are read at once, and nothing unread is left to filter", async () => {
    await button(page, "Kun ulæste").click();
    // Two were unread, and the deleted one was among them.
    await expect(row(page, /^Ulæst/)).toHaveCount(1);
    await button(page, "Marker alle som læst").click();
    // Allows 2 * 5000 = 10000 ms, enough for the client to ask for news again.
    await expect(shown(page, "Ingen ulæste notifikationer")).toBeVisible({ timeout: 2 * POLL_MS });
    await expect(button(page, "Marker alle som læst")).toBeHidden();
    await button(page, "Kun ulæste").click();
    await expect(button(page, "Kun ulæste")).toBeHidden();
  });
});

test("older notifications stay while new ones come, and a tapped push is read in the open list", async ({
  page,
  signIn,
}) => {
  // The route and then the clock are set up before signIn, so that the first list already goes
  // through the route and the page's timers run on the clock that runFor moves.
  const news = await newsFor(page);
  await page.clock.install();
  await signIn("/notifikationer");
  await row(page, /Oliver Thomsen kommenterede også/).waitFor();
  const oldest = row(page, /Hvornår skal vi holde plantedag/);
  // The wheel scrolls what lies under the pointer. The scroll is repeated until the oldest row is
  // in view, since older rows are fetched along the way.
  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 1500);
    await expect(oldest).toBeInViewport({ timeout: 500 });
  }).toPass();

  const createdAt = new Date().toISOString();
  news.push(testNotification(9900, { text: "Plantedagen er flyttet", createdAt }));
  // Moves the page's clock on by one round of polling. The oldest row must stay in view, so the
  // new first page may neither throw away the older ones nor scroll the list.
  await page.clock.runFor(POLL_MS);
  await expect(oldest).toBeInViewport();
  await badge(page).click();
  await expect(row(page, /Plantedagen er flyttet/)).toBeInViewport();
  // The last of the first page has made room for it, and begins the second.
  await expect(row(page, /Oliver Thomsen vil gerne være med/)).toHaveAccessibleName(/^Ulæst/);

  await page.evaluate(() => {
    // The id is that of the row from Oliver Thomsen that was just seen unread. Its name no longer
    // begins with "Ulæst." after the step back, so the push has marked it in a list that was open
    // all along.
    const detail = { url: "/begivenheder/501", notification_id: 9007 };
    window.dispatchEvent(new CustomEvent("kavro:push", { detail }));
  });
  await expect(page).toHaveURL(/begivenheder\/501/);
  await page.getByRole("heading", { name: "Arbejdsdag i haven" }).waitFor();
  await stepBack(page);
  await expect(row(page, /^Oliver Thomsen vil gerne være med/)).toBeVisible();
});

test("an author learns why a post was hidden, and finds the rule and the post", async ({ page, signIn }) => {
  const params = { removal: "hidden", rulePosition: 2, ruleTitle: "Ingen salg", reviewNote: "Giv det væk" };
  const notice = testNotification(9900, {
    text: "Dit opslag er skjult",
    // The server knows nothing of it: the list has all that the page shows.
    href: "/afgoerelser/9900",
    template: { key: "post_rejected", params },
    group: { id: 71, slug: "faelleshaven", name: "Fælleshaven" },
    postId: 3000,
  });
  // Put in before the sign-in, so the first list that is fetched has it.
  (await newsFor(page)).push(notice);
  await signIn("/notifikationer");
  await row(page, /^Ulæst. Dit opslag er skjult/).click();
  await expect(page.getByRole("heading", { name: "Dit opslag er skjult" })).toBeVisible();
  await expect(shown(page, /^Regel \d — /)).toBeVisible();
  await expect(shown(page, /^Moderatorens bemærkning: /)).toBeVisible();
  await button(page, "Se opslaget i tråden").click();
  await expect(page).toHaveURL(/faelleshaven\/opslag\/3000/);
  // Back to the decision, which has both buttons; the second can't be pressed from the post.
  await stepBack(page);
  await button(page, "Se gruppens regler").click();
  await expect(page).toHaveURL(/faelleshaven\/om/);
});

/** Works on a page of the settings by the keyboard alone. */
function byKeyboard(page: Page) {
  // Locator.press gives the element focus and then sends the key, so no pointer is involved.
  return {
    press: (name: string | RegExp) => button(page, name).press("Space"),
    // One press turns the switch over, and `to` is merely what is waited for. The switch must
    // stand the other way beforehand.
    flip: async (name: string, to: boolean) => {
      await page.getByRole("switch", { name }).press("Space");
      await expect(page.getByRole("switch", { name })).toBeChecked({ checked: to });
    },
    /** The page that was left goes in its own time. */
    back: async (left: string) => {
      // The page that is left may still be there for a moment. Waiting for its heading to go keeps
      // the next press from landing on its button.
      await button(page, "Tilbage").press("Space");
      await expect(page.getByRole("heading", { name: left, exact: true })).toBeHidden();
    },
  };
}

test("what makes the phone ring is chosen by the keyboard alone, and what isn't saved goes back", async ({
  page,
  server,
  signIn,
}) => {
  Object.assign(server.accounts.maja.me, { textSize: "larger" });
  await signIn("/notifikationer");
  const { press, flip, back } = byKeyboard(page);
  // Has no `times`, so it lasts until endFault is called; "Prøv igen" before that would fail
  // again.
  const endFault = server.faults.add({ method: "GET", path: /notification-preferences/, status: 403 });
  await press("Indstillinger for notifikationer");
  await expect(shown(page, "Indstillingerne kunne ikke hentes.")).toBeVisible();
  endFault();
  await press("Prøv igen");

  await press(/^Reaktioner/);
  server.faults.add({ method: "PATCH", path: /notification-preferences/, times: 1, status: 422 });
  // Pressed directly, as flip would wait for a change that the refused request takes back.
  await page.getByRole("switch", { name: "Push" }).press("Space");
  await expect(shown(page, "Ændringen blev ikke gemt")).toBeVisible();
  await expect(page.getByRole("switch", { name: "Push" })).toBeChecked();
  await flip("Push", false);
  await flip("E-mail", true);
  await back("Reaktioner");
  // The button names the channels that are on: with Push off and E-mail on, "E-mail" follows the
  // title at once.
  await expect(button(page, /^Reaktioner, E-mail/)).toBeVisible();

  await press(/^Stille timer, Fra/);
  await flip("Aktivér stille timer", true);
  await press(/^Fra, kl\. 22:00/);
  // The list of hours is long, and must open where the chosen one can be seen.
  await expect(page.getByRole("radio", { name: "kl. 22:00" })).toBeInViewport();
  await page.getByRole("radio", { name: "kl. 00:00" }).press("Space");
  await expect(page.getByRole("radio", { name: "kl. 00:00" })).toBeChecked();
  await back("Fra");
  await expect(button(page, /^Fra, kl\. 00:00/)).toBeVisible();
  await back("Stille timer");
  // The start has gone from 22 to 00, and the end at 07 is as it was.
  await expect(button(page, /^Stille timer, 00–07/)).toBeVisible();
});

test("a group is muted switch by switch, and told to follow the account again", async ({ page, signIn }) => {
  await signIn("/indstillinger/vaelg-gruppe");
  const { press, flip } = byKeyboard(page);
  await press(/^Planteudvalget/);
  // The group counts as muted once all three switches are off.
  await flip("Når det angår mig", false);
  await flip("Ved alle nye opslag", false);
  await flip("Ved alle nye kommentarer", false);
  await expect(shown(page, /Gruppen er lydløs/)).toBeVisible();
  await press("Nulstil");
  await expect(page.getByRole("switch", { name: "Ved alle nye opslag" })).toBeChecked();
  // With the group following the account again there is nothing to reset, so the button goes as
  // well.
  await expect(button(page, "Nulstil")).toBeHidden();
});
