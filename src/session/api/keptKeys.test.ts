/*
 * Checks that the key of an unanswered send survives a restart of the app. Each `send` builds a
 * new `createSendOnce`, so a key can only come back through what `keptKeys` has stored. The steps
 * build on each other and on the owner set before them, so their order matters.
 */
import { setOwner } from "@/session/cache/ownedFiles";
import { ApiError } from "./ApiError";
import { keptKeys } from "./keptKeys";
import { createSendOnce } from "./sendOnce";

/** Sends a text with an app that has just been started. */
async function send(text: string, answer: "none" | "taken" | "refused", kind = "post"): Promise<string> {
  // With "none" the function returns without waiting, so this holds the key only because
  // `sendOnce` calls its callback before it returns.
  let sentWith = "";
  const sendOnce = createSendOnce<void>(keptKeys(kind));
  const sent = sendOnce(text, async (key) => {
    sentWith = key;
    if (answer === "refused") throw new ApiError(422, null);
    // Never settles, like a request whose answer the app didn't live to see.
    if (answer === "none") await new Promise(() => {});
  });
  // A refusal rejects here; it is swallowed because only the key is of interest.
  if (answer !== "none") await sent.catch(() => {});
  return sentWith;
}

test("what was on its way when the app was closed goes out again with its key, until it is answered", async () => {
  setOwner(1);
  const key = await send("Hej", "none");
  expect(await send("Hej du", "taken")).not.toBe(key);
  expect(await send("Hej", "taken", "comment")).not.toBe(key);
  // The other text and the other kind have left the first key in place. The refusal is an answer
  // too and ends it, so the next "Hej" gets a new key.
  expect(await send("Hej", "refused")).toBe(key);
  const next = await send("Hej", "none");
  expect(next).not.toBe(key);

  // The same text is still unanswered, but for user 1; another user must not be given that key.
  setOwner(2);
  expect(await send("Hej", "taken")).not.toBe(next);
});
