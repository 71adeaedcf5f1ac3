/*
 * Writes, edits, leaves and sends posts through the composer, mostly under bad conditions: lost
 * answers, reloads, refusals, and typing while a request is open. What the writer typed last is
 * compared with the screen and with the requests the server received, where the idempotency key
 * tells a repeated try from a new post. Helpers find the text field and the buttons. Several tests
 * open the composer from the group's page instead of its own address, since they need a place to
 * return to.
 */
import type { Locator, Page } from "@playwright/test";
import type { FeedEntry } from "@/posts/records";
import type { LocalServer } from "../local-server/startLocalServer";
import { expect, loseNetworkAt, putAway, shown, stepBack, test } from "./client";

const COMPOSER = "/skriv?slug=faelleshaven";
const body = (page: Page) => page.getByRole("textbox", { name: "Skriv et opslag" });
/**
 * A string matches any part of the name, in either case, and a click fails if several buttons fit.
 * Passing a dialog instead of the page narrows the search to it.
 */
const button = (page: Page | Locator, name: string | RegExp) => page.getByRole("button", { name });
const PICTURE = Buffer.from(
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==",
  "base64",
);

async function addPictures(page: Page, ...names: string[]) {
  // The wait begins before the click and is awaited after it; begun later, it could miss the
  // event.
  const chooser = page.waitForEvent("filechooser");
  await button(page, "Billeder og videoer").click();
  // All files share the same bytes and differ in name alone.
  await (await chooser).setFiles(names.map((name) => ({ name, mimeType: "image/png", buffer: PICTURE })));
}

/** The posts that the server was asked to make, each as often as it was asked. */
const asked = ({ received }: LocalServer) =>
  received.filter(({ method, path }) => method === "POST" && path.endsWith("/posts"));

test("a post with a poll and pictures, whose answers are lost, stands there once, with the word changed since", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(COMPOSER);
  await body(page).click();
  await page.keyboard.type("Hvem kommer til høstfest?");
  await button(page, "Titel").click();
  await page.keyboard.type("Høstfest");
  await addPictures(page, "bord.png", "telt.png");

  await button(page, "Afstemning").click();
  const sheet = page.getByRole("dialog");
  await expect(sheet.getByRole("textbox", { name: "Spørgsmål" })).toBeFocused();
  await page.keyboard.type("Hvornår?");
  await sheet.getByRole("textbox", { name: "Valgmulighed 1" }).fill("Lørdag");
  // The space at the end is deliberate: the two options must count as equal without it.
  await sheet.getByRole("textbox", { name: "Valgmulighed 2" }).fill("Lørdag ");
  await expect(sheet.getByRole("alert")).toHaveText("To svarmuligheder kan ikke være ens.");
  await sheet.getByRole("textbox", { name: "Valgmulighed 2" }).fill("Søndag");
  await button(sheet, "Tilføj afstemningen til opslaget").click();

  // Set up before the first press, so that the network goes at this very request; comeBack ends it
  // later.
  const comeBack = await loseNetworkAt(page, /\/posts$/);
  await button(page, "Slå op").click();
  await expect(page.getByRole("alert").getByText("Opslaget kunne ikke oprettes. Prøv igen.")).toBeVisible();
  // From here the text differs from what was sent, so the next press can't simply repeat the first
  // request.
  await body(page).click();
  await page.keyboard.press("Control+End");
  await page.keyboard.type(" Tag naboen med!");
  comeBack();
  await button(page, "Slå op").click();
  // The first one stands there, and people read it: whether this one goes out too is for its writer to say.
  const told = page.getByRole("alertdialog");
  await expect(told).toContainText("Det første er nået frem");
  // The changed text has not been sent yet. It waits for the choice in the dialog.
  expect(asked(server)).toHaveLength(1);
  await told.getByRole("button", { name: "Send også det her" }).click();
  await expect(page).toHaveURL(/\/grupper\/faelleshaven$/);

  const requests = asked(server);
  // Counts keys and not requests, as a try may be repeated under its own key. Two keys stand for
  // two posts: the first text and the changed one.
  expect(new Set(requests.map(({ headers }) => headers["idempotency-key"])).size).toBe(2);
  // An array must match in length here too, so two empty objects mean exactly two attachments,
  // whatever they hold. The title and the poll's trimmed options were already in the first
  // request.
  expect(requests[0]?.body).toMatchObject({
    bodyMarkdown: "Hvem kommer til høstfest?",
    title: "Høstfest",
    attachments: [{}, {}],
    polls: [{ name: "Hvornår?", options: ["Lørdag", "Søndag"], closeAt: null }],
  });
  // A sign-in of its own, to read the posts from the API and not from what the page believes.
  const token = server.accounts.signIn(server.accounts.maja);
  const posts = await page.request.get(`${server.url}/api/v1/groups/faelleshaven/posts`, {
    headers: { authorization: `Bearer ${token}` },
  });
  const { data } = (await posts.json()) as { data: { title: string | null; bodyHtml: string }[] };
  // Exactly two posts, the newer first. The second pattern wants the paragraph to end right after
  // "høstfest?", so the first post must have stayed without the added words.
  expect(data.filter(({ title }) => title === "Høstfest")).toEqual([
    expect.objectContaining({ bodyHtml: expect.stringContaining("høstfest? Tag naboen med!") }),
    expect.objectContaining({ bodyHtml: expect.stringMatching(/høstfest\?<\/p>$/) }),
  ]);
  // Its draft is gone.
  await page.goto(server.clientUrl + COMPOSER);
  // Waits for the composer first, because toBeHidden also passes on a page that hasn't drawn
  // anything yet.
  await expect(body(page)).toBeVisible();
  await expect(shown(page, "Hvem kommer til høstfest?")).toBeHidden();
});

test("a post that was on its way when the app was closed isn't a draft at the next start", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(COMPOSER);
  await body(page).click();
  await page.keyboard.type("Porten er **låst** efter klokken otte.");
  const arrived = new Promise<void>((resolve) => {
    // The server gets the request, but the route is never fulfilled, so the page is still waiting
    // when it is reloaded. With times set to 1, a later try goes its normal way.
    void page.route("**/posts", (route) => route.fetch().then(() => resolve()), { times: 1 });
  });
  await button(page, "Slå op").click();
  await arrived;
  await page.reload();
  await expect(shown(page, "Det, du sendte før, nåede frem.")).toBeVisible();
  await expect(body(page)).not.toContainText("Porten er");

  const sent = asked(server);
  // Before the page is gone, it may have begun its second try.
  expect(new Set(sent.map(({ headers }) => headers["idempotency-key"])).size).toBe(1);
});

test("who looks at the first post, which has arrived after all, finds the next one as it was", async ({
  page,
  signIn,
}) => {
  // Begins on the group's page, so that stepping back from the first post leads to where the
  // composer can be opened again.
  await signIn("/grupper/faelleshaven");
  const open = () => button(page, "Lav et nyt opslag i gruppen").click();
  await open();
  await body(page).click();
  await page.keyboard.type("Hvem har en trillebør?");
  const comeBack = await loseNetworkAt(page, /\/posts$/);
  await button(page, "Slå op").click();
  await expect(page.getByRole("alert").getByText("Opslaget kunne ikke oprettes. Prøv igen.")).toBeVisible();
  await body(page).click();
  await page.keyboard.press("Control+End");
  await page.keyboard.type(" Eller to?");
  comeBack();
  await button(page, "Slå op").click();
  // Choosing to look at the first post sends nothing more. The longer text must be kept, to be
  // found when the composer opens next.
  await page.getByRole("alertdialog").getByRole("button", { name: "Se det første" }).click();
  await expect(page).toHaveURL(/\/opslag\/\d+$/);
  await stepBack(page);
  await open();
  // The whole text, with the words that were added after the failure, and not the version that
  // arrived.
  await expect(shown(page, "Hvem har en trillebør? Eller to?")).toBeVisible();
});

test("every way out asks about what was written, and a draft waits in its group", async ({
  page,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven");
  // The composer is opened five times here and left by its button, by Escape and by the browser's
  // way back.
  const open = () => button(page, "Lav et nyt opslag i gruppen").click();
  const isClosed = () => expect(body(page)).toBeHidden();
  const options = page.getByRole("dialog");

  await open();
  await expect(body(page)).toBeFocused();
  // Nothing was written, so it closes without a question.
  await button(page, "Luk").click();
  await isClosed();

  await open();
  await body(page).click();
  await page.keyboard.type("Hvem har en trillebør?");
  // The first lowers the keyboard.
  await page.keyboard.press("Escape");
  await page.keyboard.press("Escape");
  await expect(button(options, "Gem som kladde")).toBeVisible();
  // Closes the question alone. The composer beneath must stay, with its text.
  await page.keyboard.press("Escape");
  await expect(options).toBeHidden();
  await expect(body(page)).toBeVisible();
  await page.goBack();
  await button(options, "Gem som kladde").click();
  await isClosed();

  await open();
  await expect(shown(page, "Hvem har en trillebør?")).toBeVisible();
  // Changes the draft that was brought back, so leaving asks again, and this time it is thrown
  // away.
  await addPictures(page, "bør.png");
  await button(page, "Luk").click();
  await expect(button(options, "Gem som kladde")).toBeVisible();
  await button(options, "Kassér opslag").click();
  await isClosed();
  await open();
  // The empty composer has to be there before the missing text proves anything.
  await expect(body(page)).toBeVisible();
  await expect(shown(page, "Hvem har en trillebør?")).toBeHidden();
});

test("an edit changes a post's text and files, and leaves its poll alone, also when others comment meanwhile", async ({
  page,
  server,
  signIn,
}) => {
  await page.clock.install();
  const token = server.accounts.signIn(server.accounts.maja);
  // Sends a POST when there is data and a GET when there is none. It goes past the page, so it
  // changes or reads the post behind the open editor's back.
  const api = (path: string, data?: object) =>
    page.request.fetch(`${server.url}/api/v1${path}`, {
      method: data ? "POST" : "GET",
      headers: { authorization: `Bearer ${token}` },
      data,
    });
  const poll = {
    name: "Hvem?",
    type: "regular",
    votersVisible: true,
    results: "always",
    closeAt: null,
    options: ["A", "B"],
  };
  // Made with uploads 1 and 2. Removing the first picture later must leave upload 2 alone in the
  // list.
  await api("/groups/faelleshaven/posts", {
    bodyMarkdown: "Se **her** nu",
    attachments: [{ uploadId: 1 }, { uploadId: 2 }],
    polls: [poll],
  });
  // Takes the first entry of the feed as the post just made, which relies on the newest standing
  // first.
  const [made] = ((await (await api("/feed")).json()) as { data: FeedEntry[] }).data;
  const id = made?.post.id;

  await signIn(`${COMPOSER}&postId=${id}`);
  const text = page.getByRole("textbox", { name: "Redigér opslaget" });
  await text.click();
  await page.keyboard.press("Control+End");
  await page.keyboard.type(" og der");
  await expect(button(page, "Afstemning")).toBeHidden();
  await button(page, "Fjern billede 1").click();
  // The post changes on the server while its editor is open. The typed " og der" must not be
  // replaced by a fresh copy.
  await api(`/posts/${id}/comments`, { bodyMarkdown: "Ja", attachments: [] });
  // By then nobody may edit it for a while: what was written stays.
  const { data: post } = (await (await api(`/posts/${id}`)).json()) as { data: object };
  // The real post with two changes: no source text and no rights. It is served with status 200, so
  // the client sees a valid answer and not a failure, until mayAgain is called.
  const closed = { data: { ...post, bodyMarkdown: null, can: {} }, meta: {} };
  const fault = { method: "GET", path: new RegExp(`/posts/${id}$`), status: 200, body: closed };
  const mayAgain = server.faults.add(fault);
  await putAway(page, 1);

  // The question comes up because there are unsaved changes, and going on must return to them.
  await button(page, "Luk").click();
  await button(page.getByRole("alertdialog"), "Fortsæt med at skrive").click();
  mayAgain();
  // Refuses the first save with the server's own words, which the alert has to repeat. It is used
  // up by that one request, so the second save gets through.
  server.faults.add({
    method: "PATCH",
    path: /posts/,
    times: 1,
    status: 422,
    body: { error: { code: "invalid", message: "Skriv lidt mere." } },
  });
  await button(page, "Gem").click();
  await expect(page.getByRole("alert").getByText("Skriv lidt mere.")).toBeVisible();
  await text.click();
  await page.keyboard.press("Control+End");
  // The field tells of it after the press.
  await button(page, "Gem").evaluate((save: HTMLElement) => {
    // Both steps run in one call within the page, so nothing can come between the typing and the
    // press. A save that used the text as last reported would miss the exclamation mark.
    document.execCommand("insertText", false, "!");
    save.click();
  });
  await expect(text).toBeHidden();
  const { data } = (await (await api(`/posts/${id}`)).json()) as { data: object };
  // The text is "Se **her** nu", then " og der" from before the refusal, then "!" from the last
  // moment. The poll is as it was made.
  expect(data).toMatchObject({
    bodyMarkdown: "Se **her** nu og der!",
    attachments: [{ uploadId: 2 }],
    polls: [{ name: "Hvem?" }],
  });
});

test("an anonymous post that couldn't be published stays so, with the word that its writer typed on", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(COMPOSER);
  await body(page).click();
  await page.keyboard.type("Jeg har det svært");
  const anonymous = page.getByRole("switch");
  await anonymous.click();
  // Each try fails after a second until busy is called. That second is when the next words are
  // typed.
  const busy = server.faults.add({ method: "POST", path: /\/posts$/, status: 503, delayMs: 1000 });
  await button(page, "Slå op").click();
  // A keyboard's last word: no finger reaches the form now.
  await body(page).focus();
  await page.keyboard.press("Control+End");
  await page.keyboard.type(" lige nu");
  // The button is usable again once the sending has failed, so this waits for the end of the first
  // attempt.
  await expect(button(page, "Slå op")).toBeEnabled();
  await expect(anonymous).toBeChecked();
  // Lifted before the second press, which otherwise would fail as well.
  busy();
  await button(page, "Slå op").click();
  await expect(shown(page, "Jeg har det svært lige nu")).toBeVisible();
  const bodies = asked(server).map((request) => request.body);
  // The expected list is built from the received one, so it fits however many tries were made:
  // each of them must have been anonymous.
  expect(bodies).toEqual(bodies.map(() => expect.objectContaining({ isAnonymous: true })));
});

test("what the field tells late of a post that has arrived doesn't begin the next one", async ({
  page,
  signIn,
}) => {
  await signIn("/grupper/faelleshaven");
  await button(page, "Lav et nyt opslag i gruppen").click();
  await body(page).click();
  await page.keyboard.type("Porten er låst.");
  await expect(button(page, "Slå op")).toBeEnabled();
  let leave = () => {};
  const isTyping = new Promise<void>((resolve) => (leave = resolve));
  // Holds the request until leave is called, so the typing below has begun before the post can
  // arrive. fallback then passes it on to any other handler.
  await page.route("**/posts", (route) => isTyping.then(() => route.fallback()));
  await button(page, "Slå op").click();
  await body(page).focus();
  // Until the field is gone.
  await page.evaluate(function type() {
    // Inserts a character and plans the next in 3 ms. It stops by itself when the command returns
    // false, as nothing editable has the focus any more.
    if (document.execCommand("insertText", false, "!")) setTimeout(type, 3);
  });
  // The characters go on coming while the answer arrives and the composer closes, which is when a
  // late one could be taken for a new draft.
  leave();
  await expect(body(page)).toBeHidden();
  await button(page, "Lav et nyt opslag i gruppen").click();
  await expect(body(page)).toBeFocused();
  await expect(body(page)).toHaveText("");
});

test("the text goes on behind a link, and shows of what is pasted only what will be sent", async ({
  page,
  signIn,
}) => {
  await signIn(COMPOSER);
  await body(page).click();
  await page.keyboard.type("Se her");
  // Selects the last word, "her", which is to become the link.
  await page.keyboard.press("Shift+Control+ArrowLeft");
  await button(page, "Link").click();
  const address = page.getByRole("textbox", { name: "Adresse" });
  // The first lowers the keyboard, the second closes the form and not the post.
  await page.keyboard.press("Escape");
  await page.keyboard.press("Escape");
  await expect(address).toBeHidden();
  await button(page, "Link").click();
  await address.fill("kavro.dk");
  // Moves the caret out of the selection while the link form is open. The five characters typed
  // there shift "her" to the right, and the link must still land on it.
  await body(page).press("Home");
  await page.keyboard.type("Hov! ");
  await button(page, "Indsæt link").click();
  // Typed right after the link was put in. The link's text must stay "her", so these words belong
  // behind it and not inside.
  await page.keyboard.type(" nu ");
  await expect(body(page)).toHaveText("Hov! Se her nu ");
  await expect(body(page).getByRole("link")).toHaveText("her");

  const paste = (type: string, content: string) =>
    page.evaluate(
      ([kind = "", text = ""]) => {
        const clipboardData = new DataTransfer();
        clipboardData.setData(kind, text);
        // An event made by script has no default action, so whatever turns up in the field was put
        // there by the editor's own handling of a paste.
        const event = new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true });
        document.activeElement?.dispatchEvent(event);
      },
      [type, content],
    );
  // Strikethrough and quotation are given up, but their words stay. The two paragraphs read as
  // "dercitat" below because the text of the whole field is joined without a break.
  await paste("text/html", "<p>og <s>ikke</s> der</p><blockquote><p>citat</p></blockquote>");
  await expect(body(page).locator("s, blockquote")).toHaveCount(0);
  await page.keyboard.type("!");
  await expect(body(page)).toHaveText("Hov! Se her nu og ikke dercitat!");
  await paste("text/plain", "\n\nslut");
  // The two line breaks before "slut" give one empty paragraph and then one with the word.
  await expect(body(page).locator("p")).toHaveText(["Hov! Se her nu og ikke der", "citat!", "", "slut"]);
});

test("a link that was typed and not put in is asked about", async ({ page, server, signIn }) => {
  await signIn(COMPOSER);
  await body(page).click();
  await page.keyboard.type("Nye tomater: ");
  await button(page, "Link").click();
  await page.getByRole("textbox", { name: "Linkets tekst" }).fill("kortet");
  await page.getByRole("textbox", { name: "Adresse" }).fill("kavro.dk/kort");
  // The address is still in the form and not in the text. Posting now would lose it, so a question
  // comes first and nothing is sent.
  await button(page, "Slå op").click();
  await button(page.getByRole("alertdialog"), "Fortsæt redigering").click();
  expect(asked(server)).toHaveLength(0);
  await button(page, "Indsæt link").click();
  await button(page, "Slå op").click();
  await expect(body(page)).toBeHidden();
  expect(asked(server).map((request) => request.body)).toMatchObject([
    { bodyMarkdown: "Nye tomater: [kortet](https://kavro.dk/kort)" },
  ]);
});

test("the people whom a mention may mean leave the tools free, and go by a press elsewhere", async ({
  page,
  signIn,
}) => {
  let editorComes = () => {};
  // Holds back the editor's script, so that the first press on the mention button comes before the
  // editor is there. In the second round it is long resolved, and calling it again does nothing.
  const coming = new Promise<void>((resolve) => (editorComes = resolve));
  await page.route(/FormattedEditor/, async (route) => {
    await coming;
    await route.continue();
  });
  await signIn(COMPOSER);
  const people = page.getByRole("group", { name: "Forslag til personer" });
  // The same round for both ways of closing: a press elsewhere, and Escape twice. After each, the
  // composer itself must still be open.
  for (const close of [
    () => shown(page, "i Fælleshaven").click(),
    async () => {
      await page.keyboard.press("Escape");
      await page.keyboard.press("Escape");
    },
  ]) {
    await button(page, "Nævn nogen").click();
    // The first press waits for it.
    editorComes();
    await expect(people).toBeVisible();
    // Whatever lay over the button would take this press.
    await button(page, "Fed").click({ trial: true });
    await button(page, "Slå op").click({ trial: true });
    await close();
    await expect(people).toBeHidden();
    await expect(body(page)).toBeVisible();
  }
  // The third opening ends by choosing a person, which closes the list as well.
  await button(page, "Nævn nogen").click();
  await people.getByRole("button").first().click();
  await expect(people).toBeHidden();
});
