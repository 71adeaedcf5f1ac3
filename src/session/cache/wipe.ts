import { forgetWebSession } from "@/platform/webCookies";
import {
  deleteStored,
  deleteStoredBeginning,
  DM_MESSAGES,
  DRAFTS,
  ME,
  MITID_FLOW,
  QUERY_CACHE,
  RECENT_SEARCHES,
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
 * Leaves nothing of the user in memory, on disk or in the server's pages, except a few choices that are theirs
 * again at their next sign-in.
 */
export function forgetEverything(): void {
  forgetWebSession();
  // Ends running loads as well: an answer that is still on its way is never stored.
  queryClient.clear();
  for (const reset of Array.from(resets)) reset();
  // After the resets, so that nothing that one of them writes is left.
  for (const key of [QUERY_CACHE, DRAFTS, MITID_FLOW, ME]) deleteStored(key);
  deleteStoredBeginning(RECENT_SEARCHES, DM_MESSAGES, UNSENT_VIDEOS);
}
