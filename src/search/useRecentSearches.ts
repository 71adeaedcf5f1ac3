import { readStored, RECENT_SEARCHES, writeStored } from "@/session/cache/fileStore";
import { oncePerUser } from "@/session/cache/oncePerUser";
import { FIXTURES } from "@/session/config";
import { useSelfId } from "@/session/useSelfId";
import { createStore, useStore } from "@/ui/store";
import { readTerms, withTerm } from "./recentSearches";

const SAMPLE = ["haven", "lastcykel"];

/** Shared by all search screens: one that stands below another would put back what it knew before. */
const storeOf = oncePerUser(
  (userId: number | null) => {
    const terms = userId === null ? [] : readTerms(readStored(RECENT_SEARCHES + userId));
    return createStore<readonly string[]>(FIXTURES ? SAMPLE : terms);
  },
  (userId) => userId,
);

/** What the user has searched for lately, newest first. */
export function useRecentSearches() {
  const userId = useSelfId();
  const recent = storeOf(userId);

  const change = (terms: readonly string[]) => {
    if (userId === null) return;
    recent.set(terms);
    writeStored(RECENT_SEARCHES + userId, terms);
  };
  return {
    terms: useStore(recent),
    add: (term: string) => change(withTerm(recent.get(), term)),
    remove: (term: string) => change(recent.get().filter((known) => known !== term)),
  };
}
