export const MIN_QUERY_LENGTH = 1;
const MAX_RECENT_SEARCHES = 8;

const lower = (term: string) => term.toLocaleLowerCase("da");

/** Puts a term first. The same one in other letters gives way, and so does the oldest. */
export function withTerm(terms: readonly string[], typed: string): readonly string[] {
  const term = typed.trim();
  if (term.length < MIN_QUERY_LENGTH) return terms;
  return [term, ...terms.filter((known) => lower(known) !== lower(term))].slice(0, MAX_RECENT_SEARCHES);
}

/** What a stored file holds, which may be damaged. */
export function readTerms(stored: unknown): string[] {
  if (!Array.isArray(stored)) return [];
  return stored.filter((term) => typeof term === "string").slice(0, MAX_RECENT_SEARCHES);
}
