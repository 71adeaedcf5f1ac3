import { type Mention, mentionRuns } from "@/compose/text/mentions";
import type { Change } from "@/compose/writing/Edit";
import type { RichInline } from "@/richText/records";
import type { Attachment } from "@/media/records";
import { patchPostEverywhere } from "@/posts/cachedPosts";
import type { Comment, CommentPermissions, NewComment } from "@/posts/records";
import { myGroupsKey } from "@/groups/keys";
import { findSent } from "@/posts/findSent";
import { type PostText, saveText } from "@/posts/saveText";
import { isDeleted, sendOrReadPost } from "@/posts/sendOrReadPost";
import { ApiError } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { findListed } from "@/session/api/findListed";
import { hasArrived, type Making, type SendMemory, sendOnce } from "@/session/api/sendOnce";
import { commentsKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Person } from "@/session/records";
import { countAbove, countOnPost } from "./commentCounts";
import { dropLocalComment, rememberLocalComment } from "./localComments";
import { whileLeaving } from "./leavingComments";
import { markOwnComment } from "./ownComments";
import { placeInThread } from "./placeInThread";
import { showDeletedComment } from "./showDeletedComment";

export interface CommentInput {
  /** What is sent. */
  bodyMarkdown: string;
  /** The same as the user typed it, to be shown until the server's own comment is there. */
  displayText: string;
  mentions: readonly Mention[];
  uploadIds: readonly number[];
  /** The files as they are shown meanwhile. */
  attachments: Attachment[];
  isAnonymous: boolean;
  dismissedLinkPreviewUrl: string | null;
  /** The post's id, or the id of the comment that this one answers. */
  postedTo: number;
}

type SentComment = NewComment & Pick<CommentInput, "postedTo">;
type ThreadApi = Pick<Api, "createComment" | "comments" | "updatePost" | "deletePost" | "post">;
export type ThreadWrites = ReturnType<typeof createThreadWrites>;

/** The writes to the comments of one post. A failed one leaves nothing in the cache, and goes to the caller. */
export function createThreadWrites(api: ThreadApi, postId: number, me: Person | null) {
  const key = commentsKey(postId);
  const cached = () => queryClient.getQueryData<Comment[]>(key);
  /** A thread that isn't loaded stays so: one with a single comment would pass for the whole. */
  const write = (change: (thread: Comment[]) => Comment[]) =>
    queryClient.setQueryData<Comment[]>(key, (thread) => thread && change(thread));

  const seekAmong = (comments: readonly Comment[], { postedTo, ...comment }: SentComment, since: number) => {
    const there = comments.filter(({ parentId }) => (parentId ?? postId) === postedTo);
    return findSent(api, there, comment, since);
  };
  const making: Making<SentComment, Comment> = {
    send: async ({ postedTo, ...comment }, idempotencyKey) =>
      (await api.createComment(postedTo, comment, idempotencyKey)).data,
    find: ({ id }) => source(id),
    seek: (sent, since) =>
      findListed(
        (cursor) => api.comments(postId, { cursor }),
        (comments) => seekAmong(comments, sent, since),
      ),
  };

  /** The comment with the source of its text, to be edited. */
  async function source(commentId: number): Promise<Comment> {
    const { data } = await api.post<Comment>(commentId);
    if (!data) throw new ApiError(200, data);
    return data;
  }

  return {
    /** Shows the comment at once, and gives the server's id of it. */
    async create(input: CommentInput, memory: SendMemory): Promise<number> {
      const { postedTo } = input;
      const local = localComment(input, me, Date.now());
      rememberLocalComment(postId, local.id);
      markOwnComment(local.id);
      write((thread) => placeInThread(thread, local, postedTo, postId));

      let created: Comment;
      try {
        created = await sendOnce(sentComment(input), making, memory);
      } catch (error) {
        dropLocalComment(postId, local.id);
        write((thread) => thread.filter(({ id }) => id !== local.id));
        // One that was sent before may be there, and its writer wants to see it.
        void queryClient.invalidateQueries({ queryKey: key });
        throw error;
      }
      dropLocalComment(postId, local.id);
      markOwnComment(created.id);
      const thread = cached();
      // A poll may have been quicker than this answer: then it has brought the comment, and the counts with it.
      if (!thread?.some(({ id }) => id === created.id)) {
        rememberLocalComment(postId, created.id);
        countOnPost(postId, created, 1);
        countAbove(thread ?? [], postedTo, 1);
      }
      write((comments) => {
        const others = comments.filter(({ id }) => id !== local.id);
        return placeInThread(others, created, postedTo, postId);
      });
      // Each change puts off the next poll: whoever writes a lot would hear nothing from others.
      void queryClient.invalidateQueries({ queryKey: key });
      void queryClient.invalidateQueries({ queryKey: myGroupsKey });
      return created.id;
    },

    /** Whether a comment that stayed without an answer is in the thread as it was read last. */
    hasArrived: (input: CommentInput, memory: SendMemory) =>
      hasArrived(sentComment(input), { seek: (...sent) => seekAmong(cached() ?? [], ...sent) }, memory),

    async edit(commentId: number, change: Change<PostText>): Promise<void> {
      const saved = await saveText<Comment>(api, commentId, change);
      if (!saved) return;
      patchPostEverywhere<Comment>(commentId, {
        bodyHtml: saved.bodyHtml,
        bodyBlocks: saved.bodyBlocks,
        editedAt: saved.editedAt,
        attachments: saved.attachments,
        dismissedLinkPreviewUrl: saved.dismissedLinkPreviewUrl,
      });
    },

    remove: (comment: Comment): Promise<void> =>
      whileLeaving(comment.id, async () => {
        await sendOrReadPost<unknown, Comment>(
          api,
          comment.id,
          () => api.deletePost(comment.id, null),
          isDeleted,
        );
        dropLocalComment(postId, comment.id);
        showDeletedComment(postId, comment);
      }),

    source,
  };
}

function sentComment(input: CommentInput): SentComment {
  const { postedTo, bodyMarkdown, uploadIds, isAnonymous, dismissedLinkPreviewUrl } = input;
  return {
    postedTo,
    bodyMarkdown,
    attachments: uploadIds.map((uploadId) => ({ uploadId })),
    ...(isAnonymous && { isAnonymous }),
    ...(dismissedLinkPreviewUrl && { dismissedLinkPreviewUrl }),
  };
}

const NOTHING_YET: CommentPermissions = {
  react: false,
  reply: false,
  edit: false,
  delete: false,
  hide: false,
  unhide: false,
  flag: false,
  addToDocuments: false,
};

let lastLocalId = 0;

/** The comment as it is shown until the server's own is there. Its place in the thread is set when it is put there. */
function localComment(input: CommentInput, me: Person | null, now: number): Comment {
  // Two comments may be sent in one millisecond.
  lastLocalId = Math.min(-now, lastLocalId - 1);
  const createdAt = new Date(now).toISOString();
  const content = mentionRuns(input.displayText, input.mentions).map(({ text, mention }): RichInline =>
    mention
      ? { type: "mention", userId: mention.id === "alle" ? null : mention.id, name: mention.name }
      : { type: "text", text },
  );
  return {
    id: lastLocalId,
    parentId: null,
    depth: 0,
    state: "comment",
    author: input.isAnonymous ? null : me,
    isAnonymous: input.isAnonymous,
    anonymousAuthorRef: null,
    authorAffiliation: null,
    bodyBlocks: content.length > 0 ? [{ type: "paragraph", content }] : [],
    bodyHtml: "",
    bodyFormat: 1,
    dismissedLinkPreviewUrl: input.dismissedLinkPreviewUrl,
    attachments: input.attachments,
    createdAt,
    publishedAt: input.attachments.some(({ kind }) => kind === "video") ? null : createdAt,
    editedAt: null,
    reactions: { counts: [], mine: null },
    replyCount: 0,
    isHidden: false,
    can: NOTHING_YET,
  };
}
