import { useEffect, useRef, useState } from "react";
import { setDraft } from "@/session/drafts";
import { isRecord } from "@/session/isRecord";
import { useLatest } from "@/ui/useLatest";
import { draftText, endDraft, openForms } from "./endDraft";
import { draftMemory } from "./useSettledDraft";

/** An object: given `onGone` alone, the React Compiler would skip a form whose `close` is declared further down. */
export interface FormDraftOptions {
  /** Closes or empties a form that was sent or given up in another tab: it would be sent again. */
  onGone?: () => void;
}

/**
 * What stands in a form of plain values, kept until it is sent or given up: a call or a closed app loses nothing. A key
 * of null keeps nothing.
 */
export function useFormDraft(key: string | null, { onGone }: FormDraftOptions = {}) {
  const [began] = useState(() => (key === null ? "" : draftText(key)));
  const [restored] = useState(() => valuesIn(began));
  /** What stands in the form, as far as it is worth keeping; null once it is done with. */
  const said = useRef<string | null>(began);
  const write = (json: string) => {
    if (key !== null) setDraft(key, json);
  };

  const hear = useLatest((ended: string, texts: readonly string[]) => {
    if (ended !== key || !onGone || !said.current) return;
    if ([began, ...texts].includes(said.current)) {
      said.current = null;
      onGone();
    } else if (draftText(key) === "") write(said.current);
  });
  useEffect(() => {
    openForms.add(hear);
    return () => void openForms.delete(hear);
  }, [hear]);

  return {
    /** What was left the last time, perhaps by an older version of the app. */
    restored,
    /** What of the form was sent and not answered. */
    unanswered: key === null ? undefined : draftMemory(key),
    /** Takes the values as JSON; an empty text leaves no draft. */
    keep: useLatest((json: string) => {
      // A field may still report a change while its screen goes.
      if (said.current === null) return;
      said.current = json;
      write(json);
    }),
    drop: useLatest(() => {
      const last = said.current;
      said.current = null;
      if (key !== null && last !== null) endDraft(key, began, last);
    }),
  };
}

/** What a draft holds; null where there is none. */
function valuesIn(draft: string): Record<string, unknown> | null {
  try {
    const values: unknown = JSON.parse(draft);
    return isRecord(values) ? values : null;
  } catch {
    return null;
  }
}
