/*
 * Defines both directions of an edit: fill makes the starting content and files from a post, and
 * say makes the text and attachments to save.
 */
import { attachmentDraft } from "@/compose/attachments/attachmentDraft";
import { mentionNames } from "@/compose/text/mentionNames";
import { fieldOf } from "@/compose/text/useRichField";
import type { Edit } from "@/compose/writing/Edit";
import { editsOf } from "@/compose/writing/editsOf";
import type { Post } from "@/posts/records";
import type { PostText } from "@/posts/saveText";
import { postMarkdown } from "./newPost";
import { POST, type PostParts } from "./postIn";

export type PostEdit = Edit<PostParts, PostText>;

/** The change of a post. */
export const { begin: editOf } = editsOf<Post, PostParts, PostText>({
  // The order of the spreads matters: POST.empty supplies the defaults, and the field and the
  // post's anonymity replace them.
  fill: (post) => ({
    content: {
      ...POST.empty,
      ...fieldOf(post.bodyMarkdown ?? "", mentionNames(post)),
      isAnonymous: post.isAnonymous,
    },
    files: (post.attachments ?? []).map(attachmentDraft),
  }),
  // A file without an uploadId is left out; the others keep their order.
  say: ({ content, files }) => ({
    bodyMarkdown: postMarkdown(content, content.isAnonymous),
    attachments: files.flatMap(({ uploadId }) => (uploadId === null ? [] : { uploadId })),
  }),
});
