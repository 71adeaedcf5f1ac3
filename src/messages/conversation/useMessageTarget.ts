import { useState } from "react";
import { useStorePart } from "@/ui/store";
import { editOf, messageIn, type MessageEdit } from "../messageIn";
import type { Message } from "../records";
import type { AnsweredMessage } from "../viewRecords";

/** The message that the user answers or edits. */
export type MessageTarget = { kind: "reply"; message: AnsweredMessage } | { kind: "edit"; message: Message };

/** What the composer is turned to: an edit comes with its new text. */
export type ComposerTarget =
  Extract<MessageTarget, { kind: "reply" }> | { kind: "edit"; message: Message; edit: MessageEdit };

/** What the composer is turned to. An edit only interrupts an answer, which belongs to what is written. */
export function useMessageTarget(conversation: number, messages: readonly Message[]) {
  const [edited, setEdited] = useState<Extract<ComposerTarget, { kind: "edit" }> | null>(null);
  const writing = messageIn(conversation);
  const replyTo = useStorePart(writing.state, ({ field }) => field.content.replyTo);
  const answered = replyTo && asItIsNow(replyTo, messages);
  const reply: ComposerTarget | null = answered && { kind: "reply", message: answered };
  return {
    target: edited ?? reply,
    setTarget: (target: MessageTarget | null) => {
      if (target?.kind === "edit") {
        return setEdited({ ...target, edit: editOf(target.message) });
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
