import { attachmentDraft } from "@/compose/attachments/attachmentDraft";
import { mentionNames } from "@/compose/text/mentionNames";
import { fieldOf } from "@/compose/text/useRichField";
import { Writing } from "@/compose/writing/Writing";
import type { Post } from "@/posts/records";
import { POST, type PostWriting } from "./postIn";

/** The change of a post, filled with what it says now. */
export function editOf(post: Post): PostWriting {
  const start = {
    ...fieldOf(post.bodyMarkdown ?? "", mentionNames(post)),
    isAnonymous: post.isAnonymous,
  };
  return new Writing(POST, null, start, (post.attachments ?? []).map(attachmentDraft));
}
