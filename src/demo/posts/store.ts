import type { EventRecord } from "@/events/records";
import type { GroupReference } from "@/groups/records";
import type { Comment, LinkPreview, Post } from "@/posts/records";
import type { Instant } from "@/session/records";
import { dataOf } from "../answers";
import type { DemoWorld } from "../area";

/** What the posts area holds and changes while the demo runs. */
export interface PostStore {
  posts: Map<number, Post>;
  /** Each post's comments, as one list in thread order. */
  threads: Map<number, Comment[]>;
  /** The source of the posts and comments that were written or edited in the demo, by their ids. */
  markdown: Map<number, string>;
  /** These show rare features, and are left out of the store screenshots. */
  testPosts: Set<number>;
  /** The event in whose discussion a post stands, by post id. These posts are in no other list. */
  eventPosts: Map<number, number>;
  previews: Map<string, LinkPreview>;
  nextId: { post: () => number; comment: () => number; attachment: () => number; poll: () => number };
}

export function createPostStore(): PostStore {
  return {
    posts: new Map(),
    threads: new Map(),
    markdown: new Map(),
    testPosts: new Set(),
    eventPosts: new Map(),
    previews: new Map(),
    nextId: {
      post: countFrom(3000),
      comment: countFrom(5000),
      attachment: countFrom(7000),
      poll: countFrom(850),
    },
  };
}

/** The posts that stand in lists, in the order in which they were written. */
export function shownPosts(world: Pick<DemoWorld, "storeShots">, store: PostStore): Post[] {
  return [...store.posts.values()].filter(
    ({ id }) => !store.eventPosts.has(id) && !(world.storeShots && store.testPosts.has(id)),
  );
}

/** The same, the latest first. */
export function latestPosts(world: Pick<DemoWorld, "storeShots">, store: PostStore): Post[] {
  return shownPosts(world, store).sort((a, b) => b.bumpedAt.localeCompare(a.bumpedAt));
}

/** A post came or went. When it stands under an event, the event's own record tells so, whichever area holds it. */
export function countInEvent(world: DemoWorld, store: PostStore, postId: number, difference: 1 | -1): void {
  const eventId = store.eventPosts.get(postId);
  if (eventId === undefined) return;
  const event = dataOf<EventRecord>(world.handle({ method: "GET", path: `/events/${eventId}` }));
  if (event) event.postCount += difference;
}

export function unreadPosts(
  world: Pick<DemoWorld, "storeShots">,
  store: PostStore,
  { id }: GroupReference,
  visitedAt: Instant | null,
): number {
  return shownPosts(world, store).filter(
    ({ group, bumpedAt, viewerLastSeenAt, unreadCommentCount }) =>
      group.id === id &&
      bumpedAt > (visitedAt ?? "") &&
      (viewerLastSeenAt === null || unreadCommentCount > 0),
  ).length;
}

/** Every comment is in one post's thread. */
export function findComment(store: PostStore, id: number): { comment: Comment; postId: number } | null {
  for (const [postId, thread] of store.threads) {
    const comment = thread.find((entry) => entry.id === id);
    if (comment) return { comment, postId };
  }
  return null;
}

function countFrom(first: number): () => number {
  let next = first;
  return () => next++;
}
