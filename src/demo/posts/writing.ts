/*
 * Carries out the viewer's writing in the running demo: it turns loosely typed request bodies into
 * posts, comments, polls and attachments, and changes the shared PostStore in place. Bodies go
 * through the converters from values, so fields arrive as text, null or lists. Markdown is turned
 * into a body by bodyIn and also kept in store.markdown, from which markdownOf gives it back for
 * the next edit. Creating and deleting comments have to keep the thread, the parent's replyCount
 * and the post's two counters in step.
 */
import { plainText } from "@/richText/plainText";
import type { PollInput } from "@/compose/records";
import type { GroupReference } from "@/groups/records";
import type { Attachment } from "@/media/records";
import { placeInThread } from "@/posts/thread/placeInThread";
import type { Comment, Poll, Post } from "@/posts/records";
import type { DemoWorld } from "../area";
import { groupEmojiPicture } from "../emojis";
import { shortForm } from "../groups";
import { makeComment, OWN_COMMENT } from "../makePost";
import { demoPerson } from "../people";
import { now } from "../times";
import { recordsOf, textOf, textOrNull, textsOf, wholeCharacters } from "../values";
import type { Builders } from "./build";
import { bodyFromMarkdown } from "./markdown";
import { samplePoll } from "./polls";
import { findComment, type PostStore } from "./store";

type Body = Record<string, unknown>;
type Group = GroupReference | undefined;

/** The source of a post or a comment. Those of the sample have none, and give their text without its formatting. */
export function markdownOf(store: PostStore, { id, bodyBlocks }: Post | Comment): string {
  // One map serves posts and comments, whose ids are counted from 3000 and 5000. An empty saved
  // source stays empty, since ?? passes on only for null or undefined.
  return store.markdown.get(id) ?? plainText(bodyBlocks);
}

export type Writers = ReturnType<typeof createWriters>;

/**
 * The values a poll accepts; pollFrom falls back to "always" for anything else.
 */
const RESULTS: PollInput["results"][] = ["always", "on_vote", "on_close", "staff_only"];

/** Creates, edits and deletes posts and comments as the viewer does it in the demo. */
export function createWriters(world: DemoWorld, store: PostStore, build: Builders) {
  /** An uploaded file as an attachment. One that nobody uploaded becomes a sample picture. */
  function uploaded(uploadId: number): Attachment {
    const file = world.uploads.get(uploadId);
    if (!file) return build.image(`upload-${uploadId}`);
    // Spread last below, so the real name and type replace those of the sample, while an uploaded
    // video still plays the sample's file.
    const named = { filename: file.name, contentType: file.type };
    if (file.type.startsWith("video/")) return { ...build.video("ready"), ...named };
    // "image/png" gives "image", and "application/pdf" matches neither prefix and gives "file".
    const kind = (["image", "audio"] as const).find((type) => file.type.startsWith(`${type}/`)) ?? "file";
    return build.attachment(kind, { ...named, url: file.uri });
  }

  /** The attachments that a body names: those that the text already had stay as they were. */
  function attachmentsFrom(body: Body, present: Attachment[] = []): Attachment[] {
    // The body's order decides: positions are numbered anew from 0, also for kept attachments.
    // Those that the body doesn't name are absent from the result.
    return recordsOf(body.attachments).map((reference, position) => {
      const uploadId = Number(reference.uploadId);
      const kept = present.find((attachment) => attachment.uploadId === uploadId);
      return { ...(kept ?? uploaded(uploadId)), uploadId, position };
    });
  }

  // A new poll starts with no votes, and its options get the digests o0, o1 and so on by position.
  // Voters are visible unless the body says exactly false.
  function pollFrom(input: Body): Poll {
    return samplePoll(world, store.nextId.poll(), {
      name: textOf(input.name),
      type: input.type === "multiple" ? "multiple" : "regular",
      votersVisible: input.votersVisible !== false,
      results: RESULTS.find((results) => results === input.results) ?? "always",
      closeAt: textOrNull(input.closeAt),
      voterCount: 0,
      options: textsOf(input.options).map((text, index) => ({
        digest: `o${index}`,
        html: text,
        voteCount: 0,
        voters: [],
      })),
    });
  }

  // Without a group there is no one to ask for an emoji's picture, so the lookup gives null.
  const bodyIn = (group: Group, markdown: string) =>
    bodyFromMarkdown(markdown, (emoji) => (group ? groupEmojiPicture(world, group, emoji) : null));

  function fixtureCreatePost(group: GroupReference, body: Body): Post {
    const markdown = textOf(body.bodyMarkdown);
    // Read once, so that the four times below are equal and the viewer's own post doesn't look
    // unseen.
    const writtenAt = now(world);
    const post = build.post(shortForm(group), demoPerson(world, 1), 0, null, {
      ...bodyIn(group, markdown),
      excerpt: wholeCharacters(markdown.slice(0, 300)),
      title: textOrNull(body.title),
      isAnonymous: Boolean(body.isAnonymous),
      dismissedLinkPreviewUrl: textOrNull(body.dismissedLinkPreviewUrl),
      attachments: attachmentsFrom(body),
      polls: recordsOf(body.polls).map(pollFrom),
      createdAt: writtenAt,
      publishedAt: writtenAt,
      bumpedAt: writtenAt,
      viewerLastSeenAt: writtenAt,
    });
    store.markdown.set(post.id, markdown);
    return post;
  }

  /** Changes the text of a post or a comment. */
  function rewrite(text: Post | Comment, group: Group, body: Body, markdown: string): void {
    // Changes the record itself, so the map or thread that holds it shows the new text without
    // being set again.
    store.markdown.set(text.id, markdown);
    Object.assign(text, bodyIn(group, markdown));
    text.editedAt = now(world);
    // A missing key leaves the dismissal as it was, while a key with null clears it.
    if ("dismissedLinkPreviewUrl" in body) {
      text.dismissedLinkPreviewUrl = textOrNull(body.dismissedLinkPreviewUrl);
    }
  }

  function updatePost(post: Post, body: Body): void {
    // A body without text reuses the present source, so that other fields can be changed alone.
    const markdown = textOrNull(body.bodyMarkdown) ?? markdownOf(store, post);
    rewrite(post, post.group, body, markdown);
    post.excerpt = wholeCharacters(markdown.slice(0, 300));
    // A body without this key leaves the attachments alone. updateComment has no such test, so
    // there the body has to name those that are to stay.
    if ("attachments" in body) post.attachments = attachmentsFrom(body, post.attachments);
  }

  function updateComment(comment: Comment, body: Body): void {
    // The post is needed for its group's emojis. When no thread holds the comment, 0 finds no post
    // and the group stays undefined.
    const post = store.posts.get(findComment(store, comment.id)?.postId ?? 0);
    rewrite(comment, post?.group, body, textOf(body.bodyMarkdown));
    comment.attachments = attachmentsFrom(body, comment.attachments);
  }

  /** Adds a comment to a post, or a reply to a comment. Null when the id names neither. */
  function createComment(targetId: number, body: Body): Comment | null {
    // Posts are tried first. The parent is null for a comment directly on a post, and the steps
    // below use that to tell the two cases apart.
    const parent = store.posts.has(targetId) ? null : findComment(store, targetId);
    const post = store.posts.get(parent?.postId ?? targetId);
    if (!post) return null;

    const markdown = textOf(body.bodyMarkdown);
    const isAnonymous = Boolean(body.isAnonymous);
    // An anonymous comment is stored without its author, whereas fixtureCreatePost keeps the
    // author and sets the flag.
    const comment = makeComment(
      store.nextId.comment(),
      isAnonymous ? null : demoPerson(world, 1),
      now(world),
      {
        ...bodyIn(post.group, markdown),
        isAnonymous,
        dismissedLinkPreviewUrl: textOrNull(body.dismissedLinkPreviewUrl),
        attachments: attachmentsFrom(body),
        can: OWN_COMMENT,
      },
    );
    store.markdown.set(comment.id, markdown);
    const thread = placeInThread(store.threads.get(post.id) ?? [], comment, targetId, post.id);
    store.threads.set(post.id, thread);

    // The post's replyCount takes in replies at any depth. After one comment and one reply to it,
    // the post has replyCount 2 and topLevelCommentCount 1, and the first comment has replyCount
    // 1.
    if (parent) parent.comment.replyCount += 1;
    post.replyCount += 1;
    if (!parent) post.topLevelCommentCount += 1;
    // Looked up in the new thread, so that the caller gets the record which that thread holds.
    return thread.find(({ id }) => id === comment.id) ?? null;
  }

  /** Takes a comment away. One that has replies keeps its place, without its content. */
  function deleteComment(comment: Comment, postId: number): void {
    // A second deletion would lower the counters again.
    if (comment.state === "removed") return;
    // Replies point to this comment by parentId, so it stays as an emptied record while it has
    // some. Without replies it leaves the thread, and its parent loses one from its count.
    if (comment.replyCount > 0) {
      comment.state = "removed";
      comment.attachments = [];
    } else {
      const thread = store.threads.get(postId) ?? [];
      const parent = thread.find(({ id }) => id === comment.parentId);
      if (parent) parent.replyCount -= 1;
      store.threads.set(
        postId,
        thread.filter(({ id }) => id !== comment.id),
      );
    }
    const post = store.posts.get(postId);
    if (!post) return;
    // The post may carry some comments of its own beside the thread; the removed one leaves that
    // list in both cases.
    post.comments = post.comments?.filter(({ id }) => id !== comment.id);
    // Mirrors createComment: a removed comment that keeps its place is no longer counted either.
    post.replyCount -= 1;
    if (comment.parentId === null) post.topLevelCommentCount -= 1;
  }

  return { fixtureCreatePost, updatePost, createComment, updateComment, deleteComment };
}
