/*
 * Ties one store of posts to the routes that answer requests and to the methods that the rest of
 * the demo calls directly. The store is made first, given its sample posts, and then shared by the
 * writers, the routes and the returned methods, so that they all work on the same records. The
 * preferences and the sample event are handed out in the same way, as the very objects that the
 * routes use.
 */
import type { EventRecord } from "@/events/records";
import { created, dataOf, done, missing } from "../answers";
import type { DemoWorld, PostArea } from "../area";
import { readGroup, shortForm } from "../groups";
import { groupOverride, samplePreferences } from "../preferences";
import { firstOf, route } from "../route";
import { textOf } from "../values";
import { createBuilders } from "./build";
import { groupRoutes } from "./groupRoutes";
import { polled, polledList } from "./polled";
import { postRoutes, wholePost } from "./postRoutes";
import { sampleEvent } from "../events/gardenEvent";
import { addSamplePosts } from "./samplePosts";
import { searchHits } from "./search";
import { countInEvent, createPostStore, unreadPosts } from "./store";
import { createWriters } from "./writing";

/** Posts and comments, with the notification settings, the search and the event that go with them. */
export function createPostArea(world: DemoWorld): PostArea {
  const store = createPostStore();
  const build = createBuilders(world, store);
  const event = sampleEvent(world);
  addSamplePosts(world, store, build, event);
  const PREFS = samplePreferences();
  const write = createWriters(world, store, build);

  const handlePostRequest = firstOf([
    ...groupRoutes(world, store),
    ...postRoutes(world, store, write),

    route("GET", "/me/notification-preferences", () => polled(PREFS)),
    route("any", "/me/notification-preferences/groups/{group}", ({ group }, { method, body }) => {
      const found = readGroup(world, group);
      if (!found) return missing();
      const others = PREFS.groupOverrides.filter(({ groupId }) => groupId !== found.id);
      // The new override starts again from groupOverride and takes the place of an earlier one,
      // whose values are not carried over. Any method but DELETE stores it.
      const override = { ...groupOverride(shortForm(found)), ...body };
      PREFS.groupOverrides = method === "DELETE" ? others : [...others, override];
      return method === "DELETE" ? done() : polled(override);
    }),

    route("GET", "/search", (_, { query }) =>
      polledList(
        searchHits(world, store, event, {
          q: textOf(query.q),
          types: textOf(query.types) || null,
          inGroup: query.inGroup ? Number(query.inGroup) : null,
        }),
      ),
    ),

    route("POST", "/events/{id}/posts", ({ id }, { path, body }) => {
      // Reads the event through the demo's own request handler: /events/7/posts becomes /events/7.
      // Without an event, or with a discussion group that is not among its groups, the answer is
      // missing.
      const found = dataOf<EventRecord>(world.handle({ method: "GET", path: path.replace(/\/posts$/, "") }));
      const group = found?.groups.find((entry) => entry.id === found.discussionGroupId);
      if (!group) return missing();
      const post = write.fixtureCreatePost(group, body);
      post.permalink = `/begivenheder/${id}`;
      // The id is kept as it stood in the path, the form in which the GET route below compares it.
      store.eventPosts.set(post.id, id);
      countInEvent(world, store, post.id, 1);
      return created(post);
    }),
    route("GET", "/events/{id}/posts", ({ id }) =>
      polledList([...store.posts.values()].filter((post) => store.eventPosts.get(post.id) === id)),
    ),
  ]);

  return {
    handlePostRequest,
    unreadIn: (group, visitedAt) => unreadPosts(world, store, group, visitedAt),
    markFiled: (uploadId) => {
      const texts = [...store.posts.values(), ...[...store.threads.values()].flat()];
      // More than one post or comment may carry the same upload, so the loop goes on after a
      // match.
      for (const file of texts.flatMap(({ attachments }) => attachments)) {
        if (file.uploadId === uploadId) file.inDocuments = true;
      }
    },
    sampleEvent: event,
    PREFS,
    fixtureCreatePost: write.fixtureCreatePost,
    fixtureUpdatePost: (id, body) => {
      const post = store.posts.get(id);
      if (!post) return null;
      write.updatePost(post, body);
      return wholePost(store, post);
    },
  };
}
