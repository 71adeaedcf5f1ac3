import { onWipe } from "@/session/cache/wipe";

/** The choices that the account doesn't know yet, each until it does. */
const choices = new Set<Promise<unknown>>();
// The next account is asked how it wants the app to look.
onWipe(() => choices.clear());

/** Whether the account doesn't know the user's newest choices yet: what it says of the look is then older than they are. */
export function accountIsBehind(): boolean {
  return choices.size > 0;
}

export function accountBehindUntil(known: Promise<unknown>): void {
  choices.add(known);
  const end = () => choices.delete(known);
  known.then(end, end);
}
