import { ApiError } from "@/session/api/ApiError";
import { leavesOpen } from "@/session/api/mayHaveArrived";

// What the server may have of a record by now: as it was read or saved last, and whatever was sent since.

/** What was there before a save is there no more. */
export function afterSave<State>(known: readonly State[], saved: State): readonly State[] {
  return known.slice(Math.max(0, known.indexOf(saved)));
}

/** Only what was refused isn't there. */
export function afterFailure<State>(
  known: readonly State[],
  sent: State,
  problem: unknown,
): readonly State[] {
  const isRefused = problem instanceof ApiError && !leavesOpen(problem);
  return isRefused ? known.filter((one) => one !== sent) : known;
}
