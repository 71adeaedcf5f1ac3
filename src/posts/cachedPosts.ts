import { isRecord } from "@/session/isRecord";
import { dropEverywhere, findEverywhere, patchEverywhere, type Undo } from "@/session/cache/everywhere";
import { isFeed, type QueryKey } from "@/session/cache/keys";
import { onWipe } from "@/session/cache/wipe";
import type { Comment, Post } from "./records";

/** A post as its lists, its own screen and its thread hold it. To the server, and so to the cache, a comment is one. */
export type PostRecord = Post | Comment;

/** Messages have ids, permissions and reactions too, and mean something else by them. */
const outsideMessages = ([family]: QueryKey) => family !== "dm";

function isPostRecord(value: unknown, id: number): value is PostRecord {
  if (!isRecord(value) || value.id !== id || !("can" in value)) return false;
  return isRecord(value.reactions) && Array.isArray(value.reactions.counts);
}

/** A post as any list has it. What a search or a notice says of one isn't enough to draw it. */
export function listedPost(id: number): Post | undefined {
  return findEverywhere(
    (value): value is Post => isPostRecord(value, id) && "topLevelCommentCount" in value && "group" in value,
  );
}

/** Changes a post or a comment wherever it is cached. Returns the way back. */
export function patchPostEverywhere<Record extends PostRecord = Post>(
  id: number,
  patch: Partial<Record> | ((record: Record) => Partial<Record>),
): Undo {
  const is = (value: object): value is Record => isPostRecord(value, id);
  return patchEverywhere(is, typeof patch === "function" ? patch : () => patch, outsideMessages);
}

/** A post that was hidden stays for those who moderate, with the way to show it again. */
export function hidePostEverywhere(id: number): void {
  patchPostEverywhere(id, ({ can }) => ({ isHidden: true, can: { ...can, hide: false, unhide: true } }));
}

/** Answers that were asked for before a deletion still have what was deleted. */
const deleted = new Set<number>();
onWipe(() => deleted.clear());

/**
 * Takes a post or a comment that was deleted out of every cached list, and posts out of the answers that are still to
 * come. The record of its own screen stays.
 */
export function dropPostEverywhere(id: number): void {
  deleted.add(id);
  const isEntry = (value: object) =>
    isPostRecord(value, id) || ("post" in value && isPostRecord(value.post, id));
  dropEverywhere(isEntry, outsideMessages);
}

/** The feed has the posts of the user's groups. While it is scrolled, reading it again takes none away. */
export function dropGroupFromFeed(slug: string): void {
  const isEntry = (value: object) =>
    "post" in value && isRecord(value.post) && isRecord(value.post.group) && value.post.group.slug === slug;
  dropEverywhere(isEntry, isFeed);
}

/** For every list of posts that the server sends. */
export function isStillThere({ id }: Pick<Post, "id">): boolean {
  return !deleted.has(id);
}
