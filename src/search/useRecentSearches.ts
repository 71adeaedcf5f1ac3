import { useState } from "react";
import { readStored, RECENT_SEARCHES, writeStored } from "@/session/cache/fileStore";
import { FIXTURES } from "@/session/config";
import { useSelfId } from "@/session/useSelfId";
import { readTerms, withTerm } from "./recentSearches";

const SAMPLE = ["haven", "lastcykel"];

function storedFor(userId: number | null) {
  const terms = userId === null ? [] : readTerms(readStored(RECENT_SEARCHES + userId));
  return { userId, terms: FIXTURES ? SAMPLE : terms };
}

/** What the user has searched for lately, newest first. */
export function useRecentSearches() {
  const userId = useSelfId();
  const [recent, setRecent] = useState(() => storedFor(userId));
  if (recent.userId !== userId) setRecent(storedFor(userId));

  const change = (terms: readonly string[]) => {
    if (userId === null) return;
    setRecent({ userId, terms: [...terms] });
    writeStored(RECENT_SEARCHES + userId, terms);
  };
  return {
    terms: recent.terms,
    add: (term: string) => change(withTerm(recent.terms, term)),
    remove: (term: string) => change(recent.terms.filter((known) => known !== term)),
  };
}
