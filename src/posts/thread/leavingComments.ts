import { createStore, useStorePart } from "@/ui/store";
import { EMPTY_ID_SET, type IdSet } from "./threadGaps";

const leaving = createStore<IdSet>(EMPTY_ID_SET);

/** The comment is being deleted, and the server hasn't answered yet. */
export function useIsLeaving(id: number): boolean {
  return useStorePart(leaving, (ids) => ids.has(id));
}

/** Runs a deletion once, however often it is asked for meanwhile. */
export async function whileLeaving(id: number, remove: () => Promise<void>): Promise<void> {
  if (leaving.get().has(id)) return;
  leaving.set(new Set([...leaving.get(), id]));
  try {
    await remove();
  } finally {
    leaving.set(new Set([...leaving.get()].filter((other) => other !== id)));
  }
}
