import { makePost } from "@/demo/makePost";
import type { FeedEntry, Post } from "@/posts/records";

const GROUP = { id: 4, slug: "haven", name: "Haven" };

const instantOf = (hour: number) => new Date(hour * 3_600_000).toISOString();

/** A post of the given hour after midnight on the first day of 1970, which is its id too. */
export function feedEntry(hour: number, fields: Partial<Post> = {}, sortedAt = instantOf(hour)): FeedEntry {
  return {
    post: { ...makePost(hour, GROUP, null, instantOf(hour), null, { title: "" }), ...fields },
    sortedAt,
  };
}
