/*
 * Walks through a group's administration as its moderator: members and their roles, suspension and
 * removal, the queue of reported posts and the reports of spam. The tests look at what the page
 * shows before the server has answered, and at what it puts back when the answer is a refusal, is
 * lost or comes too late. For that they hold single requests, add faults on the server or decide a
 * report directly through its handler. Holds and faults are set before the press whose request
 * they should catch.
 */
import type { Page, Route } from "@playwright/test";
import { BOTH_TRIES, expect, loseAnswers, shown, stepBack, test } from "./client";

const ADMIN = "/(tabs)/(grupper)/grupper/faelleshaven/admin";
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const answer = (page: Page, name: string) =>
  page.getByRole("alertdialog").getByRole("button", { name }).click();

/** Has a request wait until the test answers it. */
async function hold(page: Page, url: RegExp) {
  // The first request that matches becomes the value of the promise. `times: 1` lets later ones
  // pass, so a second try goes on to the server.
  const held = new Promise<Route>((resolve) => void page.route(url, resolve, { times: 1 }));
  // May be called before the request has come, as it waits for it. The held request is answered
  // here and never reaches the server.
  return async (status: number, json: object = {}) => (await held).fulfill({ status, json });
}

test("a member is found by three letters, promoted, suspended and set free", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(`${ADMIN}/medlemmer`);
  await expect(button(page, /^Henrik/)).toBeVisible();
  await page.getByRole("textbox", { name: "Søg efter medlemmer" }).fill("ami");
  await expect(button(page, /^Henrik/)).toBeHidden();
  await button(page, /^Amina Rasmussen, Medlem$/).click();

  const role = (name: string) => page.getByRole("radio", { name });
  // Making somebody an admin is asked about first, and saying no must leave the old role chosen.
  await role("Admin").click();
  await answer(page, "Annullér");
  await expect(role("Medlem")).toBeChecked();
  // One refusal is enough for the message to appear. Were a 403 tried again by itself, the second
  // try would succeed and the role would change.
  server.faults.add({ method: "PATCH", path: /\/members\/3$/, status: 403, times: 1 });
  await role("Moderator").click();
  await expect(shown(page, "Rollen blev ikke ændret. Prøv igen.")).toBeVisible();
  await expect(role("Medlem")).toBeChecked();
  await role("Moderator").click();
  await expect(role("Moderator")).toBeChecked();
  // Set back because the list is expected to show Amina as "Medlem" at the end.
  await role("Medlem").click();

  await button(page, "Suspender midlertidigt").click();
  const save = button(page, "Suspender");
  const days = page.getByRole("textbox", { name: "Antal dage" });
  await page.getByRole("textbox", { name: "Begrundelse" }).fill("Reklamer");
  // One more than the highest number allowed, so the button has to be locked although a reason is
  // given.
  await days.fill("366");
  await expect(page.getByText("Et tal fra 1 til 365.")).toBeVisible();
  await expect(save).toBeDisabled();
  await days.fill("7");
  // The suspension takes effect on the server while the page believes that it failed, so the form
  // stays open and leaving it asks about discarding.
  await loseAnswers(page, /\/ban$/, BOTH_TRIES);
  await save.click();
  await expect(page.getByRole("alert")).toContainText("Handlingen kunne ikke gennemføres");
  await stepBack(page);
  await answer(page, "Kassér");

  // It was carried out all the same.
  const reason = page.getByLabel("Begrundelse, Reklamer");
  await expect(reason).toBeVisible();
  await button(page, "Ophæv suspension").click();
  await answer(page, "Ophæv");
  await expect(reason).toBeHidden();
  await stepBack(page);
  await expect(button(page, /^Amina Rasmussen, Medlem$/)).toBeVisible();
});

test("who is removed leaves other groups too, and a lost answer doesn't remove them twice", async ({
  page,
  server,
  signIn,
}) => {
  const alsoLeaves = ["Kor", "Drivhus", "Bier"].map((name) => ({ name }));
  // Held before the page is opened, because the preview is asked for on opening.
  const preview = await hold(page, /removal-preview$/);
  await signIn(`${ADMIN}/medlem/4/bortvis`);
  const save = button(page, "Bortvis");
  await page.getByRole("textbox", { name: "Begrundelse" }).fill("Spam");
  // A reason alone isn't enough: the moderator must first have seen which other groups the member
  // leaves.
  await expect(save).toBeDisabled();
  await preview(200, { data: { alsoLeaves } });
  // It is read once more before anybody goes.
  await page.route(/removal-preview$/, (route) => route.fulfill({ json: { data: { alsoLeaves } } }));
  await expect(shown(page, /Jonas Bech fjernes også fra Kor, Drivhus og Bier\./)).toBeVisible();

  // Only the first answer is lost, so the second try is answered and the form closes.
  await loseAnswers(page, /\/expel$/, 1);
  await save.click();
  await expect(page.getByRole("textbox", { name: "Begrundelse" })).toBeHidden();
  // Equal keys fall together in the set, so a size of 1 means that the tries shared one key, by
  // which the server can tell a repeat from a new removal.
  const sent = server.received.filter(({ path }) => path.endsWith("/expel"));
  expect(new Set(sent.map(({ headers }) => headers["idempotency-key"])).size).toBe(1);
});

test("a verdict takes its report away, unless the server refuses or another moderator was faster", async ({
  page,
  server,
  signIn,
}) => {
  await signIn(`${ADMIN}/moderering`);
  const report = shown(page, /Det er tredje gang/);
  const verdict = await hold(page, /dismiss$/);
  await expect(button(page, "Behold")).toHaveCount(3);
  await button(page, "Behold").first().click();
  await button(page, "Behold opslag").click();
  // The request is still held here, so the report goes away before the server has said anything.
  await expect(report).toBeHidden();
  // Whoever has closed the sheet hears of the refusal all the same.
  await button(page, "Annuller").click();
  // The held request was the first try. This fault refuses the second one, so that both fail and
  // the report has to come back.
  server.faults.add({ method: "POST", path: /dismiss$/, status: 500, times: 1 });
  await verdict(500);
  const told = page.getByRole("alertdialog", { name: "Handlingen kunne ikke gennemføres. Prøv igen." });
  await told.getByRole("button", { name: "Luk" }).click();
  await expect(report).toBeVisible();

  const note = page.getByRole("textbox", { name: "Note (valgfrit)" });
  // Once these refusals are used up, the later press on the same button reaches the server.
  server.faults.add({ method: "POST", path: /hide-post/, status: 500, times: BOTH_TRIES });
  await button(page, "Skjul").first().click();
  await expect(page.getByRole("radio", { name: /Ingen salg/ })).toBeChecked();
  await note.fill("Brug opslagstavlen");
  await button(page, "Skjul opslag").click();
  await expect(page.getByRole("alert")).toContainText("Handlingen kunne ikke gennemføres");
  // After a failure the sheet stays open with the note, so nothing has to be written twice.
  await expect(note).toHaveValue("Brug opslagstavlen");

  // Decides the same report directly on the server. The page still shows it as open, and its next
  // press meets a report that is already settled.
  const decided = { method: "POST", path: "/flags/601/dismiss", query: {}, body: { note: null } };
  server.accounts.maja.demo.handle(decided);
  await button(page, "Skjul opslag").click();
  await expect(page.getByRole("alert")).toContainText("allerede behandlet af en anden moderator");
  await button(page, "Annuller").click();
  await expect(report).toBeHidden();
  // The report is listed by the verdict that came first, not by the one the page tried to give.
  await page.getByRole("tab", { name: "Beholdt" }).click();
  await expect(report).toBeVisible();
  await expect(button(page, "Skjul")).toHaveCount(0);
});

test("the page stays as the moderator has left it", async ({ page, signIn }) => {
  await signIn(`${ADMIN}/moderering`);
  const notify = page.getByRole("switch", { name: "Notifikationer ved markeret indhold" });
  await expect(notify).toBeChecked();
  // Waits until the switch can be used before the hold is set, or the page's first reading of the
  // membership might be caught in place of the one after the verdict.
  await expect(notify).toBeEnabled();
  // What is read again after a verdict tells of the time before the press.
  const membership = await hold(page, /\/members\/1$/);
  await button(page, "Behold").first().click();
  await button(page, "Behold opslag").click();
  await expect(button(page, "Behold")).toHaveCount(2);
  await notify.click();
  await expect(notify).not.toBeChecked();
  // This answer still says that the notifications are on. It arrives after the switch was turned
  // off and must not turn it on again, which the last check confirms.
  await membership(200, { data: { notifyOnFlags: true } });

  // A tab without rows doesn't move away from under the finger.
  const tab = page.getByRole("tab", { name: "Slettet" });
  // Hovering scrolls the tab into view first, so the place measured next isn't changed by the
  // click's own scrolling.
  await tab.hover();
  const place = await tab.boundingBox();
  await tab.click();
  await expect(shown(page, "Ingen resultater")).toBeVisible();
  expect(await tab.boundingBox()).toEqual(place);
  await expect(notify).not.toBeChecked();
});

test("a report whose post is gone shows what was reported", async ({ page, server, signIn }) => {
  const flags = server.accounts.maja.demo.handle({ method: "GET", path: "/groups/faelleshaven/flags" });
  // Starts from a report that the demo server has made, so only the parts that tell of the missing
  // post need to be written by hand.
  const [flag] = (flags.body as { data: object[] }).data;
  const reportedCopy = { because: "deleted", title: null, bodyHtml: "<p>Køb nu!</p>" };
  const data = [{ ...flag, content: null, reportedCopy }];
  // Used as a made answer here, not as a failure: the status is 200 and the body is the altered
  // list.
  server.faults.add({ path: /\/flags/, status: 200, body: { data, meta: {} } });
  await signIn(`${ADMIN}/moderering`);
  await expect(shown(page, "Køb nu!")).toBeVisible();
  await expect(shown(page, /Forfatteren har slettet opslaget/)).toBeVisible();
  // There is no post left to go to, so there may be no link either.
  await expect(page.getByRole("link", { name: "Vis i kontekst" })).toHaveCount(0);
});

test("the queue is emptied by the keyboard alone", async ({ page, signIn }) => {
  await signIn(`${ADMIN}/moderering`);
  const keep = button(page, "Behold");
  await expect(keep).toHaveCount(3);
  // The starting point for the first round only; after that the focus is wherever the page has put
  // it.
  await page.getByRole("tab", { name: "Afventer" }).focus();
  /** Goes on by the tab key until `name` is reached, and presses it. */
  const reach = async (name: string) => {
    // Twelve steps at most, so a focus that is lost or caught fails with a clear error instead of
    // going round for ever.
    for (let step = 0; step < 12; step++) {
      await page.keyboard.press("Tab");
      const reached = await page.evaluate(() => document.activeElement?.getAttribute("aria-label"));
      if (reached === name) return page.keyboard.press("Enter");
    }
    throw new Error(`${name} can't be reached`);
  };
  // The focus isn't set between rounds. After each verdict the page must leave it where the next
  // "Behold" is within reach, even though the row just handled is gone.
  for (const left of [2, 1, 0]) {
    await reach("Behold");
    await reach("Behold opslag");
    await expect(keep).toHaveCount(left);
  }
  await expect(shown(page, "Ingen indhold afventer gennemgang")).toBeVisible();
});

test("whose messages were reported is looked up among the members, and the report is settled", async ({
  page,
  signIn,
}) => {
  await signIn(`${ADMIN}/spam`);
  await expect(page.getByRole("tab", { name: "Afventer (1)" })).toBeVisible();
  await button(page, "Se Kirstine Møller i Medlemmer og roller").click();
  // The name comes along as the search, so the list is already narrowed when it opens.
  await expect(page.getByRole("textbox", { name: "Søg efter medlemmer" })).toHaveValue("Kirstine Møller");
  await expect(button(page, /^Kirstine Møller/)).toBeVisible();
  await expect(button(page, /^Henrik/)).toBeHidden();
  await stepBack(page);

  await button(page, "Markér som behandlet").click();
  await page.getByRole("textbox").fill("Talt med hende");
  await button(page, "Markér").click();
  await expect(shown(page, "Ingen spam-anmeldelser endnu")).toBeVisible();
  // The exact name shows that the count, "(1)" before, has gone with the last open report.
  await expect(page.getByRole("tab", { name: "Afventer", exact: true })).toBeVisible();
  await page.getByRole("tab", { name: "Behandlet" }).click();
  await expect(shown(page, /Behandlet af Maja Holm .* — Talt med hende/)).toBeVisible();
});
