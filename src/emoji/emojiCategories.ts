/** In the order in which the picker shows them. */
export const EMOJI_CATEGORY_KEYS = [
  "smileys",
  "people",
  "nature",
  "food",
  "travel",
  "activities",
  "objects",
  "symbols",
  "flags",
] as const;

export type EmojiCategoryKey = (typeof EMOJI_CATEGORY_KEYS)[number];
