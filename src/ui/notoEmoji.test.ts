/*
 * Checks that a picture's name joins hex code points with hyphens, without `fe0f`, and that
 * shortcodes, empty text and listed exceptions give null.
 */
import { notoEmojiPath } from "./notoEmoji";

test.each([
  ["😀", "/emoji/noto/1f600.webp"],
  ["\u2764\uFE0F", "/emoji/noto/2764.webp"],
  ["\u{1F3F3}\uFE0F\u200D\u{1F308}", "/emoji/noto/1f3f3-200d-1f308.webp"],
  ["🇩🇰", "/emoji/noto/1f1e9-1f1f0.webp"],
  ["#\uFE0F\u20E3", "/emoji/noto/23-20e3.webp"],
  ["\u26D3\uFE0F\u200D\u{1F4A5}", null],
  ["t-rex_+1", null],
  ["", null],
])("%s has the picture %s", (emoji, path) => {
  expect(notoEmojiPath(emoji)).toBe(path);
});
