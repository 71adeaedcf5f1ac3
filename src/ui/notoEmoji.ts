/** The server has no picture of these; the keys are those of `notoEmojiKey`. */
const WITHOUT_PICTURE = new Set(["26d3-200d-1f4a5"]);

const SHORTCODE = /^[a-z0-9_+-]*$/i;

/** How the server names the picture of an emoji: its code points without the sign that asks for a colourful one. */
export function notoEmojiKey(emoji: string): string {
  return Array.from(emoji, (character) => character.codePointAt(0)?.toString(16))
    .filter((point) => point !== "fe0f")
    .join("-");
}

/** The server's picture of an emoji; null for what isn't one, and for the few that it has no picture of. */
export function notoEmojiPath(emoji: string): string | null {
  if (SHORTCODE.test(emoji)) return null;
  const key = notoEmojiKey(emoji);
  return WITHOUT_PICTURE.has(key) ? null : `/emoji/noto/${key}.webp`;
}
