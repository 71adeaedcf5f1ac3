/*
 * Feeds JSON text to `parseTamed` and checks what comes out: depth, piled-up marks, turning
 * characters, and the fields that are filled in or emptied after that. Ordinary content has to
 * pass unchanged, so several tests pair a harmful value with a harmless one.
 */
import { isGrant } from "../accountAnswers";
import { parseTamed } from "./tamed";

interface Quote {
  type: string;
  blocks?: Quote[];
  content?: { text: string }[];
}

/**
 * Built as text, since `JSON.stringify` could run out of stack on thousands of levels. Each quote
 * adds two levels, an array and an object.
 */
function quoted(levels: number): string {
  const inside = '[{"type":"paragraph","content":[{"type":"text","text":"inderst"}]}]';
  return `${'[{"type":"blockquote","blocks":'.repeat(levels)}${inside}${"}]".repeat(levels)}`;
}

test("quotes of a few levels stay; thousands end as one text that loses no words", () => {
  expect(parseTamed(quoted(12))).toEqual(JSON.parse(quoted(12)));

  let [block] = parseTamed(quoted(5000)) as Quote[];
  let levels = 0;
  for (; block?.blocks; levels++) [block] = block.blocks;
  // Level 60 is reached after 30 quotes; the array found there becomes one flat block, which has
  // `content` but no `blocks` and so ends the loop.
  expect(levels).toBeLessThan(40);
  expect(block?.content).toEqual([{ type: "text", text: "inderst" }]);
});

test("a letter keeps thirty marks, and names can't turn what follows them", () => {
  const accents = "e" + "\u0301".repeat(20_000);
  const answer = { text: accents, filename: "regning\u202Efdp.exe", body: "a\u202Eb" };
  const expected = { text: "e" + "\u0301".repeat(30), filename: "regningfdp.exe", body: "a\u202Eb" };
  expect(parseTamed(JSON.stringify(answer))).toEqual(expected);
  // As another server may write them.
  const escaped = JSON.stringify(answer).replace(
    /[\u0301\u202e]/g,
    (mark) => `\\u${mark.charCodeAt(0).toString(16).padStart(4, "0")}`,
  );
  // Escapes are resolved by `JSON.parse` before anything is searched, so both spellings must end
  // the same.
  expect(parseTamed(escaped)).toEqual(expected);
});

test("somebody without a picture can sign in, and an event without a list of guests says that it has none", () => {
  const grant = { token: "t", user: { id: 1, badges: {} } };
  expect(isGrant(parseTamed(JSON.stringify(grant)))).toBe(true);
  expect(parseTamed(JSON.stringify({ id: 2, discussionGroupId: 3 }))).toMatchObject({ inviteOnly: false });
});

test("a name that can't be seen is none, and that of a group its address", () => {
  const unseen = "\u200b \u2060\u3164";
  const post = (name: string) => ({
    topLevelCommentCount: 0,
    author: { id: 1, name },
    group: { id: 2, slug: "haven", name },
  });
  const read = (name: string) => parseTamed(JSON.stringify(post(name)));
  expect(read(unseen)).toMatchObject({ author: { name: null }, group: { name: "haven" } });
  // The joiner inside this emoji can't be seen by itself either, but the name as a whole can, and
  // must keep it.
  expect(read("👩\u200d🌾")).toMatchObject(post("👩\u200d🌾"));
});
