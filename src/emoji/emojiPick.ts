/** An emoji that somebody chooses, or may choose. */
export interface EmojiPick {
  /** The characters, or the shortcode of a group's own emoji, without colons. */
  emoji: string;
  /** The picture of a group's own emoji. */
  url: string | null;
}

/** How an emoji stands in texts, and is read aloud. */
export function emojiText({ emoji, url }: EmojiPick): string {
  return url ? `:${emoji}:` : emoji;
}
