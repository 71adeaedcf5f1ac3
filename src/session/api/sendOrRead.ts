import { currentOwner } from "@/session/cache/ownedFiles";
import { ApiError } from "./ApiError";
import { mayHaveArrived } from "./mayHaveArrived";
import { NoLongerWanted } from "./NoLongerWanted";

/** Nobody can tell whether a change has been made: neither has its answer come, nor can what it changes be read again. */
export class OutcomeUnknown extends ApiError {
  constructor() {
    super(0, "outcomeUnknown");
  }
}

/**
 * Sends a change. Its answer may get lost, or somebody else be faster: it has failed only when what it changes, read again,
 * isn't as `holds` wants it.
 */
export async function sendOrRead<Answer, Now>(
  send: () => Promise<Answer>,
  read: () => Promise<Now>,
  holds: (now: Now) => boolean,
): Promise<Answer | Now> {
  const user = currentOwner();
  try {
    return await send();
  } catch (failure) {
    // What is read may not know of a newer decision yet.
    if (failure instanceof NoLongerWanted || currentOwner() !== user) throw failure;
    const now = await read().catch(() => {
      throw mayHaveArrived(failure) ? new OutcomeUnknown() : failure;
    });
    if (!holds(now)) throw failure;
    return now;
  }
}
