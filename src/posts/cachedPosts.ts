import { isRecord } from "@/session/isRecord";
import { dropEverywhere, patchEverywhere, type Undo } from "@/session/cache/everywhere";
import type { QueryKey } from "@/session/cache/keys";
import type { Comment, Post } from "./records";

/** A post as its lists, its own screen and its thread hold it. To the server, and so to the cache, a comment is one. */
export type PostRecord = Post | Comment;

/** Messages have ids, permissions and reactions too, and mean something else by them. */
const outsideMessages = ([family]: QueryKey) => family !== "dm";

function isPostRecord(value: unknown, id: number): value is PostRecord {
  if (!isRecord(value) || value.id !== id || !("can" in value)) return false;
  return isRecord(value.reactions) && Array.isArray(value.reactions.counts);
}

/** Changes a post or a comment wherever it is cached. Returns the way back. */
export function patchPostEverywhere<Record extends PostRecord = Post>(
  id: number,
  patch: Partial<Record> | ((record: Record) => Partial<Record>),
): Undo {
  const is = (value: object): value is Record => isPostRecord(value, id);
  return patchEverywhere(is, typeof patch === "function" ? patch : () => patch, outsideMessages);
}

/** Takes a post or a comment out of every cached list. The record of its own screen stays. */
export function dropPostEverywhere(id: number): Undo {
  const isEntry = (value: object) =>
    isPostRecord(value, id) || ("post" in value && isPostRecord(value.post, id));
  return dropEverywhere(isEntry, outsideMessages);
}
