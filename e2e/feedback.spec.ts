/*
 * Takes the feedback form through text, pictures and voice. Each test lets an upload or a send
 * fail, by a fault on the server or a lost answer, and checks that the form still holds what the
 * user gave it. It then sends again and compares the body that the server received with what was
 * entered.
 */
import type { Page } from "@playwright/test";
import { BOTH_TRIES, expect, loseAnswers, shown, test } from "./client";

/**
 * `exact` compares the whole name; without it, "Luk" would also find every button whose name
 * merely contains those letters.
 */
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const field = (page: Page) => page.getByRole("textbox", { name: "Giv feedback" });
const PICTURE = Buffer.from(
  "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==",
  "base64",
);

test("what was written survives a refusal, a slip and a lost answer, and arrives once", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await button(page, "Giv feedback").click();
  await expect(field(page)).toBeFocused();
  await page.keyboard.type("Jeg kan ikke finde min gruppe");
  // The phone may end the app during a call.
  await page.waitForTimeout(600);
  // Loads the app anew, so whatever was held only in memory is gone and the text has to come back
  // from storage.
  await page.goto(server.clientUrl);
  await button(page, "Giv feedback").click();
  await expect(field(page)).toHaveValue("Jeg kan ikke finde min gruppe");
  // The wait starts before the click that opens the chooser. Started afterwards, it could miss the
  // event.
  const chooser = page.waitForEvent("filechooser");
  await button(page, "Tilføj billede").click();
  await (await chooser).setFiles({ name: "skærm.png", mimeType: "image/png", buffer: PICTURE });

  // The other mode keeps it, and so does whoever is asked whether to give it up.
  await page.getByRole("tab", { name: "Stemme" }).click();
  await button(page, "Luk").last().click();
  await button(page, "Annullér").click();
  await page.getByRole("tab", { name: "Tekst" }).click();
  await expect(field(page)).toHaveValue("Jeg kan ikke finde min gruppe");

  const refusal = { status: 429, body: { error: { code: "rateLimited", message: "Too many" } } };
  // One refusal only. The three presses below thus meet a 429, then lost answers, then a server
  // that answers.
  server.faults.add({ path: /\/feedback$/, times: 1, ...refusal });
  await button(page, "Send feedback").click();
  await expect(page.getByRole("alert")).toHaveText("For mange indsendelser. Vent et øjeblik og prøv igen.");
  await loseAnswers(page, "**/api/v1/feedback", BOTH_TRIES);
  await button(page, "Send feedback").click();
  await expect(page.getByRole("alert")).toHaveText("Kunne ikke sende feedback. Prøv igen.");
  await button(page, "Send feedback").click();
  await expect(shown(page, "Tak for din feedback!")).toBeVisible();
  await expect(page).toHaveURL(/\/feed$/);

  const sent = server.received.filter(({ path }) => path === "/feedback");
  // However many requests arrived, they must share one key. A new key for a repeated send would
  // make it look like another message.
  expect(new Set(sent.map(({ headers }) => headers["idempotency-key"])).size).toBe(1);
  // Exactly one picture id: trying again has neither dropped the picture nor listed it twice.
  expect(sent.at(-1)?.body).toEqual({
    message: "Jeg kan ikke finde min gruppe",
    imageUploadIds: [expect.any(Number)],
  });
  // Once the message has been sent, its draft must be gone too.
  await button(page, "Giv feedback").click();
  await expect(field(page)).toHaveValue("");
});

test("a picture that the server refuses is named, and holds no words back", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await button(page, "Giv feedback").click();
  await field(page).fill("Kortet er tomt");
  // Refuses a single upload, so pressing the failed picture sends it again with success.
  server.faults.add({ method: "POST", path: /\/uploads$/, times: 1, status: 422 });
  const chooser = page.waitForEvent("filechooser");
  await button(page, "Tilføj billede").click();
  await (await chooser).setFiles({ name: "kort.png", mimeType: "image/png", buffer: PICTURE });
  // A locator is looked up anew at each use. This one finds the picture after the refused upload,
  // finds nothing after the retry, and finds it again when the send is refused.
  const failed = button(page, "Billede 1. Kunne ikke uploades");
  await failed.click();
  await expect(failed).toBeHidden();

  // It took the picture, and doesn't know it any more.
  const refusal = { status: 422, body: { error: { code: "attachmentNotOwned", message: "Not yours" } } };
  server.faults.add({ path: /\/feedback$/, times: 1, ...refusal });
  await button(page, "Send feedback").click();
  await expect(failed).toBeVisible();
  // With a picture marked as failed, this press brings a question. "Send uden" answers it, and the
  // words go out with an empty list of pictures.
  await button(page, "Send feedback").click();
  await expect(page.getByRole("alertdialog")).toContainText("Billede 1 kunne ikke uploades.");
  await button(page, "Send uden").click();
  await expect(shown(page, "Tak for din feedback!")).toBeVisible();
  const sent = server.received.filter(({ path }) => path === "/feedback");
  expect(sent.at(-1)?.body).toEqual({ message: "Kortet er tomt", imageUploadIds: [] });
});

test("a memo is spoken once the microphone is allowed, heard and sent", async ({
  page,
  context,
  server,
  signIn,
}) => {
  await signIn();
  await button(page, "Giv feedback").click();
  await page.getByRole("tab", { name: "Stemme" }).click();
  const record = button(page, "Tryk for at optage");
  // Pressed before the permission is granted, so that the dialog about the microphone is seen
  // first.
  await record.click();
  await expect(page.getByRole("alertdialog", { name: "Kavro har ikke adgang til mikrofonen" })).toBeVisible();
  await button(page, "Annuller").click();

  await context.grantPermissions(["microphone"]);
  await record.click();
  // Waits for a second of recording, so that there is something to play back.
  await expect(shown(page, "0:01")).toBeVisible();
  await button(page, "Optager… tryk for at stoppe").click();
  await button(page, "Afspil").click();
  await expect(button(page, "Pause")).toBeVisible();

  // The fault is used up by the first press, and the second one gets through.
  server.faults.add({ path: /\/feedback$/, times: BOTH_TRIES, status: 503 });
  await button(page, "Send feedback").click();
  await expect(page.getByRole("alert")).toHaveText("Kunne ikke sende feedback. Prøv igen.");
  await button(page, "Send feedback").click();
  await expect(page).toHaveURL(/\/feed$/);

  // The server had the memo already when the second try came.
  const [id, ...more] = server.uploads.files.keys();
  // One file for two presses: the second send used the memo that was already uploaded.
  expect(more).toEqual([]);
  // `find` gives the earliest request, so the memo's id was already in the first attempt.
  const sent = server.received.find(({ path }) => path === "/feedback");
  expect(sent?.body).toEqual({ voiceUploadId: id });
});
