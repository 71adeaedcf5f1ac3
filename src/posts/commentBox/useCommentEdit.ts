import { useQuery } from "@tanstack/react-query";
import { attachmentDraft } from "@/compose/attachments/attachmentDraft";
import { mentionNames } from "@/compose/text/mentionNames";
import { fromMarkdown } from "@/compose/text/mentions";
import type { Edit } from "@/compose/writing/Edit";
import { editsOf } from "@/compose/writing/editsOf";
import type { Comment } from "@/posts/records";
import type { PostText } from "@/posts/saveText";
import { throwIfAborted } from "@/session/api/uploads/abort";
import { commentText } from "@/posts/thread/commentText";
import { COMMENT, type CommentParts } from "./commentOn";
import { commentMarkdown } from "./commentBody";

export type CommentEdit = Edit<CommentParts, PostText>;

/** The change of a comment, which was read with its source. */
export const commentEdits = editsOf<Comment, CommentParts, PostText>({
  fill: (comment) => ({
    content: {
      ...COMMENT.empty,
      ...fromMarkdown(comment.bodyMarkdown ?? "", mentionNames(comment)),
      dismissed: comment.dismissedLinkPreviewUrl ?? null,
    },
    files: (comment.attachments ?? []).map(attachmentDraft),
  }),
  say: ({ content, files }) => ({
    bodyMarkdown: commentMarkdown(content),
    attachments: files.flatMap(({ uploadId }) => (uploadId === null ? [] : { uploadId })),
    dismissed: content.dismissed,
  }),
});

/** Begins to edit a comment, or goes on with it. The edit is null until the comment's own text is there. */
export function useCommentEdit(comment: Comment | null, read: (id: number) => Promise<Comment>) {
  const id = comment?.id ?? 0;
  // The edit itself, and not what it was begun with: that changes with every copy of the comment.
  const { data, error, isLoading } = useQuery({
    queryKey: ["compose", "comment", id],
    queryFn: async ({ signal }) => {
      const source = await read(id);
      // Who has turned away may have saved it since.
      throwIfAborted(signal);
      // Saved without its text, the comment would lose it.
      if (comment && !source.bodyMarkdown && commentText(comment) !== "") throw new Error("no text");
      return commentEdits.begin(source);
    },
    // A read that crosses a save would bring back what that has changed.
    initialData: () => commentEdits.begun(id) ?? undefined,
    enabled: comment !== null,
    gcTime: 0,
    staleTime: Infinity,
    retry: false,
  });
  if (!comment) return { edit: null, error: null, isLoading: false };
  return { edit: data ?? null, error: data ? null : error, isLoading };
}
