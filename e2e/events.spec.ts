/*
 * Tests reading and answering events in the places where they show: the events tab, a group's
 * posts, the feed, the search and the event's own page. An answer given in one place must hold in
 * the others, so several tests answer first and then compare the counts on a card elsewhere.
 * Routes cut the connection or change what the server sent, to show that lists, notes and posts
 * come through failures.
 */
import type { Page } from "@playwright/test";
import { expect, loseNetworkAt, openDiscussion, openLink, shown, stepBack, test } from "./client";

// The service lives in Danish time, wherever the phone is.
test.use({ timezoneId: "America/New_York" });

/**
 * Takes the list with or without a query, but no single event and nothing below one, so those
 * still work while the list is cut off.
 */
const EVENTS = /\/api\/v1\/events(\?.*)?$/;
/**
 * The name may be a part or a pattern, as a card's name holds title, time and counts all in one.
 */
const card = (page: Page, name: string | RegExp) => page.getByRole("button", { name });
const choose = (page: Page, name: string) => page.getByRole("tab", { name, exact: true }).click();

test("the events tab keeps its lists apart, also while the server is out of reach", async ({
  page,
  signIn,
}) => {
  await signIn("/begivenheder");
  await expect(card(page, /^Cykelreparation for begyndere, .* kl\. 17\.00 – 19\.00, /)).toBeVisible();
  await choose(page, "Tidligere");
  await expect(card(page, /^Høstfest, /)).toBeVisible();
  await expect(card(page, /^Cykelreparation/)).toBeHidden();

  // Cut off only now, after "Kommende" and "Tidligere" have been read. "Kommende" can then show
  // what it has, while "Mine" was never opened and has nothing to fall back on.
  await page.route(EVENTS, (route) => route.abort());
  await choose(page, "Kommende");
  await expect(card(page, /^Cykelreparation/)).toBeVisible();
  await choose(page, "Mine");
  await expect(shown(page, "Noget gik galt.")).toBeVisible();
  // A failed read must not pass for an empty list; the user would believe that there is nothing to
  // come.
  await expect(shown(page, "Ingen kommende begivenheder")).toBeHidden();
  await page.unroute(EVENTS);
  await page.getByRole("button", { name: "Prøv igen" }).click();
  await expect(card(page, /^Cykelreparation/)).toBeVisible();
});

test("a long list of events is read on as one scrolls, past a page that fails", async ({ page, signIn }) => {
  // Looked at on each request, so setting it to false is enough and the route needn't be replaced.
  let failing = true;
  await page.route(EVENTS, async (route) => {
    // The first page is asked for without a cursor and gets through. Only reading on fails.
    if (failing && route.request().url().includes("cursor=")) return route.abort();
    const answer = await route.fetch();
    const { data, ...rest } = await answer.json();
    // One event that lacks what others have mustn't take the list along.
    data[0] = {
      ...data[0],
      goingAvatars: undefined,
      groups: undefined,
      rsvpSummary: undefined,
      can: undefined,
    };
    // Fields set to undefined vanish when the answer is turned into JSON, so the page gets an
    // event without those keys.
    await route.fulfill({ response: answer, json: { ...rest, data } });
  });
  await signIn("/begivenheder");
  await card(page, /^Fællesspisning i gården/).scrollIntoViewIfNeeded();
  // The page is asked for three times, further and further apart.
  await expect(shown(page, "Noget gik galt.")).toBeVisible({ timeout: 20_000 });
  // Set before the press, or the new try would fail like those before it.
  failing = false;
  await page.getByRole("button", { name: "Prøv igen" }).click();
  await card(page, /^Generalforsamling/).scrollIntoViewIfNeeded();
  await expect(shown(page, "Noget gik galt.")).toBeHidden();
});

/** Answers the event whose button shows the answer `now`. */
async function giveAnswer(page: Page, now: string, choice: string): Promise<void> {
  // The current answer is part of the button's name, so this also checks it: an event that shows
  // another answer isn't found.
  await page.getByRole("button", { name: `${now}, flere valg` }).click();
  await page.getByRole("button", { name: choice, exact: true }).click();
}

test("an answer in a group's posts holds in its events, and one that is refused changes nothing", async ({
  page,
  signIn,
}) => {
  // The group's newest posts announce an event that the user goes to, and one that has filled up meanwhile.
  await page.route(/\/groups\/faelleshaven\/posts(?!.*cursor)/, async (route) => {
    const answer = await route.fetch();
    const { data, ...rest } = await answer.json();
    // Nothing new since the last time.
    if (!data) return route.fulfill({ response: answer });
    const event = async (id: number) => {
      // Keeps the start of the address and swaps the rest, so that the event is read from the same
      // server. The request's own headers go along, and the answer is the one meant for this user.
      const url = route
        .request()
        .url()
        .replace(/\/groups\/.*/, `/events/${id}`);
      return (await (await route.fetch({ url })).json()).data;
    };
    const full = await event(502);
    data[0].event = await event(501);
    // The server would say that there is no room. Told otherwise, the page offers "Deltager" as if
    // the event had filled up after it was read, and the refusal comes from the server.
    data[1].event = { ...full, can: { ...full.can, rsvpGoing: true } };
    await route.fulfill({ response: answer, json: { ...rest, data } });
  });
  await signIn("/grupper/faelleshaven");

  await giveAnswer(page, "Tilmeld", "Deltager");
  await page.getByRole("alertdialog", { name: "Begivenheden er fuldt booket." }).getByRole("button").click();
  // After the refusal the button must be back at "Tilmeld"; an answer shown ahead of the server
  // has to be undone.
  await expect(page.getByRole("button", { name: "Tilmeld, flere valg" })).toBeVisible();

  await giveAnswer(page, "Deltager", "Interesseret");
  await expect(page.getByRole("button", { name: "Interesseret, flere valg" })).toBeVisible();
  // The event begins with 6 who come and 2 who are interested. Going from one to the other gives 5
  // and 3: the user is moved, not counted twice.
  const workday = card(page, /^Arbejdsdag i haven, .*5 deltagere · 3 interesserede/);
  await expect(workday).toBeVisible();
  // The group's own tab stands above the dock's.
  await page.getByRole("tab", { name: "Begivenheder", exact: true }).first().click();
  await expect(workday).toBeVisible();
});

test("an answer in the feed holds in the events tab, and the search finds the event", async ({
  page,
  signIn,
}) => {
  await signIn("/feed");
  const answer = page.getByRole("button", { name: "Deltager, flere valg" });
  // How far down the post lies isn't known, and more is loaded on the way. So it turns the wheel
  // by 800 until the button shows, trying again at once each time.
  await expect(async () => {
    // The wheel acts on what lies under the pointer, so the pointer must be over the feed first.
    await page.mouse.move(190, 400);
    await page.mouse.wheel(0, 800);
    await expect(answer).toBeVisible({ timeout: 200 });
  }).toPass({ intervals: [0] });
  await giveAnswer(page, "Deltager", "Interesseret");
  await expect(page.getByRole("button", { name: "Interesseret, flere valg" })).toBeVisible();

  await page.getByRole("tab", { name: "Begivenheder", exact: true }).click();
  await expect(card(page, /^Arbejdsdag i haven, .*5 deltagere · 3 interesserede/)).toBeVisible();
  // The search reads the event by another way, and the page opened from it must still show the new
  // answer.
  await openLink(page, "https://kavro.example/soeg?q=arbejdsdag");
  await page
    .getByRole("button", { name: /^Arbejdsdag i haven/ })
    .last()
    .click();
  await expect(page.getByRole("button", { name: "Interesseret, flere valg" }).last()).toBeVisible();
});

test("an answer on the event's page holds in the tab, and the event goes into a calendar", async ({
  page,
  signIn,
}) => {
  await signIn("/begivenheder");
  await card(page, /^Arbejdsdag i haven, .*6 deltagere · 2 interesserede/).click();
  // Takes the answer away altogether: 6 become 5, and the 2 who are interested stay 2, unlike a
  // change to "Interesseret".
  await giveAnswer(page, "Deltager", "Fjern mit svar");
  await expect(page.getByRole("button", { name: "Tilmeld, flere valg" })).toBeVisible();
  // Waited for from before the press, so that a quick download isn't overlooked.
  const download = page.waitForEvent("download");
  await page.getByRole("button", { name: "Føj til kalender" }).click();
  expect((await download).suggestedFilename()).toBe("arbejdsdag-i-haven.ics");
  await page.goBack();
  // The list was read before the answer changed, and going back to it must not show the old count.
  await expect(card(page, /^Arbejdsdag i haven, .*5 deltagere · 2 interesserede/)).toBeVisible();
});

test("one asks to come to an event by invitation, and takes it back", async ({ page, signIn }) => {
  const button = (name: string) => page.getByRole("button", { name, exact: true });
  const request = /\/events\/507\/attendance-request$/;
  await signIn("/begivenheder/507");
  await button("Anmod om at deltage").click();
  await page.getByRole("textbox", { name: "Besked til arrangørerne (valgfri)" }).fill("Jeg tager kage med.");
  // Set after the page has opened and lifted again below, so that only the sending fails.
  await page.route(request, (route) => route.abort());
  await button("Send anmodning").click();
  await expect(page.getByRole("alert")).toHaveText("Noget gik galt. Prøv igen.");
  await page.unroute(request);
  // The note outlives its page, and the app.
  await expect.poll(() => page.evaluate(() => JSON.stringify(localStorage))).toContain("Jeg tager kage med.");
  await page.reload();
  await button("Anmod om at deltage").click();
  // Sent without typing anything. The note that shows afterwards can only be the one kept through
  // the reload.
  await button("Send anmodning").click();

  await expect(shown(page, "Din anmodning afventer arrangørernes svar")).toBeVisible();
  await expect(shown(page, "Jeg tager kage med.")).toBeVisible();
  await button("Træk anmodning tilbage").click();
  await expect(shown(page, "Din anmodning er trukket tilbage.")).toBeVisible();
  await expect(button("Anmod om at deltage")).toBeVisible();
});

test("what one writes about an event isn't lost, and stands there once", async ({ page, signIn }) => {
  const field = page.getByRole("textbox", { name: "Skriv noget…" });
  const send = page.getByRole("button", { name: "Send opslag" });
  await signIn("/begivenheder/501");
  await expect(page.getByRole("link", { name: "Diskussion (2)" })).toBeVisible();
  await openDiscussion(page);
  await field.fill("Jeg tager en trillebør med.");

  const comeBack = await loseNetworkAt(page, /\/events\/501\/posts$/);
  await send.click();
  await expect(page.getByRole("alert")).toHaveText("Opslaget kunne ikke sendes. Prøv igen.");
  // The page can't know yet that the post has arrived, so the words stay with the writer.
  await expect(field).toHaveValue("Jeg tager en trillebør med.");
  // It has arrived: once the discussion can be read, it doesn't stand there to be sent any more.
  comeBack();
  await stepBack(page);
  await openDiscussion(page);
  await expect(field).toHaveValue("");
  // Exactly one: the post that got through without an answer is there, and wasn't sent a second
  // time.
  await expect(shown(page, "Jeg tager en trillebør med.")).toHaveCount(1);
});
