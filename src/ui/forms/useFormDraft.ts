import { useRef, useState } from "react";
import { getDraft, setDraft } from "@/session/drafts";
import { isRecord } from "@/session/isRecord";
import { useLatest } from "@/ui/useLatest";
import { draftMemory } from "./useSettledDraft";

/**
 * What stands in a form of plain values, kept until it is sent or given up: a call or a closed app loses nothing. A key
 * of null keeps nothing.
 */
export function useFormDraft(key: string | null) {
  const [restored] = useState(() => (key === null ? null : read(key)));
  const dropped = useRef(false);
  const write = (json: string) => {
    if (key !== null) setDraft(key, json, []);
  };
  return {
    /** What was left the last time, perhaps by an older version of the app. */
    restored,
    /** What of the form was sent and not answered. */
    unanswered: key === null ? undefined : draftMemory(key),
    /** Takes the values as JSON; an empty text leaves no draft. */
    keep: useLatest((json: string) => {
      // A field may still report a change while its screen goes.
      if (!dropped.current) write(json);
    }),
    drop: useLatest(() => {
      dropped.current = true;
      write("");
    }),
  };
}

function read(key: string): Record<string, unknown> | null {
  try {
    const values: unknown = JSON.parse(getDraft(key)?.text ?? "null");
    return isRecord(values) ? values : null;
  } catch {
    return null;
  }
}
