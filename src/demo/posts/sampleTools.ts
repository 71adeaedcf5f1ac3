import type { EventRecord } from "@/events/records";
import type { Post } from "@/posts/records";
import type { DemoWorld } from "../area";
import { demoPerson } from "../people";
import type { Builders } from "./build";
import type { PostStore } from "./store";

export type SampleTools = ReturnType<typeof createSampleTools>;

/** What the sample's posts are written with: the makers of posts, comments and attachments, and who writes. */
export function createSampleTools(world: DemoWorld, store: PostStore, build: Builders, event: EventRecord) {
  return {
    world,
    event,
    ...build,
    maja: demoPerson(world, 1),
    henrik: demoPerson(world, 2),
    amina: demoPerson(world, 3),
    jonas: demoPerson(world, 4),
    kirstine: demoPerson(world, 5),
    oliver: demoPerson(world, 6),
    /** Marks a post that shows something rare, and isn't for the store screenshots. */
    test: (post: Post): Post => {
      store.testPosts.add(post.id);
      return post;
    },
    /** Puts a post into the sample event's discussion. */
    inEvent: (post: Post): void => {
      store.eventPosts.set(post.id, event.id);
    },
  };
}
