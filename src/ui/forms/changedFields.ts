import { sameValue } from "./sameValue";

/** The fields of `after` that say something else than before. */
export function changedFields<Values extends object>(before: Values, after: Values): Partial<Values> {
  const changed: Partial<Values> = { ...after };
  for (const field in changed) {
    if (sameValue(before[field], after[field])) delete changed[field];
  }
  return changed;
}
