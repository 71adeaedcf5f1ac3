import { messageText } from "@/messages/messageText";
import type { Comment } from "@/posts/records";
import { plainText } from "@/richText/plainText";

/** A comment as plain text: to copy it, and where it isn't drawn with its formatting. */
export function commentText({ bodyBlocks, bodyHtml }: Pick<Comment, "bodyBlocks" | "bodyHtml">): string {
  return Array.isArray(bodyBlocks) ? plainText(bodyBlocks) : messageText({ bodyHtml, bodyMarkdown: null });
}
