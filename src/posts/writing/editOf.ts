import { attachmentDraft } from "@/compose/attachments/attachmentDraft";
import { blockMentions } from "@/compose/text/blockMentions";
import { mentionLabels } from "@/compose/text/mentions";
import { fieldOf } from "@/compose/text/useRichField";
import { Writing } from "@/compose/writing/Writing";
import type { Post } from "@/posts/records";
import { POST, type PostWriting } from "./postIn";

/** The change of a post, filled with what it says now. */
export function editOf({ bodyMarkdown, bodyHtml, bodyBlocks, isAnonymous, attachments }: Post): PostWriting {
  const names = new Map([...mentionLabels(bodyHtml), ...blockMentions(bodyBlocks)]);
  const start = { ...fieldOf(bodyMarkdown ?? "", names), isAnonymous };
  return new Writing(POST, null, start, (attachments ?? []).map(attachmentDraft));
}
