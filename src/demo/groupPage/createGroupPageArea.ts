/*
 * Answers the requests behind a group's members, attachments, documents and custom emojis, the
 * last two through route lists built elsewhere and spread in here. The members route picks one of
 * several lists by its query, and the order of those checks decides which parameter wins. Member
 * rows are built afresh from the world on a request, so nothing is stored here. Attachments are
 * derived from the answer to the group's own posts request.
 */
import type { Member } from "@/admin/records";
import type { GalleryEntry, GroupReference } from "@/groups/records";
import type { Post } from "@/posts/records";
import { encoded } from "@/session/api/seg";
import { dataOf, list, missing } from "../answers";
import type { AreaHandler, DemoGroup, DemoWorld, PostArea } from "../area";
import { GARDEN, readGroup, shortForm } from "../groups";
import { activeMembers, memberRow } from "../members";
import { demoPerson, gardenBot, isPersonId, PEOPLE } from "../people";
import { polledList } from "../posts/polled";
import { firstOf, route } from "../route";
import { lower, textOf } from "../values";
import { customEmojiRoutes } from "./customEmojis";
import { documentRoutes } from "./documents";
import { eventPeople } from "../events/eventPeople";

/** The tabs of a group's page, except its posts and events. */
export function createGroupPageArea(world: DemoWorld, posts: PostArea): AreaHandler {
  return firstOf([
    ...documentRoutes(world, posts),
    ...customEmojiRoutes(world),

    route("GET", "/groups/{group}/members", ({ group: reference }, { query }) => {
      // Whoever isn't an active member is known only to those who run the group.
      if (query.status && query.status !== "active") return null;
      // An unknown group is not refused here, because the branches below treat it differently: the
      // mention list still answers, the others give missing().
      const group = readGroup(world, reference);
      const search = lower(textOf(query.q));
      const named = ({ user }: Member) => lower(user.name).includes(search);
      // This is checked first, so the bot is the whole answer whatever `q` or `role` say.
      if (query.bots === "only") {
        return group ? list([memberRow(world, group.id, gardenBot(world), "member")]) : missing();
      }
      // With a `role` given, the request falls through to the plain list below, which can filter
      // by role.
      if (query.includeInherited === "true" && !query.role) {
        return group ? list(memberList(world, group).filter(named)) : missing();
      }
      // Only the composer's list of people to mention sends `q`, even when nothing has been typed.
      if ("q" in query) return polledList(mentionCandidates(world, group ?? GARDEN).filter(named));
      // The optional chaining lets an unknown group and one whose content the viewer may not read
      // end in the same answer.
      if (!group?.can.readContent) return missing();
      // The role filter must run before the cut below, so that `limit` counts matching rows only.
      // Without a `limit`, at most 20 rows are sent.
      const rows = activeMembers(world, group).filter(({ role }) => !query.role || role === query.role);
      return polledList(rows.slice(0, Number(query.limit ?? 20)));
    }),

    route("GET", "/groups/{group}/attachments", ({ group }) => {
      // Asking the world for the posts, instead of reading them directly, bases the gallery on
      // what that request answers. If it carries no data, the gallery is empty.
      const path = `/groups/${encoded(group)}/posts`;
      return list(gallery(dataOf<Post[]>(world.handle({ method: "GET", path })) ?? []));
    }),
  ]);
}

/** Everybody in a group, and first whoever runs it from the group above. */
function memberList(world: DemoWorld, group: DemoGroup): Member[] {
  // The last ancestor is the nearest group above. A group without ancestors leaves `inherited`
  // undefined and gets no row for person 7; person 8 is added at the end only when more than one
  // member is counted.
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

/**
 * Takes everybody in PEOPLE, whether or not they belong to the group, so the rows have a null id.
 * Object keys are strings and become numbers before isPersonId checks them.
 */
function mentionCandidates(world: DemoWorld, group: GroupReference): Member[] {
  return Object.keys(PEOPLE)
    .map(Number)
    .filter(isPersonId)
    .map((id) => memberRow(world, group.id, demoPerson(world, id), "member", { id: null }));
}

/** The pictures and videos of published posts, ready to be opened. */
function gallery(posts: Post[]): GalleryEntry[] {
  // Drafts, which have no publishedAt, drop out first. A video without a plain url is opened by
  // its hlsUrl.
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
