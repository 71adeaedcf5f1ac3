import { useState } from "react";
import { Writing } from "@/compose/writing/Writing";
import { onWipe } from "@/session/cache/wipe";
import { useStorePart } from "@/ui/store";
import { MESSAGE, messageIn, type MessageWriting } from "../messageIn";
import type { Message } from "../records";
import { textToEdit } from "./textToEdit";

/** The message that the user answers or edits. */
export interface MessageTarget {
  kind: "reply" | "edit";
  message: Message;
}

/** The new texts of messages, by the message. Whoever turns to another one finds theirs again. */
const edits = new Map<number, MessageWriting>();
onWipe(() => edits.clear());

/** What the composer is turned to. An edit only interrupts an answer, which belongs to what is written. */
export function useMessageTarget(conversation: number, messages: readonly Message[]) {
  const [edited, setEdited] = useState<{ message: Message; edit: MessageWriting } | null>(null);
  const writing = messageIn(conversation);
  const replyTo = useStorePart(writing.state, ({ content }) => content.replyTo);
  const answered = messages.find(({ id }) => id === replyTo);
  const reply: MessageTarget | null = answered ? { kind: "reply", message: answered } : null;
  return {
    target: edited ? ({ kind: "edit", message: edited.message } as const) : reply,
    /** The new text of the message that is edited. */
    edit: edited?.edit ?? null,
    setTarget: (target: MessageTarget | null) => {
      if (target?.kind === "edit") return setEdited(begin(target.message));
      setEdited(null);
      if (!target && edited) edits.delete(edited.message.id);
      else writing.change({ replyTo: target?.message.id ?? null });
    },
  };
}

function begin(message: Message) {
  const edit = edits.get(message.id) ?? new Writing(MESSAGE, null, { text: textToEdit(message) });
  edits.set(message.id, edit);
  return { message, edit };
}
