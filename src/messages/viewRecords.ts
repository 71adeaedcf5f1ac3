import type { DraftAttachment } from "@/compose/attachments/draftAttachment";
import type { Instant } from "@/session/records";
import type { Message } from "./records";

/** What is shown of a message while an answer to it is written and sent. */
export type AnsweredMessage = Pick<
  Message,
  "id" | "isMine" | "author" | "importedAuthorName" | "bodyMarkdown" | "bodyHtml"
>;

/** A message on its way to the server, shown before the server has it. */
export interface PendingMessage {
  tempId: string;
  body: string;
  replyTo: AnsweredMessage | null;
  files: readonly DraftAttachment[];
  /** The time of the latest attempt. */
  createdAt: Instant;
  failed: boolean;
  /** The time of the first attempt. */
  firstSentAt: Instant;
  /** The newest message that was known when it was first sent; its own comes later. */
  after: number;
  /** The server has refused it, and can't have it. */
  refused?: boolean;
  /** The server has it under this id, and only the conversation on screen hasn't read it yet. */
  storedId?: number;
  /**
   * Others with the same words that seem to have arrived, and the ids by which they are known. Should one of these turn
   * out to be this message's own, the other hasn't arrived.
   */
  alike?: readonly { id: number; message: PendingMessage }[];
}

/** One row of a conversation on the screen. */
export type ChatRow =
  /** When the message below was written. */
  | { kind: "time"; key: string; at: Instant }
  | { kind: "unread"; key: string }
  | { kind: "system"; key: string; text: string }
  | {
      kind: "message";
      key: string;
      message: Message;
      /** Its place in a run of messages by the same person. */
      pos: RunPosition;
      showName: boolean;
      showAvatar: boolean;
    }
  | { kind: "pending"; key: string; pending: PendingMessage };

export type RunPosition = "single" | "first" | "middle" | "last";
