import { getDraft, setDraft } from "@/session/drafts";

/** Hears that a form is done with, and what its draft said as that form was opened and at last. */
type Listener = (key: string, said: readonly string[]) => void;

/** The forms on all screens, also in other tabs. */
export const openForms = new Set<Listener>();

export function draftText(key: string): string {
  return getDraft(key)?.text ?? "";
}

/** For a form that was sent or given up. What somebody has written in another tab since is something else, and stays. */
export function endDraft(key: string, ...said: string[]): void {
  if (said.includes(draftText(key))) setDraft(key, "");
  for (const hear of Array.from(openForms)) hear(key, said);
}
