import type { Poll, PollOption } from "@/posts/records";

/** What a poll shows and allows, given the answers that are being chosen (none: null). */
export function pollView(poll: Poll, draft: readonly string[] | null, pending: boolean) {
  const several = poll.type === "multiple";
  const closed = poll.status === "closed";
  const voted = poll.myVotes.length > 0;
  /** The server keeps the numbers to itself for now. */
  const withheld = poll.voterCount == null;
  const answered = closed || (voted && draft === null);
  const numbers = answered && !withheld;
  const selection = draft ?? poll.myVotes;
  const open = !closed && !pending && poll.can.vote;
  return {
    several,
    closed,
    withheld,
    numbers,
    selection,
    marked: numbers ? poll.myVotes : selection,
    locked: !open || (answered && withheld),
    /** Several answers are sent by a button, and one by its own press. */
    needsButton: several && !answered,
    canSend: open && selection.length >= (poll.min ?? 1),
    canChange: several && voted && open && draft === null,
    canRemove: voted && open,
  };
}

export type PollView = ReturnType<typeof pollView>;

/** The selection after a press on one option of several. Null when it already holds as many as it may. */
export function withOption(
  { max }: Pick<Poll, "max">,
  selection: readonly string[],
  digest: string,
): string[] | null {
  if (selection.includes(digest)) return selection.filter((chosen) => chosen !== digest);
  return max !== null && selection.length >= max ? null : [...selection, digest];
}

export function optionPercent({ voteCount }: PollOption, { voterCount }: Poll): number {
  return voterCount ? Math.round(((voteCount ?? 0) / voterCount) * 100) : 0;
}

interface FactTexts {
  resultOnCloseAt: (date: string) => string;
  resultOnClose: string;
  resultStaffOnly: string;
  resultOnVote: string;
  resultHidden: string;
  votes: (n: number) => string;
  chooseSeveral: string;
  votersVisible: string;
  updating: string;
  pollClosed: string;
  closes: (date: string) => string;
}

/** The line under the options. `closing` is the time at which the poll closes, as the reader's language writes it. */
export function pollFacts(
  poll: Poll,
  { withheld, several, closed }: PollView,
  pending: boolean,
  closing: string | null,
  t: FactTexts,
): string {
  const withheldUntilClose = withheld && poll.results === "on_close";
  const hidden = () => {
    if (withheldUntilClose) return closing === null ? t.resultOnClose : t.resultOnCloseAt(closing);
    if (poll.results === "staff_only") return t.resultStaffOnly;
    return poll.results === "on_vote" ? t.resultOnVote : t.resultHidden;
  };
  return [
    withheld ? hidden() : t.votes(poll.voterCount ?? 0),
    several && t.chooseSeveral,
    poll.votersVisible && t.votersVisible,
    pending && t.updating,
    closed && t.pollClosed,
    !closed && closing !== null && !withheldUntilClose && t.closes(closing),
  ]
    .filter(Boolean)
    .join(" · ");
}
