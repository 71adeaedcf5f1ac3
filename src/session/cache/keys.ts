/** Names a server record in the cache. The first element is the record's family, and a prefix names them all. */
export type QueryKey = readonly unknown[];

export const FEED_KEY = ["feed"] as const;
export const FEED_PROMPTS_KEY = "feed-prompts";
/** The inbox. The keys of filtered lists begin with it, so that as a prefix it names them all. */
export const conversationsKey = ["dm", "conversations"] as const;

export function feedKey(sort: string): QueryKey {
  return sort === "newest" ? FEED_KEY : [...FEED_KEY, sort];
}

/**
 * A group or, with more parts, what belongs to it: as a prefix, the group's key names all of that. `ref` is the slug,
 * or the id where only that is known.
 */
export function groupKey(ref: string | number, ...parts: readonly unknown[]): QueryKey {
  return ["group", String(ref), ...parts];
}

export function postKey(id: number): QueryKey {
  return ["post", "detail", id];
}

/** The comments of a post. */
export function commentsKey(postId: number): QueryKey {
  return ["post", "comments", postId];
}

export function profileKey(userId: number): QueryKey {
  return ["user", userId];
}

export function isFeed(key: QueryKey): boolean {
  return key[0] === "feed";
}

export function isNewestFeed(key: QueryKey): boolean {
  return isFeed(key) && key.length === 1;
}

const SHORT_LIVED = ["audience-preview", "move-preview", "move-targets"];

/** A group or one of its tabs, except previews of a change and posts in another order than the newest first. */
export function isGroup(key: QueryKey): boolean {
  const part = key[2];
  const sortedPosts = part === "posts" && key.length > 3;
  return key[0] === "group" && !sortedPosts && !SHORT_LIVED.some((name) => name === part);
}

export function isPostDetail(key: QueryKey): boolean {
  return key[0] === "post" && key[1] === "detail";
}

export function isThread(key: QueryKey): boolean {
  return key[0] === "post" && key[1] === "comments";
}

export function isFeedPrompt(key: QueryKey): boolean {
  return key[0] === FEED_PROMPTS_KEY;
}

export function isInbox(key: QueryKey): boolean {
  return key.length === conversationsKey.length && conversationsKey.every((part, i) => part === key[i]);
}

export function isProfile(key: QueryKey): boolean {
  return key.length === 2 && key[0] === "user";
}

/** Whether a record may be saved for the next start. */
export function kept(key: QueryKey): boolean {
  return [isNewestFeed, isGroup, isPostDetail, isThread, isFeedPrompt, isInbox, isProfile].some((is) =>
    is(key),
  );
}
