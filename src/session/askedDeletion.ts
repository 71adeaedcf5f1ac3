import { succeeded } from "./api/answers";
import { answeredWith, ApiError } from "./api/ApiError";
import { isGone } from "./api/isGone";
import { mayHaveArrived } from "./api/mayHaveArrived";
import type { TransportResponse } from "./api/records";
import { ASKED_DELETION, deleteStored, readStored, writeStored } from "./cache/fileStore";

/** For so long the server may still be at it, and answer as if the account stayed. */
const DONE_AFTER_MS = 60_000;

/**
 * The server was asked to delete the account. No answer may come although it does, so this is remembered, also by later
 * starts, until the session ends or the account has outlived it: a refused token then means that the account is gone.
 */
export function rememberDeletion(): void {
  writeStored(ASKED_DELETION, Date.now());
}

/** Asks once, and raises what stood in the way. */
export async function askForDeletion(ask: () => Promise<TransportResponse>): Promise<void> {
  const askedBefore = deletionWasAsked();
  rememberDeletion();
  const answer = await ask();
  if (succeeded(answer)) return;
  const failure = new ApiError(answer.status, answer.body);
  // The session may have been ended in any way, unless an earlier request can have taken the account with it.
  if (isGone(failure) || (askedBefore && answeredWith(failure, 401))) return;
  if (mayHaveArrived(failure)) rememberDeletion();
  else deleteStored(ASKED_DELETION);
  throw failure;
}

export function deletionWasAsked(): boolean {
  return readStored(ASKED_DELETION) !== null;
}

/** The server has answered with the account when it was asked for it at this time. */
export function accountWasThere(at: number): void {
  const asked = readStored(ASKED_DELETION);
  // Either way: the phone's clock may have been set back.
  if (typeof asked === "number" && Math.abs(at - asked) > DONE_AFTER_MS) deleteStored(ASKED_DELETION);
}
