/*
 * Fills in complete posts and comments, so that sample data needs to state only what is special
 * about each. The makers derive a few values from their arguments, take the rest from fixed
 * defaults, and spread the caller's fields last. The permission sets are built the same way, from
 * a base that refuses everything.
 */
import { plainLine } from "@/richText/plainText";
import type { RichBlock } from "@/richText/records";
import type { ReactionSummary } from "@/emoji/records";
import type { GroupReference } from "@/groups/records";
import type { Comment, CommentPermissions, Post, PostPermissions } from "@/posts/records";
import type { Instant, Person } from "@/session/records";
import { GARDEN } from "./groups";
import { instant } from "./times";
import { wholeCharacters } from "./values";

/**
 * The type demands every key, so a new permission has to be decided here. It then stays false in
 * all three sets of MAY until one of them grants it.
 */
const NO_POST_ACTIONS: PostPermissions = {
  react: false,
  comment: false,
  edit: false,
  delete: false,
  hide: false,
  unhide: false,
  pin: false,
  unpin: false,
  makePublic: false,
  makePrivate: false,
  flag: false,
  addToDocuments: false,
};

/** What the viewer may do with a post: an ordinary member's, their own, or one in a group they administer. */
export const MAY: Record<"member" | "own" | "admin", PostPermissions> = {
  member: { ...NO_POST_ACTIONS, react: true, comment: true, flag: true },
  own: { ...NO_POST_ACTIONS, edit: true, delete: true, react: true, comment: true },
  admin: {
    ...NO_POST_ACTIONS,
    delete: true,
    hide: true,
    react: true,
    comment: true,
    pin: true,
    addToDocuments: true,
  },
};

export const NO_COMMENT_ACTIONS: CommentPermissions = {
  react: false,
  reply: false,
  edit: false,
  delete: false,
  hide: false,
  unhide: false,
  flag: false,
  addToDocuments: false,
};

export const OWN_COMMENT: CommentPermissions = {
  ...NO_COMMENT_ACTIONS,
  react: true,
  reply: true,
  edit: true,
  delete: true,
};

/**
 * One object shared by all posts and comments that bring no reactions of their own. Put a new
 * summary in its place on a change: writing into this one would show on all of them.
 */
const NO_REACTIONS: ReactionSummary = { counts: [], mine: null };

/** A post with the usual values, and the given fields over them. */
export function makePost(
  id: number,
  group: GroupReference,
  author: Person | null,
  createdAt: Instant,
  bodyBlocks: RichBlock[] | null,
  fields: Partial<Post>,
): Post {
  // The cut at 300 counts UTF-16 units and can split a character, which is why wholeCharacters
  // gets the result. A post from 10:00 counts as seen at 10:01. The author is tested before the
  // group, so person 1 gets MAY.own even in GARDEN, where others' posts get MAY.admin. Blocks
  // given in fields don't change the excerpt, which follows the argument.
  return {
    id,
    group,
    author,
    authorAffiliation: null,
    anonymousAuthorRef: null,
    isAnonymous: false,
    title: null,
    broadcast: null,
    bodyHtml: "",
    bodyFormat: 1,
    bodyBlocks,
    excerpt: wholeCharacters(plainLine(bodyBlocks).slice(0, 300)),
    dismissedLinkPreviewUrl: null,
    attachments: [],
    polls: [],
    comments: [],
    createdAt,
    publishedAt: createdAt,
    bumpedAt: createdAt,
    editedAt: null,
    replyCount: 0,
    topLevelCommentCount: 0,
    unreadCommentCount: 0,
    reactions: NO_REACTIONS,
    viewerLastSeenAt: instant(Date.parse(createdAt) + 60_000),
    isPinned: false,
    isPublic: false,
    isBookmarked: false,
    isHidden: false,
    can: author?.id === 1 ? MAY.own : group.id === GARDEN.id ? MAY.admin : MAY.member,
    permalink: `/grupper/${group.slug}/opslag/${id}`,
    ...fields,
  };
}

/** A comment on the post itself, with the usual values, and the given fields over them. */
export function makeComment(
  id: number,
  author: Person | null,
  createdAt: Instant,
  fields: Pick<Comment, "bodyHtml" | "bodyBlocks" | "can"> & Partial<Comment>,
): Comment {
  // There are no defaults for the body and the permissions, so the type of fields requires them. A
  // reply must bring its own parentId and depth.
  return {
    id,
    parentId: null,
    author,
    authorAffiliation: null,
    anonymousAuthorRef: null,
    isAnonymous: false,
    bodyFormat: 1,
    dismissedLinkPreviewUrl: null,
    attachments: [],
    createdAt,
    publishedAt: createdAt,
    editedAt: null,
    reactions: NO_REACTIONS,
    replyCount: 0,
    isHidden: false,
    depth: 0,
    state: "comment",
    ...fields,
  };
}
