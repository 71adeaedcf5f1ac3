import { useEffect, useEffectEvent, useState } from "react";
import type { Message } from "@/messages/records";
import { getDraft, setDraft } from "@/session/drafts";
import { textToEdit } from "./textToEdit";

interface ComposerTextOptions {
  /** A host that keeps the text itself gives these two. */
  text?: string;
  onChangeText?: (text: string) => void;
  draftKey?: string;
  editing?: Message | null;
  onEditStart: () => void;
}

/** The text of the field: the host's, or the composer's own with its draft, which an edit leaves as it is. */
export function useComposerText(options: ComposerTextOptions) {
  const { draftKey, editing, onChangeText, onEditStart } = options;
  // By its id: polls bring new copies of an edited message, which mustn't undo what the user has typed since.
  const editedId = editing?.id;
  const source = editedId ?? draftKey;
  const startingText = () => (editing ? textToEdit(editing) : storedText(draftKey));
  const [own, setOwn] = useState(() => ({ source, text: startingText() }));
  if (own.source !== source) setOwn({ source, text: startingText() });

  const startEdit = useEffectEvent(() => {
    if (!editing) return;
    onChangeText?.(textToEdit(editing));
    onEditStart();
  });
  useEffect(() => {
    if (editedId !== undefined) startEdit();
  }, [editedId]);

  const changeOwn = (text: string) => {
    setOwn({ source, text });
    if (draftKey !== undefined && !editing) setDraft(draftKey, text, []);
  };
  return { text: options.text ?? own.text, change: onChangeText ?? changeOwn };
}

function storedText(draftKey: string | undefined): string {
  return draftKey === undefined ? "" : (getDraft(draftKey)?.text ?? "");
}
