const LONGEST = 24;
const MOST = 3;

/** Made on first use: a phone whose engine doesn't know the classes of characters would fail to load the module. */
let pattern: RegExp | null | undefined;

function emojisOnly(): RegExp | null {
  const emoji = "\\p{Extended_Pictographic}";
  const more = `(?:\\u200D${emoji}|\\uFE0F|[\\u{1F3FB}-\\u{1F3FF}])*`;
  try {
    return new RegExp(`^(?:${emoji}${more}){1,${MOST}}$`, "u");
  } catch {
    return null;
  }
}

/** Whether a text is nothing but a few emojis, which are then drawn large. */
export function isJumboEmoji(text: string): boolean {
  if (text === "" || text.length > LONGEST) return false;
  if (pattern === undefined) pattern = emojisOnly();
  return pattern?.test(text.replace(/\s/g, "")) ?? false;
}
