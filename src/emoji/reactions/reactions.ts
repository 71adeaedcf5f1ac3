import type { EmojiPick } from "../emojiPick";
import type { EmojiFrequency, ReactionCount, ReactionSummary } from "../records";

/** What everybody can react with at once, in the order in which it is offered. */
export const REACTION_EMOJI = {
  like: "\u{1F44D}",
  love: "\u2764\uFE0F",
  haha: "\u{1F602}",
  wow: "\u{1F62E}",
  sad: "\u{1F622}",
  angry: "\u{1F621}",
} as const;

export const POST_REACTIONS: readonly string[] = Object.values(REACTION_EMOJI);
export const LIKE = REACTION_EMOJI.like;
/** What a double tap adds. */
export const HEART = REACTION_EMOJI.love;

/** The viewer's own reactions. */
export function ownReactions(counts: readonly ReactionCount[]): EmojiPick[] {
  return counts.filter(({ mine }) => mine).map(({ emoji, url }) => ({ emoji, url }));
}

export function hasReacted(counts: readonly ReactionCount[], emoji: string): boolean {
  return counts.some((entry) => entry.mine && entry.emoji === emoji);
}

export function heartOf({ counts }: ReactionSummary): string | null {
  return hasReacted(counts, HEART) ? HEART : null;
}

/** The summary as the server will have it once the viewer has added or taken back one emoji. */
export function withToggled(
  { counts, mine }: ReactionSummary,
  emoji: string,
  url: string | null,
  add: boolean,
): ReactionSummary {
  const known = counts.some((entry) => entry.emoji === emoji);
  const changed = counts
    .map((entry) =>
      entry.emoji === emoji && entry.mine !== add
        ? { ...entry, count: entry.count + (add ? 1 : -1), mine: add }
        : entry,
    )
    .filter(({ count }) => count > 0);
  if (add)
    return { counts: known ? changed : [...changed, { emoji, count: 1, url, mine: true }], mine: emoji };
  return { counts: changed, mine: mine === emoji ? (ownReactions(changed).at(-1)?.emoji ?? null) : mine };
}

const QUICK_COUNT = 6;

/** The six emojis that the viewer reacts with most, filled up with those that everybody is offered. */
export function quickReactions(frequencies: readonly EmojiFrequency[]): EmojiPick[] {
  const quick = frequencies.slice(0, QUICK_COUNT).map(({ emoji, url }) => ({ emoji, url }));
  const missing = POST_REACTIONS.filter(
    (emoji) => !quick.some((known) => known.emoji === emoji && !known.url),
  );
  return [...quick, ...missing.map((emoji) => ({ emoji, url: null }))].slice(0, QUICK_COUNT);
}

/** The quick reactions, the viewer's latest other one first, so that it can be taken back where it was given. */
export function withSelected(quick: readonly EmojiPick[], own: readonly EmojiPick[]): readonly EmojiPick[] {
  const other = own.filter(({ emoji }) => !quick.some((option) => option.emoji === emoji)).at(-1);
  return other ? [other, ...quick].slice(0, quick.length) : quick;
}
