import { forgetPicked } from "@/platform/files/pickedFiles";
import { forgetShared } from "@/platform/files/shareFile";
import { forgetWebSession } from "@/platform/pages/webCookies";
import { isRecord } from "@/session/isRecord";
import {
  ASKED_DELETION,
  BROKEN_STARTS,
  CHOSEN_PICTURES,
  deleteStored,
  deleteStoredBeginning,
  DM_MESSAGES,
  DRAFTS,
  ME,
  MITID_FLOW,
  QUERY_CACHE,
  readStored,
  RECENT_SEARCHES,
  UNANSWERED_SENDS,
  UNSENT_MESSAGES,
  UNSENT_VIDEOS,
} from "./fileStore";
import { queryClient } from "./queryClient";

const resets = new Set<() => void>();

/**
 * Registers what a part of the app does to forget its user: drop what it remembers, cancel what it has planned.
 * Returns the way to take the registration back.
 */
export function onWipe(reset: () => void): () => void {
  resets.add(reset);
  return () => resets.delete(reset);
}

/**
 * Does something that is for its user alone: their session's end aborts it. Whatever it comes to then is nobody's
 * business any more, also its failure.
 */
export async function whileSignedIn(work: (signal: AbortSignal) => Promise<unknown>): Promise<void> {
  const session = new AbortController();
  const unregister = onWipe(() => session.abort());
  try {
    await work(session.signal);
  } catch (failure) {
    if (!session.signal.aborted) throw failure;
  } finally {
    unregister();
  }
}

/** What somebody has written and not sent. Each file names its author as `userId`, and is shown to nobody else. */
const WRITINGS = [DRAFTS, UNSENT_MESSAGES, UNANSWERED_SENDS, CHOSEN_PICTURES];

/**
 * Leaves nothing of the user in memory, on disk or in the server's pages, except a few choices that are theirs
 * again at their next sign-in.
 */
export function forgetEverything(): void {
  forgetRecords();
  for (const key of WRITINGS) deleteStored(key);
  forgetPicked();
}

/** The same for a user who didn't choose to leave: what they have written waits for their return. */
export function forgetRecords(): void {
  forgetWebSession();
  forgetShared();
  // Ends running loads as well: an answer that is still on its way is never stored.
  queryClient.clear();
  for (const reset of Array.from(resets)) reset();
  // After the resets, so that nothing that one of them writes is left.
  for (const key of [QUERY_CACHE, BROKEN_STARTS, MITID_FLOW, ASKED_DELETION, ME]) deleteStored(key);
  deleteStoredBeginning(RECENT_SEARCHES, DM_MESSAGES, UNSENT_VIDEOS);
}

export function forgetWritingsOfOthers(userId: number): void {
  for (const key of WRITINGS) {
    const file = readStored(key);
    if (isRecord(file) && file.userId === userId) continue;
    deleteStored(key);
    // With a draft go its pictures.
    if ([DRAFTS, CHOSEN_PICTURES].includes(key) && file !== null) forgetPicked();
  }
}
