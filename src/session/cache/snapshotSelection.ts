import {
  isFeedPrompt,
  isGroup,
  isInbox,
  isNewestFeed,
  isPostDetail,
  isProfile,
  isThread,
  type QueryKey,
} from "./keys";

export interface CacheEntry {
  key: QueryKey;
  /** When the data was fetched, in milliseconds since 1970. */
  at: number;
  data: unknown;
}

const POSTS_KEPT = 3;
const GROUP_RECORDS_KEPT = 4;

/** What a user is most likely to look at first at the next start. */
export function fullSelection(entries: CacheEntry[], userId: number): CacheEntry[] {
  const posts = newest(entries, isPostDetail, POSTS_KEPT).map(({ key }) => key[2]);
  const groups = newest(entries, isGroup, GROUP_RECORDS_KEPT);
  return entries.filter((entry) => {
    const { key } = entry;
    if (isPostDetail(key) || isThread(key)) return posts.includes(key[2]);
    if (isGroup(key)) {
      // However much older they are: nothing of a group can show without its own record, and a group opens on its posts.
      const isRecord = key.length === 2 && groups.some((kept) => kept.key[1] === key[1]);
      const isFirstSeen = key[2] === "posts" && groups[0]?.key[1] === key[1];
      return isRecord || isFirstSeen || groups.includes(entry);
    }
    if (isProfile(key)) return key[1] === userId;
    return isNewestFeed(key) || isFeedPrompt(key) || isInbox(key);
  });
}

/** The little that is saved when everything together is too long. */
export function leanSelection(entries: CacheEntry[]): CacheEntry[] {
  return entries.filter(({ key }) => isNewestFeed(key) || isFeedPrompt(key));
}

function newest(entries: CacheEntry[], is: (key: QueryKey) => boolean, count: number): CacheEntry[] {
  return entries
    .filter(({ key }) => is(key))
    .sort((a, b) => b.at - a.at)
    .slice(0, count);
}
