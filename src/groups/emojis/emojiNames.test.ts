/*
 * Pins down the two ways to a name: typing drops characters that aren't allowed, while a file name
 * turns them into underscores and falls back to "emoji".
 */
import { sanitizeEmojiName, slugifyEmojiName } from "./emojiNames";

it("keeps a typed name to what the server takes", () => {
  expect(sanitizeEmojiName("Glad Kat-1_Ærø!")).toBe("gladkat-1_r");
});

it.each([
  ["Glad kat!.png", "glad_kat"],
  ["a.png", "emoji"],
  ["øøø.jpg", "emoji"],
  ["--sol.i.juli--.webp", "sol_i_juli"],
  [`${"x".repeat(60)}.png`, "x".repeat(50)],
  ["uden-endelse", "uden-endelse"],
])("proposes a name for the file %j", (file, name) => {
  expect(slugifyEmojiName(file)).toBe(name);
});
