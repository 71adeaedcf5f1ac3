import type { Instant } from "@/session/records";
import type { Message } from "./records";

/** A message on its way to the server, shown before the server has it. */
export interface PendingMessage {
  tempId: string;
  body: string;
  replyTo: Message | null;
  uploadIds: number[];
  /** The pictures among the uploads, as local files. */
  previews: string[];
  /** The time of the latest attempt. */
  createdAt: Instant;
  failed: boolean;
  /** The newest message when it was first sent; null when the conversation wasn't up to date then. */
  after: number | null;
}

/** One row of a conversation on the screen. */
export type ChatRow =
  | { kind: "time"; key: string; label: string }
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
