/*
 * Answers a search with one flat list of hits of three kinds, matched without regard to case.
 * searchHits cleans the query once, decides which kinds are wanted, and passes the lowered text to
 * the helpers, which rely on that and on its not being empty. Posts come from shownPosts, so those
 * in an event's discussion aren't found. Nothing in the store is changed.
 */
import { plainLine } from "@/richText/plainText";
import type { EventRecord } from "@/events/records";
import type { PostHit, SearchHit } from "@/groups/records";
import type { Post } from "@/posts/records";
import type { DemoWorld } from "../area";
import { GARDEN, GROUPS, readGroup } from "../groups";
import { lower, wholeCharacters } from "../values";
import { type PostStore, shownPosts } from "./store";

interface Query {
  q: string;
  /** The wanted kinds of hits, with commas between them; null for all. */
  types: string | null;
  /** Only hits of this group. */
  inGroup: number | null;
}

/**
 * Characters of text kept on each side of a match in a snippet.
 */
const AROUND_MATCH = 60;

/** Groups first, then the sample event, then posts. */
export function searchHits(
  world: DemoWorld,
  store: PostStore,
  event: EventRecord,
  query: Query,
): SearchHit[] {
  const q = lower(query.q.trim());
  if (q === "") return [];
  // Names are compared whole: "groups,posts" wants groups and posts but no events. An empty string
  // counts like null, as all kinds.
  const wants = (type: string) => !query.types || query.types.split(",").includes(type);
  const inScope = (groupId: number) => query.inGroup === null || query.inGroup === groupId;
  // A search inside one group leaves groups out, even when types asks for them.
  return [
    ...(wants("groups") && query.inGroup === null ? groupHits(world, q) : []),
    ...(wants("events") && inScope(GARDEN.id) && lower(event.title).includes(q) ? [eventHit(event)] : []),
    ...(wants("posts") ? postHits(world, store, q, (post) => inScope(post.group.id)) : []),
  ];
}

function groupHits(world: DemoWorld, q: string): SearchHit[] {
  // An empty array makes flatMap drop a group that can't be read. Secret groups are left out by
  // their level.
  const found = GROUPS.flatMap(({ slug }) => readGroup(world, slug) ?? []).filter(
    (group) => group.privacyLevel !== "secret_group" && lower(group.name).includes(q),
  );
  const begins = (name: string) => lower(name).startsWith(q);
  // Two filters over one list put names that begin with the query first and keep the order of
  // GROUPS within each half.
  return [...found.filter(({ name }) => begins(name)), ...found.filter(({ name }) => !begins(name))].map(
    (group) => ({
      resultType: "group",
      id: group.id,
      title: group.name,
      slug: group.slug,
      privacyLevel: group.privacyLevel,
      coverImageUrl: group.coverImageUrl,
      memberCount: group.memberCount,
      permalink: `/grupper/${group.slug}`,
      createdAt: group.createdAt,
    }),
  );
}

function eventHit(event: EventRecord): SearchHit {
  return {
    resultType: "event",
    id: event.id,
    title: event.title,
    startsAt: event.startsAt,
    isPrivate: event.isPrivate,
    group: GARDEN,
    permalink: `/begivenheder/${event.id}`,
    createdAt: event.createdAt,
  };
}

/** One or two letters match only at the start of a word, newest post first. */
function postHits(
  world: DemoWorld,
  store: PostStore,
  q: string,
  inScope: (post: Post) => boolean,
): PostHit[] {
  const isShort = q.length < 3;
  const posts = shownPosts(world, store).filter(inScope);
  // Sorting in place is harmless, as filter made a new array. Longer queries keep the order of the
  // store.
  if (isShort) posts.sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  return posts.flatMap((post) => {
    const text = plainLine(post.bodyBlocks);
    const at = isShort ? wordStart(lower(text), q) : lower(text).indexOf(q);
    if (at < 0) return [];
    return {
      resultType: "post",
      id: post.id,
      title: post.title ?? wholeCharacters(text.slice(0, 80)),
      postTitle: post.title,
      group: post.group,
      groupCoverImageUrl: readGroup(world, post.group.slug)?.coverImageUrl ?? null,
      author: post.isAnonymous ? null : post.author,
      snippet: snippet(text, at, q.length),
      permalink: post.permalink,
      createdAt: post.createdAt,
    };
  });
}

function wordStart(text: string, q: string): number {
  // Looks on from one place further after each miss. For "en" in "haven en", index 3 follows a
  // letter and is passed over; index 6 follows a space and is returned.
  for (let at = text.indexOf(q); at >= 0; at = text.indexOf(q, at + 1)) {
    if (at === 0 || /[^\p{L}\p{N}]$/u.test(text.slice(0, at))) return at;
  }
  return -1;
}

function snippet(text: string, at: number, length: number): PostHit["snippet"] {
  // With a match of 5 at 100 in a text of 300, the cut runs from 40 to 165. The lead is "… " plus
  // 60 characters, so the highlight is 62 to 67. It is measured on the finished lead, since
  // wholeCharacters may shorten it.
  const from = Math.max(0, at - AROUND_MATCH);
  const to = at + length + AROUND_MATCH;
  const before = (from > 0 ? "… " : "") + wholeCharacters(text.slice(from, at));
  const start = before.length;
  return {
    text: before + wholeCharacters(text.slice(at, to)) + (to < text.length ? " …" : ""),
    highlights: [{ start, end: start + length }],
  };
}
