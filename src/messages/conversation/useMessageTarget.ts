import { useState } from "react";
import { useStorePart } from "@/ui/store";
import { editOf, messageIn } from "../messageIn";
import type { Message } from "../records";
import type { AnsweredMessage } from "../viewRecords";
import { textToEdit } from "./textToEdit";

/** The message that the user answers or edits. */
export type MessageTarget = { kind: "reply"; message: AnsweredMessage } | { kind: "edit"; message: Message };

/** What the composer is turned to. An edit only interrupts an answer, which belongs to what is written. */
export function useMessageTarget(conversation: number, messages: readonly Message[]) {
  const [edited, setEdited] = useState<Message | null>(null);
  const writing = messageIn(conversation);
  const replyTo = useStorePart(writing.state, ({ content }) => content.replyTo);
  const answered = replyTo && asItIsNow(replyTo, messages);
  const reply: MessageTarget | null = answered && { kind: "reply", message: answered };
  return {
    target: edited ? ({ kind: "edit", message: edited } as const) : reply,
    setTarget: (target: MessageTarget | null) => {
      if (target?.kind === "edit") {
        beginEdit(target.message);
        return setEdited(target.message);
      }
      setEdited(null);
      if (target || !edited) writing.change({ replyTo: target && shownOf(target.message) });
    },
  };
}

/** Null when it was deleted. One that is older than all that have been read stands as it was. */
function asItIsNow(answered: AnsweredMessage, messages: readonly Message[]): AnsweredMessage | null {
  const isRead = messages.some(({ id }) => id <= answered.id);
  return isRead ? (messages.find(({ id }) => id === answered.id) ?? null) : answered;
}

function shownOf(message: AnsweredMessage): AnsweredMessage {
  const { id, isMine, author, importedAuthorName, bodyMarkdown, bodyHtml } = message;
  return { id, isMine, author, importedAuthorName, bodyMarkdown, bodyHtml };
}

/** A new text that was left unfinished, or couldn't be saved, stands there again. */
function beginEdit(message: Message): void {
  const edit = editOf(message.id);
  const { content, isSending } = edit.state.get();
  const start = textToEdit(message);
  if (!isSending && (edit.isEmpty || content.text === start.text)) edit.prefill(start);
}
