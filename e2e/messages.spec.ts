/*
 * Plays through conversations as a user sees them and compares the outcome with what the demo
 * server has stored. The helpers find buttons and messages by their accessible names, so a message
 * that is sent and one that is still unsent are told apart by role and label. Trouble is arranged
 * in two ways: through the server's faults, or through routes that change or delay answers in the
 * browser. Either has to be in place before the action it is meant to hit. Checks through the
 * server's own handler go past the page, and changes made that way stay unknown to the page until
 * it asks again.
 */
import type { Page } from "@playwright/test";
import type { Message } from "@/messages/records";
import { testMessage } from "@/messages/testing/testMessages";
import type { LocalServer } from "../local-server/startLocalServer";
import { BOTH_TRIES, expect, loseAnswers, openLink, shown, stepBack, swipe, test } from "./client";

/** A conversation with several people. */
const GROUP = "/beskeder/12";

/**
 * `exact` counts only for a string, which then has to be the whole name; a pattern still matches
 * anywhere in it unless it is anchored.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
/** A message as a screen reader has it: who wrote it, its text and its time. */
const message = (page: Page, name: string | RegExp) => page.getByRole("group", { name });

/**
 * Returns as soon as the button is pressed, not when the message has arrived, so the caller has to
 * wait for the outcome.
 */
async function write(page: Page, text: string): Promise<void> {
  await page.getByRole("textbox", { name: "Skriv en besked" }).fill(text);
  await button(page, "Send").click();
}

/** What the server has of a conversation. */
function stored({ accounts }: LocalServer, conversation: string): (string | null)[] {
  // Keeps only the digits: "/beskeder/12" becomes "/conversations/12/messages". The address handed
  // in may therefore hold no digits but those of the conversation.
  const path = `/conversations/${conversation.replace(/\D/g, "")}/messages`;
  // Calls the handler directly, so routes set on the page have no part in the answer.
  const { body } = accounts.maja.demo.handle({ method: "GET", path, query: { limit: 100 } });
  return (body as { data: Message[] }).data.map(({ bodyMarkdown }) => bodyMarkdown);
}

/** Lets somebody else write: the sample community knows only what its user does. */
async function letOthersWrite(page: Page): Promise<(...texts: string[]) => void> {
  const written: Message[] = [];
  // Matches the reading of messages with a query, but not when the query holds "before". Without
  // that exception the added messages would turn up again in a page of older ones. Sending has no
  // query and passes untouched.
  await page.route(/\/conversations\/\d+\/messages\?(?!.*before)/, async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    await route.fulfill({ response, json: { ...answer, data: [...answer.data, ...written] } });
  });
  // The route and this function share `written`. A text therefore shows only once the client next
  // reads the conversation, which is why the test moves the clock on after calling it.
  return (...texts) => {
    const now = new Date().toISOString();
    for (const text of texts) {
      // The number grows with each push, so ids can't collide: the first text gets 900000, the
      // second 900001.
      written.push(testMessage(900_000 + written.length, { bodyMarkdown: text, createdAt: now }));
    }
  };
}

/** The time after which the client has asked for news once more. */
const POLL_MS = 5000;

test("each message arrives once, whatever becomes of its answer", async ({ page, server, signIn }) => {
  // Installed before the page is opened, so that the timers the client starts are ones that
  // `fastForward` can move.
  await page.clock.install();
  await signIn(GROUP);
  await message(page, /Perfekt/).waitFor();

  // The conversation has been read by now, so what gets lost below are the answers to sending.
  await loseAnswers(page, /\/messages$/, BOTH_TRIES);
  await write(page, "Svaret går tabt");
  await write(page, "Det næste når frem");
  await expect(message(page, /^Dig, Det næste når frem, \d\d\.\d\d$/)).toBeVisible();
  // The server has the first text although its answer never came back. The next poll brings it in,
  // and the unsent copy has to give way to it.
  await page.clock.fastForward(POLL_MS);
  await expect(message(page, /^Dig, Svaret går tabt, \d\d\.\d\d$/)).toBeVisible();
  // Counted by label instead of role, so that a leftover unsent copy, which is a button, would be
  // counted beside the sent message.
  await expect(page.getByLabel(/^Dig, Svaret går tabt/)).toHaveCount(1);

  // The refusals run out after `BOTH_TRIES`, which lets the press on the unsent message get
  // through.
  server.faults.add({ method: "POST", path: /\/messages$/, times: BOTH_TRIES, status: 503 });
  await write(page, "Når aldrig frem");
  await write(page, "Kommer bagefter");
  await button(page, /^Dig, Når aldrig frem, Ikke sendt/).click();
  await expect(message(page, /Når aldrig frem/)).toHaveCount(1);
  await expect(page.getByLabel(/^Dig, Når aldrig frem/)).toHaveCount(1);
  // Sorted because the test doesn't compare the order in which the messages arrived, only which
  // ones are there.
  expect(stored(server, GROUP).slice(-4).sort()).toEqual([
    "Det næste når frem",
    "Kommer bagefter",
    "Når aldrig frem",
    "Svaret går tabt",
  ]);
});

test("without a network the conversation is there, and what is written stays until it can be sent", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(GROUP);
  await message(page, /Perfekt/).waitFor();
  // `add` returns a function that ends the fault, called further down. Only paths with /api/ are
  // matched, so the page itself can still be loaded again.
  const backOnline = server.faults.add({ path: /\/api\//, cut: true });
  await write(page, "Er der nogen?");
  await expect(button(page, /^Dig, Er der nogen\?, Ikke sendt/)).toBeVisible();

  // With the requests still cut, whatever shows after this reload must have been kept by the
  // client, the unsent message included.
  await page.reload();
  await expect(message(page, /Perfekt/)).toBeVisible();
  const unsent = button(page, /^Dig, Er der nogen\?, Ikke sendt/);
  await expect(unsent).toBeVisible();
  backOnline();
  await unsent.click();
  await expect(message(page, /Er der nogen/)).toBeVisible();
  // Checked on the server, since the page could show one message while two were stored.
  expect(stored(server, GROUP).filter((text) => text === "Er der nogen?")).toHaveLength(1);
});

test("the mark above new messages stays, the badge goes, and news is counted while older ones are read", async ({
  page,
  signIn,
}) => {
  // Set before the first reading so that each later one passes through it; until `othersWrite` is
  // called it adds nothing.
  const othersWrite = await letOthersWrite(page);
  await page.clock.install();
  await signIn("/beskeder");
  const tab = page.getByRole("tab", { name: /Beskeder/ });
  await expect(tab).toHaveAccessibleName(/2/);
  await button(page, /Henrik Dalsgaard/).click();
  await expect(shown(page, "Nye beskeder")).toBeVisible();
  await expect(message(page, /Ja tak! Persille/)).toBeInViewport();

  await page.mouse.move(200, 400);
  // The news must arrive while the newest message is out of view, or there would be nothing to
  // count on the button.
  await page.mouse.wheel(0, -1200);
  await expect(button(page, "Til nyeste besked")).toBeVisible();
  othersWrite("Hej igen", "Er du der?");
  await page.clock.fastForward(POLL_MS);
  // The name holds the count, so this press also checks that both texts were counted as new.
  await button(page, "Til nyeste besked, Nye beskeder: 2").click();
  await expect(message(page, /Er du der/)).toBeInViewport();
  await expect(button(page, /Til nyeste besked/)).toBeHidden();
  // Moves away from the bottom once more, so that the user's own message has to bring the view
  // back down by itself.
  await page.mouse.wheel(0, -200);
  await expect(message(page, /Er du der/)).not.toBeInViewport();
  await write(page, "Ja, nu");
  await expect(page.getByLabel(/^Dig, Ja, nu/)).toBeInViewport();

  await stepBack(page);
  // The badge went from 2 to 1: only the conversation that was opened counts as read.
  await expect(tab).toHaveAccessibleName(/1/);
  await expect(button(page, /Henrik Dalsgaard/)).not.toHaveAccessibleName(/Ulæst/);
});

test("a message is answered, edited and deleted by the keyboard alone", async ({ page, server, signIn }) => {
  // The focus comes to the menu once all of it is there.
  const choose = async (name: string) => {
    await expect(button(page, "Reagér med ❤️")).toBeFocused();
    await page.getByRole("menuitem", { name }).press("Enter");
  };
  await signIn(GROUP);
  // Chosen once more, it is still the one that is answered.
  for (let times = 0; times < 2; times += 1) {
    await message(page, /^Jonas, Perfekt/).press("Enter");
    await choose("Svar");
    await expect(page.getByRole("textbox", { name: "Skriv en besked" })).toBeFocused();
  }
  await page.keyboard.type("Vi ses");
  await button(page, "Send").press("Enter");
  // The comma after "Vi ses" makes this match the unedited text alone. Finding it again after the
  // failed edit shows that the message itself kept its old text.
  const own = message(page, /^Dig, Svarer Jonas, Vi ses, /);
  const text = page.getByRole("textbox", { name: "Skriv en besked" });

  await own.press("Enter");
  await choose("Redigér");
  await expect(text).toHaveValue("Vi ses");
  // Enough for two failed rounds: the first "Gem", and the one after the reload. "Prøv igen" is
  // then the first to reach the server.
  server.faults.add({ method: "PATCH", path: /\/messages\/\d+$/, times: 2 * BOTH_TRIES, status: 500 });
  await text.fill("Vi ses klokken 11");
  await button(page, "Gem").press("Enter");
  await page.getByRole("alertdialog").getByRole("button", { name: "Luk" }).click();
  // It stands there again, also after the app was closed.
  await page.reload();
  await own.press("Enter");
  await choose("Redigér");
  // The field holds the edit that failed, not the text of the message, which is still the old one.
  await expect(text).toHaveValue("Vi ses klokken 11");
  await button(page, "Gem").press("Enter");
  await page.getByRole("alertdialog").getByRole("button", { name: "Prøv igen" }).click();
  await expect(message(page, /Vi ses klokken 11/)).toBeVisible();

  await message(page, /Vi ses klokken 11/).press("Enter");
  await choose("Slet");
  await page.getByRole("alertdialog").getByRole("button", { name: "Slet" }).click();
  await expect(message(page, /Vi ses klokken 11/)).toBeHidden();
  // Polled because the message may leave the screen before the deletion has reached the server.
  await expect.poll(() => stored(server, GROUP)).not.toContain("Vi ses klokken 11");
});

test("a swipe sorts out the inbox, and a conversation is left only when the server agrees", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/beskeder");
  const henrik = button(page, /Henrik Dalsgaard/);
  await expect(henrik).toHaveAccessibleName(/Ulæst/);
  await swipe(page, henrik);
  await expect(henrik).not.toHaveAccessibleName(/Ulæst/);
  // The second swipe asks for the opposite of the first. As the server refuses it, the row has to
  // end up as read.
  server.faults.add({ method: "POST", path: /\/unread$/, times: BOTH_TRIES, status: 500 });
  await swipe(page, henrik);
  await expect(henrik).not.toHaveAccessibleName(/Ulæst/);

  // A long press: the mouse is held down until the menu entry is there, and only then released and
  // used to choose it.
  const leave = async () => {
    await button(page, /Planteudvalget/).hover();
    await page.mouse.down();
    await button(page, "Forlad samtale").waitFor();
    await page.mouse.up();
    await button(page, "Forlad samtale").click();
    await page.getByRole("alertdialog").getByRole("button", { name: "Forlad" }).click();
  };
  // Used up by the first attempt to leave, so the same steps succeed the second time.
  server.faults.add({ method: "POST", path: /\/leave$/, times: BOTH_TRIES, status: 500 });
  await leave();
  await page.getByRole("alertdialog", { name: "Samtalen kunne ikke forlades" }).getByRole("button").click();
  await expect(button(page, /Planteudvalget/)).toBeVisible();
  await leave();
  await expect(button(page, /Planteudvalget/)).toBeHidden();
});

test("a first message whose answer was lost stands once in the one conversation that it began", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/beskeder/ny");
  for (const name of ["Jonas", "Oliver"]) {
    await page.getByRole("textbox", { name: "Skriv et navn" }).fill(name);
    await button(page, new RegExp(`^${name}`)).click();
  }
  // Only the creation of the conversation is hit. The server carries it out, so trying again must
  // not begin a second conversation or add the text twice.
  await loseAnswers(page, /\/conversations$/, BOTH_TRIES);
  await write(page, "Skal vi tre mødes?");
  // A number in the address means that the page has moved from the new message to the
  // conversation.
  await expect(page).toHaveURL(/\/beskeder\/\d+/);
  // Only the path is handed over, because `stored` would mix the digits of a port into the id.
  // Comparing the whole list shows that the text stands there once and alone.
  expect(stored(server, new URL(page.url()).pathname)).toEqual(["Skal vi tre mødes?"]);
});

test("what is begun for some people stays while others are chosen, and stands in their conversation above another text", async ({
  page,
  server,
  signIn,
}) => {
  const text = page.getByRole("textbox", { name: "Skriv en besked" });
  const search = page.getByRole("textbox", { name: "Skriv et navn" });
  // Leaves a draft in an existing conversation, which must survive the other text that ends up
  // there later.
  await signIn("/beskeder/11");
  await text.fill("Har du en stige?");
  await stepBack(page);
  await button(page, "Ny besked").click();
  for (const name of ["Henrik", "Jonas"]) {
    await search.fill(name);
    await button(page, new RegExp(`^${name}`)).click();
  }
  await text.fill("Tak for i går");
  // Without Jonas only Henrik is left, and with him there already is a conversation, so the page
  // offers to open that one.
  await button(page, /^Fjern Jonas/).click();
  await expect(shown(page, /I har allerede en samtale/)).toBeVisible();
  await search.fill("Oliver");
  await button(page, /^Oliver/).click();
  // The text belongs to the message being written, so changing its recipients doesn't empty the
  // field.
  await expect(text).toHaveValue("Tak for i går");
  await button(page, /^Fjern Oliver/).click();
  await button(page, /Åbn/).click();
  // Two texts now meet in one conversation. The older draft keeps the field, and the newer text
  // waits above it with its own "Prøv igen".
  await expect(text).toHaveValue("Har du en stige?");
  await button(page, "Prøv igen").click();
  await expect(message(page, /Tak for i går/)).toBeVisible();
  await expect(button(page, "Prøv igen")).toBeHidden();
  expect(stored(server, "/beskeder/11").at(-1)).toBe("Tak for i går");

  await stepBack(page);
  await button(page, "Ny besked").click();
  await search.fill("Oli");
  // The link names another recipient, so the half-typed search has to go.
  await openLink(page, "kavro://beskeder/ny?til-id=4");
  await expect(search).toHaveValue("");
});

test("a first message that failed waits in the conversation that its people have by then", async ({
  page,
  server,
  signIn,
}) => {
  const text = page.getByRole("textbox", { name: "Skriv en besked" });
  // Tries to begin a conversation with one person, waits until the page has told of the failure
  // and goes back. The wait matters: leaving earlier could take the page away before the tries
  // were used up.
  const failTo = async (id: number, body: string, status: number) => {
    await openLink(page, `kavro://beskeder/ny?til-id=${id}`);
    server.faults.add({ method: "POST", path: /\/conversations$/, times: BOTH_TRIES, status });
    await write(page, body);
    await expect(page.getByRole("alert")).toContainText("Beskeden blev ikke sendt");
    await stepBack(page);
  };
  // Begins the conversation behind the page's back. The page learns of it through the reload
  // below.
  const beginElsewhere = (id: number) => {
    const body = { recipientUserIds: [id], bodyMarkdown: "Hej" };
    server.accounts.maja.demo.handle({ method: "POST", path: "/conversations", body });
  };
  await signIn("/beskeder");
  await failTo(3, "Kommer du?", 500);
  // The status decides where the text waits. After the 500 it stands as an unsent message above an
  // empty field; after the 422 it is back in the field, to be changed.
  await failTo(6, "Er du hjemme?", 422);
  beginElsewhere(3);
  beginElsewhere(6);
  await page.reload();
  await button(page, /^Amina/).click();
  await expect(shown(page, "Kommer du?")).toBeVisible();
  await expect(text).toHaveValue("");
  await button(page, "Prøv igen").click();
  await expect(message(page, /Kommer du/)).toHaveCount(1);
  await stepBack(page);
  await button(page, /^Oliver/).click();
  await expect(text).toHaveValue("Er du hjemme?");
});

test("while its answer is slow, a first message stands once in its conversation, and takes nobody away from others", async ({
  page,
  signIn,
}) => {
  let answer = () => {};
  // The promise runs its function at once, so `answer` is the resolver before the route can need
  // it.
  const hasGoneOn = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/\/conversations$/, async (route) => {
    if (route.request().method() !== "POST") return route.fallback();
    // The server handles the message before the wait begins, so the conversation already exists
    // while the page still hopes for an answer.
    const response = await route.fetch();
    await hasGoneOn;
    await route.fulfill({ response });
  });
  const choose = async (name: string) => {
    await page.getByRole("textbox", { name: "Skriv et navn" }).fill(name);
    await button(page, new RegExp(`^${name}`)).click();
  };
  await signIn("/beskeder/ny");
  await choose("Amina");
  await write(page, "Hej Amina");
  await button(page, /^Fjern Amina/).click();
  await choose("Oliver");
  // Begun before the answer is let go, or the response could pass before anybody listens.
  const isAnswered = page.waitForResponse(/\/conversations$/);
  answer();
  await isAnswered;
  // The late answer to Amina must not touch the message that is now meant for Oliver.
  await expect(shown(page, "Hej Amina")).toBeHidden();
  await write(page, "Hej Oliver");
  await stepBack(page);
  await button(page, /^Oliver/).click();
  await expect(message(page, /Hej Oliver/)).toBeVisible();
  await expect(shown(page, "Sender…")).toBeHidden();
});

test("what is typed on after a first message goes on in its conversation", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/beskeder/ny");
  await page.getByRole("textbox", { name: "Skriv et navn" }).fill("Amina");
  await button(page, /^Amina/).click();
  // The 21 letters at 100 ms each take about 2.1 seconds. The conversation is created after one
  // second, so the change of screen falls in the middle of the typing, and the second delay keeps
  // the new screen waiting for its details.
  server.faults.add({ method: "POST", path: /\/conversations$/, delayMs: 1000 });
  server.faults.add({ method: "GET", path: /\/conversations\/\d+$/, delayMs: 2000 });
  await write(page, "Hej Amina");
  const text = page.getByRole("textbox", { name: "Skriv en besked" });
  await text.focus();
  // Whoever types looks at nothing else: no letter may be lost between the two screens.
  await page.keyboard.type("Har du tid til kaffe?", { delay: 100 });
  await expect(page).toHaveURL(/\/beskeder\/\d+/);
  await expect(text).toHaveValue("Har du tid til kaffe?");
});

test("what is begun for some people stays theirs when somebody joins their open conversation", async ({
  page,
  server,
  signIn,
}) => {
  const text = page.getByRole("textbox", { name: "Skriv en besked" });
  const choose = async () => {
    for (const name of ["Amina", "Oliver"]) {
      await page.getByRole("textbox", { name: "Skriv et navn" }).fill(name);
      await button(page, new RegExp(`^${name}`)).click();
    }
  };
  await signIn("/beskeder/ny");
  await choose();
  await write(page, "Hej I to");
  await expect(page).toHaveURL(/\/beskeder\/\d+/);
  // Turns the page's path into the server's: "/beskeder/31" would give "/conversations/31".
  const path = new URL(page.url()).pathname.replace(/.*beskeder/, "/conversations");
  await openLink(page, "kavro://beskeder/ny");
  await choose();
  await text.fill("Kun til jer");
  // Somebody joins while the draft for Amina and Oliver is open. With the user that makes four
  // people, so the conversation is no longer the one the draft was meant for.
  server.accounts.maja.demo.handle({ method: "POST", path: `${path}/participants`, body: { userIds: [2] } });
  await stepBack(page);
  await expect(shown(page, "4 personer")).toBeVisible();
  await expect(text).toHaveValue("");
});

test("a conversation holds a hundred people, and the user is told who didn't fit", async ({
  page,
  signIn,
}) => {
  // Ninety-nine people and the user make a full hundred. With a total of 120 the page has to tell
  // of 120 - 99 = 21 who didn't fit, and one more person is refused.
  const people = Array.from({ length: 99 }, (_, index) => ({ ...testMessage(1).author, id: 500 + index }));
  await page.route(/\/posts\/\d+\/participants/, (route) =>
    route.fulfill({ json: { data: { conversationId: null, users: people, total: 120 }, meta: {} } }),
  );
  await signIn("/beskeder/ny?post=3000");
  await expect(shown(page, /21 mere fik ikke plads/)).toBeVisible();
  await page.getByRole("textbox", { name: "Skriv et navn" }).fill("Jonas");
  await button(page, /^Jonas Bech/).click();
  await expect(page.getByRole("alert")).toHaveText("Du kan højst have 100 deltagere i en samtale");
});
