import type { Member } from "@/admin/records";
import type { GalleryEntry } from "@/groups/records";
import type { Post } from "@/posts/records";
import { dataOf, list, missing, ok } from "../answers";
import type { AreaHandler, DemoGroup, DemoWorld, PostArea } from "../area";
import { readGroup, shortForm } from "../groups";
import { activeMembers, memberRow } from "../members";
import { gardenBot } from "../people";
import { firstOf, route } from "../route";
import { lower, textOf } from "../values";
import { customEmojiRoutes } from "./customEmojis";
import { documentRoutes } from "./documents";
import { eventPeople } from "../events/eventPeople";

/** The tabs of a group's page, except its posts and events. */
export function createGroupPageArea(world: DemoWorld, posts: PostArea): AreaHandler {
  /** The settings of custom emojis that were changed in the demo, by group id. */
  const changes = new Map<number, Record<string, unknown>>();

  /** A sample group with its changed settings. */
  const groupDoc = (reference: string): DemoGroup | null => {
    const group = posts.groupRecord(reference);
    return group && { ...group, ...changes.get(group.id) };
  };

  return firstOf([
    ...documentRoutes(world),
    ...customEmojiRoutes(world),

    route("PATCH", "/groups/{group}", ({ group }, { path, body }) => {
      const found = groupDoc(group);
      if (!found || !Object.keys(body).every((field) => field.startsWith("customEmojis"))) return null;
      changes.set(found.id, { ...changes.get(found.id), ...body });
      return world.handle({ method: "GET", path });
    }),
    route("GET", "/groups/{group}", ({ group }) => {
      const found = groupDoc(group);
      return found && changes.has(found.id) ? ok(found) : null;
    }),

    route("GET", "/groups/{group}/members", ({ group }, { query }) => {
      const wantsBot = query.bots === "only";
      if (!wantsBot && (query.includeInherited !== "true" || query.role)) return null;
      const found = readGroup(world, group);
      if (!found) return missing();
      if (wantsBot) return list([memberRow(world, found.id, gardenBot(world), "member")]);
      const search = lower(textOf(query.q));
      return list(memberList(world, found).filter(({ user }) => lower(user.name).includes(search)));
    }),

    route("GET", "/groups/{group}/attachments", ({ group }) => {
      const path = `/groups/${encodeURIComponent(group)}/posts`;
      return list(gallery(dataOf<Post[]>(posts.handlePostRequest({ method: "GET", path })) ?? []));
    }),
  ]);
}

/** Everybody in a group, and first whoever runs it from the group above. */
function memberList(world: DemoWorld, group: DemoGroup): Member[] {
  const above = group.ancestors?.at(-1);
  const inherited = above && { id: null, isInherited: true, inheritedFrom: shortForm(above) };
  return [
    ...(inherited
      ? eventPeople(world, [7]).map((user) => memberRow(world, group.id, user, "admin", inherited))
      : []),
    ...activeMembers(world, group),
    ...(group.memberCount > 1
      ? eventPeople(world, [8]).map((user) => memberRow(world, group.id, user, "member"))
      : []),
  ];
}

/** The pictures and videos of published posts, ready to be opened. */
function gallery(posts: Post[]): GalleryEntry[] {
  return posts
    .filter((post) => post.publishedAt)
    .flatMap((post) =>
      post.attachments
        .filter(({ kind }) => kind === "image" || kind === "video")
        .map((attachment) => ({
          ...attachment,
          url: attachment.url ?? attachment.hlsUrl,
          postId: post.id,
          postTitle: null,
          createdAt: post.createdAt,
          author: post.author,
        })),
    );
}
