/*
 * Follows comments on one post through links, lost answers, refusals, edits, deletion and reports.
 * The helpers comment and commentsLike talk to the demo account directly, so they can play another
 * device or look at the thread while the page is in the middle of something. The tests put a fault
 * or a route in the way, act by keyboard for the most part, and compare the screen with what the
 * server holds or has received. Own comments must exist before the sign-in if the first load is to
 * have them.
 */
import type { Page } from "@playwright/test";
import { dataOf } from "@/demo/answers";
import type { Comment } from "@/posts/records";
import type { LocalServer } from "../local-server/startLocalServer";
import { BOTH_TRIES, expect, loseAnswers, openLink, shown, stepBack, test } from "./client";

const POST = "/grupper/faelleshaven/opslag/3000";
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const field = (page: Page, name = "Skriv en kommentar") => page.getByRole("textbox", { name });
/** On the post's screen: its card in the feed, which lies below, may show the same. */
const last = (page: Page, text: string) => shown(page, text).last();

/** Writes a comment on a post, or an answer to one, as from another device. */
function comment(server: LocalServer, parent: number, bodyMarkdown: string): Comment {
  const path = `/posts/${parent}/comments`;
  const { demo } = server.accounts.maja;
  // Handled without the browser, so no route set on the page can hold or drop it.
  const answer = demo.handle({ method: "POST", path, query: {}, body: { bodyMarkdown } });
  // The status is set to 200 whatever demo answered, so it is the missing value that makes this
  // throw.
  const written = dataOf<Comment>({ ...answer, status: 200 });
  if (!written) throw new Error("The server took no comment");
  return written;
}

function commentsLike(server: LocalServer, text: string): Comment[] {
  const { demo } = server.accounts.maja;
  const thread = demo.handle({ method: "GET", path: "/posts/3000/comments", query: {} });
  // A plain substring search in the HTML, so the text must be free of characters that are escaped
  // or marked up there. A thread without data counts as no matches.
  return (dataOf<Comment[]>(thread) ?? []).filter(({ bodyHtml }) => bodyHtml.includes(text));
}

test("a comment far down opens from its link, and its answer survives every failure and goes out once", async ({
  page,
  server,
  signIn,
}) => {
  // Makes 75 comments with three answers each, 300 in all, so that the target lies far from the
  // top of the thread. The inner arrays hold just the answers.
  const far = Array.from({ length: 75 }, (_, number) => {
    const top = comment(server, 3000, `Forslag ${number}`);
    return [1, 2, 3].map((answer) => comment(server, top.id, `Svar ${answer} til forslag ${number}`));
  });
  await signIn("/grupper");
  await expect(page.getByRole("tab").first()).toBeVisible();
  // Index 70 is the thread of "Forslag 70", and index 2 its third answer, which reads "Svar 3 til
  // forslag 70".
  const target = far[70]?.[2]?.id;
  await openLink(page, `https://kavro.example${POST}?fokus=1#kommentar-${target}`);
  await expect(last(page, "Svar 3 til forslag 70")).toBeInViewport({ ratio: 1 });
  const answer = field(page, "Skriv et svar");
  await expect(answer).toBeFocused();
  await page.keyboard.type("Det er jeg med på");

  // Nothing gets through.
  const send = button(page, "Send svar");
  const failed = page.getByRole("alert").getByText("Kommentaren kunne ikke sendes. Prøv igen.");
  // Offline, the request never leaves the browser. The text must stay in the field, since the next
  // press sends it without typing it again.
  await page.context().setOffline(true);
  await send.press("Enter");
  await expect(failed).toBeVisible();
  await page.context().setOffline(false);

  // The server has it, and its answer is lost.
  let lost = 0;
  await page.route(`**/posts/${target}/comments`, async (route) => {
    // fetch lets the server handle the request, and abort then keeps the answer from the page. The
    // count goes up last, so a counted try has certainly reached the server.
    await route.fetch();
    await route.abort();
    lost += 1;
  });
  await send.press("Enter");
  // One press leads to two tries, and the answers to both are lost. The form must still end as
  // sent, with an empty field and no failure, and the server must hold one comment and not two.
  await expect.poll(() => lost).toBe(2);
  await expect(field(page)).toHaveValue("");
  await expect(page.getByText("Sender…")).toBeHidden();
  await expect(failed).toBeHidden();
  await page.unroute(`**/posts/${target}/comments`);
  expect(commentsLike(server, "Det er jeg med på")).toHaveLength(1);

  // It is refused for good, and still there the next time.
  const refusal = { error: { code: "invalid", message: "Gruppen tager en pause.", fields: [] } };
  // This one goes to the post itself, hence 3000 in the path and not the id of the answer above. A
  // 422 is final, and its own message is what the alert has to show.
  server.faults.add({ method: "POST", path: /\/posts\/3000\/comments/, status: 422, body: refusal });
  await field(page).fill("Og en ting til");
  await button(page, "Send kommentar").press("Enter");
  await expect(page.getByRole("alert").getByText("Gruppen tager en pause.")).toBeVisible();
  // Time for the text to be kept before the page load drops what is in memory.
  await page.waitForTimeout(600);
  await page.goto(server.clientUrl + POST);
  await expect(field(page)).toHaveValue("Og en ting til");
});

test("a comment is edited, deleted from above its answers and reported, while others come", async ({
  page,
  server,
  signIn,
}) => {
  const own = comment(server, 3000, "Jeg har to stiger");
  // With an answer below it, the comment leaves a notice in its place when it is deleted, and the
  // answer stays readable; both are checked further down.
  comment(server, own.id, "Så tager jeg den ene");
  await signIn(POST);
  const press = async (text: string, name: string | RegExp) => {
    // Each div around the text matches, out to the outermost. The filter keeps those that also
    // hold the button, and the last in document order is the innermost of them, which is the
    // comment's own row.
    const row = page
      .locator("div", { hasText: text })
      .filter({ has: button(page, name) })
      .last();
    await row.getByRole("button", { name }).press("Enter");
  };
  const menu = async (text: string, action: string) => {
    await press(text, "Flere handlinger");
    await button(page, action).press("Enter");
  };

  // Its text is late: an empty field mustn't be saved in its place.
  server.faults.add({ method: "GET", path: new RegExp(`/posts/${own.id}$`), times: 1, delayMs: 1500 });
  await menu("to stiger", "Redigér");
  await expect(button(page, "Gem ændringer")).toBeDisabled();
  await expect(field(page, "Redigér kommentaren")).toHaveValue("Jeg har to stiger");
  await field(page, "Redigér kommentaren").fill("Jeg har tre stiger");
  // Leaving with a changed text brings up a question. Going on must keep "tre stiger" in the
  // field, as that is what is saved next.
  await stepBack(page);
  await page.getByRole("alertdialog").getByRole("button", { name: "Fortsæt med at redigere" }).click();
  // Comes from elsewhere while the edit is open: saving must neither lose the new comment nor be
  // undone by it.
  comment(server, 3000, "Husk handsker");
  await button(page, "Gem ændringer").press("Enter");
  await expect(last(page, "Jeg har tre stiger")).toBeVisible();
  await expect(last(page, "Husk handsker")).toBeVisible();

  // Whoever answered it goes on to another one meanwhile.
  await press("tre stiger", /^Svar/);
  await menu("tre stiger", "Slet");
  // The deletion takes a second, which is enough to begin an answer to another comment before it
  // is done. The field for that answer has to outlive the change to the thread.
  server.faults.add({ method: "DELETE", path: new RegExp(`/posts/${own.id}$`), times: 1, delayMs: 1000 });
  await button(page, "Slet").press("Enter");
  await press("Husk handsker", /^Svar/);
  await expect(last(page, "Denne kommentar er blevet slettet")).toBeVisible();
  await expect(field(page, "Skriv et svar")).toBeVisible();
  // The field is open but without focus now. Pressing the same answer button again must bring the
  // focus back to it.
  await field(page, "Skriv et svar").blur();
  await press("Husk handsker", /^Svar/);
  await expect(field(page, "Skriv et svar")).toBeFocused();
  await expect(last(page, "Så tager jeg den ene")).toBeVisible();

  // What was given up doesn't come back; what may have arrived is the same report.
  const reason = page.getByRole("dialog").getByRole("textbox");
  // Run twice with the same words. The check for an empty field matters in the second run, after
  // the first was cancelled.
  const report = async () => {
    await menu("Min kasse er blevet til æblegrød", "Anmeld");
    await expect(reason).toHaveValue("");
    await reason.fill("Det er reklame");
    await button(page, "Send anmeldelse").press("Enter");
  };
  // Both tries of the first report lose their answers, so it ends in an alert although the server
  // may have it.
  await loseAnswers(page, /\/flags$/, BOTH_TRIES);
  await report();
  await expect(page.getByRole("dialog").getByRole("alert")).toBeVisible();
  await button(page, "Annuller").press("Enter");
  await report();
  await expect(shown(page, "Anmeldt ✓")).toBeVisible();
  const sent = server.received.filter(({ path }) => path.endsWith("/flags"));
  // The form was closed and filled in again between the reports, yet all requests carry one key,
  // by which the server can tell that they are the same report.
  expect(new Set(sent.map(({ headers }) => headers["idempotency-key"])).size).toBe(1);
});
