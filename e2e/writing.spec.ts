/*
 * Checks that what somebody writes outlasts a failed send, a left screen and a reload, and that it
 * goes out as it was meant. Faults refuse or delay chosen requests, and the tests act while these
 * are under way. Then they look at what the page shows and often also at the server's record of
 * received requests. A fault with BOTH_TRIES ends by itself after that many requests, so that a
 * later press gets through.
 */
import type { Page } from "@playwright/test";
import { BOTH_TRIES, expect, openDiscussion, openLink, shown, stepBack, test } from "./client";

const POST = "/grupper/faelleshaven/opslag/3000";
/**
 * Playwright heeds `exact` only for a string. A regular expression has to bring its own anchors.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const field = (page: Page, name: string) => page.getByRole("textbox", { name });

test("a comment stays anonymous when its screen is left, when it fails, and when the app is closed", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(POST);
  const box = field(page, "Skriv en kommentar");
  const isAnonymous = page.getByRole("switch", { name: "Kommenter anonymt" });
  await isAnonymous.click();
  await box.fill("Jeg har det svært lige nu");
  await stepBack(page);
  await openLink(page, `https://kavro.example${POST}`);
  await expect(box).toHaveValue("Jeg har det svært lige nu");
  await expect(isAnonymous).toBeChecked();

  // Without a number of times this fault lasts until the function that it returns is called.
  const busy = server.faults.add({ method: "POST", path: /\/comments$/, status: 503 });
  await button(page, "Send kommentar").click();
  await expect(page.getByRole("alert").getByText("Kommentaren kunne ikke sendes. Prøv igen.")).toBeVisible();
  await expect(box).toHaveValue("Jeg har det svært lige nu");
  busy();
  // Gives the draft time to be stored, since the page load that follows drops whatever is only in
  // memory.
  await page.waitForTimeout(600);
  await page.goto(server.clientUrl + POST);
  await expect(isAnonymous).toBeChecked();
  await button(page, "Send kommentar").click();
  await expect(box).toHaveValue("");
  const sent = server.received.filter(({ method, path }) => method === "POST" && path.endsWith("/comments"));
  // The expected list is made from the received one, so every comment must be anonymous, however
  // many there are.
  expect(sent.map(({ body }) => body)).toEqual(
    sent.map(() => expect.objectContaining({ isAnonymous: true })),
  );
});

test("who hides their name after a failure has never stood there with it", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(POST);
  await field(page, "Skriv en kommentar").fill("Jeg har det svært lige nu");
  server.faults.add({ method: "POST", path: /\/comments$/, status: 503, times: BOTH_TRIES });
  await button(page, "Send kommentar").click();
  await expect(page.getByRole("alert").getByText("Kommentaren kunne ikke sendes. Prøv igen.")).toBeVisible();
  await page.getByRole("switch", { name: "Kommenter anonymt" }).click();
  await button(page, "Send kommentar").click();
  await expect(field(page, "Skriv en kommentar")).toHaveValue("");
  const sent = () =>
    server.received.filter(({ method, path }) => method === "POST" && path.endsWith("/comments"));
  // The one entry has to be the anonymous comment: the refused tries, which went out before the
  // switch was pressed, must not be in the record. It is polled, as the field may be empty before
  // the record is complete.
  await expect
    .poll(() => sent().map(({ body }) => body))
    .toEqual([expect.objectContaining({ isAnonymous: true })]);
});

test("what fails after its screen was left can be sent from where its writer is, and is sent once", async ({
  page,
  server,
  signIn,
}) => {
  const discussion = "/begivenheder/501/diskussion";
  const box = field(page, "Skriv noget…");
  await signIn(discussion);
  await box.fill("Hvem tager kaffe med?");
  const path = /\/events\/501\/posts$/;
  // The half second leaves time to go to another screen before the failure arrives.
  server.faults.add({ method: "POST", path, delayMs: 500, status: 500, times: BOTH_TRIES });
  await button(page, "Send opslag").click();
  // Its own screen stays open in another tab.
  await openLink(page, "https://kavro.example/beskeder");
  const failure = page.getByRole("alertdialog");
  // The dialog quotes the text, because the field that holds it is no longer in front of its
  // writer.
  await expect(failure).toContainText("Hvem tager kaffe med?");
  await failure.getByRole("button", { name: "Prøv igen" }).click();
  // The same address may also be asked for its posts, so only requests with a body count as sent.
  await expect
    .poll(() => server.received.filter((sent) => path.test(sent.path) && sent.body))
    .toHaveLength(1);
  await openLink(page, `https://kavro.example${discussion}`);
  await expect(box).toHaveValue("");
});

test("a first message that is on its way can't be sent again, nor does it take another one with it", async ({
  page,
  server,
  signIn,
}) => {
  const choose = async (name: string) => {
    await field(page, "Skriv et navn").fill(name);
    await button(page, new RegExp(`^${name}`)).click();
  };
  await signIn("/beskeder");
  await page.getByRole("button", { name: "Ny besked" }).click();
  await choose("Jonas");
  await choose("Oliver");
  // Four seconds are enough to leave this message, open a new one and fill it in while the first
  // is still under way.
  server.faults.add({ method: "POST", path: /\/conversations$/, delayMs: 4000 });
  await field(page, "Skriv en besked").fill("Skal vi mødes?");
  await button(page, "Send").click();
  await stepBack(page);

  await page.getByRole("button", { name: "Ny besked" }).click();
  await expect(shown(page, "Skal vi mødes?")).toBeHidden();
  await choose("Kirstine");
  await choose("Amina");
  await field(page, "Skriv en besked").fill("Kan du komme?");
  // Outlasts the four seconds, so the first message's answer comes in while the second is being
  // written. That must neither empty the field nor send what is in it.
  await page.waitForTimeout(4500);
  await expect(field(page, "Skriv en besked")).toHaveValue("Kan du komme?");
  const begun = server.received.filter(({ method, path }) => method === "POST" && path === "/conversations");
  expect(begun).toHaveLength(1);
});

test("what is sent by another try from elsewhere doesn't stand there to be sent again", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("/begivenheder/501");
  await openDiscussion(page);
  await field(page, "Skriv noget…").fill("Jeg tager kage med.");
  server.faults.add({ method: "POST", path: /\/posts$/, delayMs: 400, status: 500, times: BOTH_TRIES });
  await button(page, "Send opslag").click();
  await stepBack(page);
  // The failure is answered from the event's screen, not from the discussion where the post was
  // written.
  await page.getByRole("alertdialog").getByRole("button", { name: "Prøv igen" }).click();
  await openDiscussion(page);
  await expect(shown(page, "Jeg tager kage med.")).toBeVisible();
  // The post was sent by the dialog and not by this field, whose draft has to go all the same.
  await expect(field(page, "Skriv noget…")).toHaveValue("");
});

test("a comment that failed stays apart from the one begun since, and goes out as it was", async ({
  page,
  server,
  signIn,
}) => {
  const sent = () =>
    server.received.filter(({ method, path }) => method === "POST" && path.endsWith("/comments"));
  await signIn(POST);
  const box = field(page, "Skriv en kommentar");
  await box.fill("Jeg kommer på lørdag");
  // The delay lets the next comment be begun before the first one fails, so that the two exist
  // side by side.
  server.faults.add({ method: "POST", path: /\/comments$/, status: 503, delayMs: 300, times: BOTH_TRIES });
  await button(page, "Send kommentar").click();
  await box.fill("Og så lige");
  const again = button(page, "Prøv igen");
  await expect(again).toBeVisible();
  // Both have to survive this: the new draft in the field and the failed comment with its own
  // buttons.
  await page.reload();
  await expect(box).toHaveValue("Og så lige");
  // One press too many doesn't lose it.
  await button(page, "Slet").click();
  const question = page.getByRole("alertdialog");
  await expect(question).toContainText("Jeg kommer på lørdag");
  await question.getByRole("button", { name: "Annullér" }).click();
  await again.click();
  await expect(again).toBeHidden();
  // Sending the failed comment again must not take the new draft with it or empty the field.
  await expect(box).toHaveValue("Og så lige");
  await expect
    .poll(() => sent().map(({ body }) => body))
    .toEqual([expect.objectContaining({ bodyMarkdown: "Jeg kommer på lørdag" })]);
});

test("an unfinished answer brings the keyboard only when its writer turns to it, however late its thread comes", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(POST);
  const answers = button(page, /^Svar/);
  const answer = field(page, "Skriv et svar");
  await answers.first().click();
  await expect(answer).toBeFocused();
  await answer.fill("Jeg kommer");
  await page.waitForTimeout(600);
  // The drafts are left, and nothing that was read.
  await page.addInitScript(() => localStorage.removeItem("cache-file:kavro-query-cache.json"));
  await page.goto(server.clientUrl + POST);
  await expect(answer).toHaveValue("Jeg kommer");
  // A check that something is not focused passes at once, so a focus that comes late needs time to
  // show itself.
  await page.waitForTimeout(300);
  await expect(answer).not.toBeFocused();
  // The answer's field is open already, with its draft, and the press still has to bring the focus
  // to it.
  await answers.first().click();
  await expect(answer).toBeFocused();
});
