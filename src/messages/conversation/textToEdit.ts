import { mentionNames } from "@/compose/text/mentionNames";
import { fromMarkdown, type MentionedText } from "@/compose/text/mentions";
import { messageText } from "@/messages/messageText";
import type { Message } from "@/messages/records";

/**
 * What the field holds when a message is opened for editing: its source, so that its links and bold words outlive the
 * edit, with names for those whom it mentions. An edit that ends with this very text has changed nothing.
 */
export function textToEdit(
  message: Pick<Message, "bodyMarkdown" | "bodyHtml" | "bodyBlocks">,
): MentionedText {
  return fromMarkdown(message.bodyMarkdown?.trim() || messageText(message), mentionNames(message));
}
