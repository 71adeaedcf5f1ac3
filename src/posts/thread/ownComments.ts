import { onWipe } from "@/session/cache/wipe";
import { createStore, useStore } from "@/ui/store";
import { EMPTY_ID_SET, type IdSet } from "./threadGaps";

const own = createStore<IdSet>(EMPTY_ID_SET);
onWipe(() => own.set(EMPTY_ID_SET));

/** The comments that the user has written since the app started. A thread never folds them. */
export function useOwnComments(): IdSet {
  return useStore(own);
}

export const ownCommentIds = own.get;

export function markOwnComment(id: number): void {
  if (!own.get().has(id)) own.set(new Set([...own.get(), id]));
}
