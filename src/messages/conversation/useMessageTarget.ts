import { useState } from "react";
import { useStorePart } from "@/ui/store";
import { messageIn } from "../messageIn";
import type { Message } from "../records";

/** The message that the user answers or edits. */
export interface MessageTarget {
  kind: "reply" | "edit";
  message: Message;
}

/** What the composer is turned to. An edit only interrupts an answer, which belongs to what is written. */
export function useMessageTarget(conversation: number, messages: readonly Message[]) {
  const [edited, setEdited] = useState<Message | null>(null);
  const writing = messageIn(conversation);
  const replyTo = useStorePart(writing.state, ({ content }) => content.replyTo);
  const answered = messages.find(({ id }) => id === replyTo);
  const reply: MessageTarget | null = answered ? { kind: "reply", message: answered } : null;
  return {
    target: edited ? ({ kind: "edit", message: edited } as const) : reply,
    setTarget: (target: MessageTarget | null) => {
      setEdited(target?.kind === "edit" ? target.message : null);
      if (target?.kind === "reply" || (!target && !edited)) {
        writing.change({ replyTo: target?.message.id ?? null });
      }
    },
  };
}
