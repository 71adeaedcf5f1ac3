/*
 * Checks where a new or moved comment lands in the flat, ordered list of a thread, and which
 * parent and depth it gets. The list has no nesting of its own, so a reply goes behind its
 * parent's whole branch: one to comment 1 comes after 4 and before 5.
 */
import { placeInThread } from "./placeInThread";
import type { Comment } from "./records";

/**
 * As a parent, this id means the post itself, not a comment.
 */
const POST = 100;

function comment(id: number, depth: number, parentId: number | null): Comment {
  return {
    id,
    depth,
    parentId,
    author: null,
    isAnonymous: false,
    anonymousAuthorRef: null,
    authorAffiliation: null,
    bodyBlocks: [],
    bodyHtml: "",
    bodyFormat: 1,
    dismissedLinkPreviewUrl: null,
    attachments: [],
    createdAt: "",
    publishedAt: null,
    editedAt: null,
    reactions: { counts: [], mine: null },
    replyCount: 0,
    isHidden: false,
    can: {
      react: true,
      reply: true,
      edit: true,
      delete: true,
      hide: false,
      unhide: false,
      flag: false,
      addToDocuments: false,
    },
  };
}

/** 1 ─ 2, 3 ─ 4; then 5. */
const thread = [
  comment(1, 0, null),
  comment(2, 1, 1),
  comment(3, 1, 1),
  comment(4, 2, 3),
  comment(5, 0, null),
];

test.each([
  ["a comment on the post", POST, [1, 2, 3, 4, 5, 9], { parentId: null, depth: 0 }],
  ["a reply, after everything under its parent", 1, [1, 2, 3, 4, 9, 5], { parentId: 1, depth: 1 }],
  ["a reply to a reply", 2, [1, 2, 9, 3, 4, 5], { parentId: 2, depth: 2 }],
  ["a reply to the last comment", 5, [1, 2, 3, 4, 5, 9], { parentId: 5, depth: 1 }],
  ["a reply whose parent is gone", 77, [1, 2, 3, 4, 5], undefined],
])("%s", (_, parentId, order, place) => {
  // Comment 9 comes in as a top-level one, so any other parent or depth in the result was set by
  // placeInThread.
  const placed = placeInThread(thread, comment(9, 0, null), parentId, POST);
  expect(placed.map(({ id }) => id)).toEqual(order);
  const entry = placed.find(({ id }) => id === 9);
  // Stays undefined when the comment was left out.
  expect(entry && { parentId: entry.parentId, depth: entry.depth }).toEqual(place);
});

test("a comment that is there already moves", () => {
  expect(placeInThread(thread, comment(2, 1, 1), 5, POST).map(({ id }) => id)).toEqual([1, 3, 4, 5, 2]);
});
