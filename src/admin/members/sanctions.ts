/** What a moderator can impose on a member, by the words of the paths: suspend, expel, ban for good. */
export const SANCTIONS = ["suspender", "bortvis", "udeluk"] as const;
export type Sanction = (typeof SANCTIONS)[number];

export function isSanction(word: string): word is Sanction {
  return SANCTIONS.some((sanction) => sanction === word);
}

const MOST_DAYS = 365;

/** The length of a suspension as it was typed; null when it isn't a whole number from 1 to 365. */
export function banDays(text: string): number | null {
  const digits = /^\s*([0-9]+)\s*$/.exec(text)?.[1];
  const days = Number(digits);
  return days >= 1 && days <= MOST_DAYS ? days : null;
}
