import { messageText } from "@/messages/messageText";
import type { Message } from "@/messages/records";

/**
 * What the field holds when a message is opened for editing: its source, so that its links and bold words outlive the
 * edit. An edit that ends with this very text has changed nothing.
 */
export function textToEdit(message: Pick<Message, "bodyMarkdown" | "bodyHtml">): string {
  return message.bodyMarkdown?.trim() || messageText(message);
}
