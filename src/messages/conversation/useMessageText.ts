import { useState } from "react";
import { getDraft, setDraft } from "@/session/drafts";
import type { Message } from "../records";
import { textToEdit } from "./textToEdit";

/** The text of a message: the draft of a new one, which outlives the screen, or that of the message being edited. */
export function useMessageText(draftKey: string, editing: Message | null = null) {
  // By its id: polls bring new copies of an edited message, which mustn't undo what the user has typed since.
  const source = editing?.id ?? draftKey;
  const startingText = () => (editing ? textToEdit(editing) : (getDraft(draftKey)?.text ?? ""));
  const [own, setOwn] = useState(() => ({ source, text: startingText() }));
  if (own.source !== source) setOwn({ source, text: startingText() });

  const change = (text: string) => {
    setOwn({ source, text });
    if (!editing) setDraft(draftKey, text, []);
  };
  return { text: own.text, change };
}
