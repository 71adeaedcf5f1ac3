/*
 * Checks which entries a post's menu offers and in what order. The helpers build a post and reduce
 * its menu to keys, so that each case states only the fields or the state that it is about.
 */
import { makePost, MAY } from "@/demo/makePost";
import type { Post } from "@/posts/records";
import { person } from "@/posts/thread/testing/makeThread";
import { menuItems } from "./menuItems";

const GROUP = { id: 4, slug: "haven", name: "Haven" };
/**
 * Written by person 2 while `keys` looks as person 1, so without other fields it is somebody
 * else's post.
 */
const post = (fields: Partial<Post>) => makePost(1, GROUP, person(2), "2026-01-01T12:00:00.000Z", [], fields);
const keys = (fields: Partial<Post>, state: Partial<Parameters<typeof menuItems>[1]> = {}) =>
  menuItems(post(fields), { reported: false, selfId: 1, ...state }).map(({ key }) => key);

// An own or anonymous post needs a comment before there is anybody to write to; a post of an event
// doesn't offer it even with three.
test.each<[string, Partial<Post>, boolean]>([
  ["somebody else's post", {}, true],
  ["the user's own post", { author: person(1) }, false],
  ["the user's own post with comments", { author: person(1), replyCount: 1 }, true],
  ["an anonymous post", { isAnonymous: true }, false],
  ["an anonymous post with comments", { isAnonymous: true, replyCount: 1 }, true],
  ["a post of an event", { permalink: "/begivenheder/5/opslag/1", replyCount: 3 }, false],
])("%s: writing to its participants", (_, fields, offered) => {
  expect(keys({ can: MAY.member, ...fields }).includes("participants")).toBe(offered);
});

test("offers what the server allows, in a fixed order, and no second report", () => {
  // Grants every permission at once, opposites such as `pin` and `unpin` included, so one list
  // shows the whole order.
  const all = Object.fromEntries(Object.keys(MAY.member).map((key) => [key, true]));
  const can = { ...MAY.member, ...all };
  expect(keys({ can }, { hasFilableFiles: true })).toEqual([
    "participants",
    "edit",
    "addToDocuments",
    "hide",
    "unhide",
    "pin",
    "unpin",
    "makePublic",
    "makePrivate",
    "flag",
    "delete",
  ]);
  expect(keys({ can }, { reported: true })).not.toContain("flag");
});
