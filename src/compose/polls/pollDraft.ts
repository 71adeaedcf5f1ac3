import type { PollInput, PollResults } from "@/compose/records";

/** A poll that is being written. */
export interface PollDraft {
  question: string;
  /** One for each row, as typed; empty rows too. */
  options: string[];
  multiple: boolean;
  /** Nobody sees who voted for what. */
  anonymous: boolean;
  results: PollResults;
  /** When voting ends, in milliseconds since 1970; null for never. */
  closeAt: number | null;
}

type PollIssue = "closeAtRequired" | "closeAtPast";

export const MIN_OPTIONS = 2;
export const MAX_OPTIONS = 20;
/** In the order in which they are offered. */
export const RESULTS: readonly PollResults[] = ["always", "on_vote", "on_close", "staff_only"];

const DAY_MS = 24 * 60 * 60 * 1000;

export function emptyPoll(): PollDraft {
  return {
    question: "",
    options: ["", ""],
    multiple: false,
    anonymous: false,
    results: "always",
    closeAt: null,
  };
}

export function filledOptions({ options }: PollDraft): string[] {
  return options.map((option) => option.trim()).filter(Boolean);
}

export function hasDuplicates(draft: PollDraft): boolean {
  const filled = filledOptions(draft);
  return new Set(filled).size < filled.length;
}

export function hasContent({ question, options }: PollDraft): boolean {
  return [question, ...options].some((text) => text.trim() !== "");
}

/** What is wrong with the advanced settings. */
export function advancedIssue(results: PollResults, closeAt: number | null, now: number): PollIssue | null {
  if (closeAt === null) return results === "on_close" ? "closeAtRequired" : null;
  return closeAt <= now ? "closeAtPast" : null;
}

export function canAdd(draft: PollDraft, now: number): boolean {
  return (
    draft.question.trim() !== "" &&
    filledOptions(draft).length >= MIN_OPTIONS &&
    !hasDuplicates(draft) &&
    advancedIssue(draft.results, draft.closeAt, now) === null
  );
}

export function pollToInput(draft: PollDraft): PollInput {
  const { question, multiple, anonymous, results, closeAt } = draft;
  return {
    name: question.trim(),
    type: multiple ? "multiple" : "regular",
    votersVisible: !anonymous,
    results,
    closeAt: closeAt === null ? null : new Date(closeAt).toISOString(),
    options: filledOptions(draft),
  };
}

/** The moment at which the phone's own clock shows that hour and minute, so many days after today. */
export function closeAtOf(today: Date, dayOffset: number, hour: number, minute: number): number {
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + dayOffset, hour, minute).getTime();
}

/** How many days after today a poll closes. */
export function dayOffsetOf(today: Date, closeAt: number): number {
  const midnight = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime();
  // A day in which the clocks change is an hour shorter or longer.
  return Math.round((midnight(new Date(closeAt)) - midnight(today)) / DAY_MS);
}
