import { useState } from "react";
import { getDraft, setDraft } from "@/session/drafts";

/** A text that is typed in a sheet. A touch beside the sheet closes it, and loses nothing of the text. */
export function useKeptText(key: string) {
  const [text, setText] = useState(() => getDraft(key)?.text ?? "");
  const change = (typed: string) => {
    setText(typed);
    setDraft(key, typed);
  };
  return { text, change, drop: () => setDraft(key, "") };
}
