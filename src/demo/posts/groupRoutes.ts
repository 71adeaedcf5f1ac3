import type { Post } from "@/posts/records";
import { done, missing } from "../answers";
import type { AreaHandler, DemoGroup, DemoWorld } from "../area";
import { findGroup, GARDEN, readGroup } from "../groups";
import { activeMembers, memberRow } from "../members";
import { demoPerson, isPersonId, PEOPLE } from "../people";
import { route } from "../route";
import { sampleRules } from "../rules";
import { lower, textOf } from "../values";
import { groupRecord } from "./groupRecord";
import { polled, polledList } from "./polled";
import { latestPosts, needsApproval, type PostStore } from "./store";

/** What a group's page shows: its record, posts, rules and members, and the viewer's own place in it. */
export function groupRoutes(world: DemoWorld, store: PostStore): AreaHandler[] {
  const rules = sampleRules(world);

  return [
    route("GET", "/groups/{group}", ({ group }) => {
      const found = findGroup(group);
      return found ? polled(groupRecord(world, store, found)) : missing();
    }),

    route("GET", "/groups/{group}/posts", ({ group }) => {
      const readable = readableGroup(world, group);
      return readable ? polledList(postsOfGroup(world, store, readable.id)) : missing();
    }),

    route("GET", "/groups/{group}/rules", () => polledList(rules)),

    route("GET", "/groups/{group}/members", ({ group }, { query }) => {
      // Only the composer's list of people to mention sends `q`, even when nothing has been typed.
      if ("q" in query) return polledList(mentionCandidates(world, group, textOf(query.q)));
      const readable = readableGroup(world, group);
      if (!readable) return missing();
      const rows = activeMembers(world, readable).filter(({ role }) => !query.role || role === query.role);
      return polledList(rows.slice(0, Number(query.limit ?? 20)));
    }),

    route("any", "/groups/{group}/membership", ({ group }, { method, body }) => {
      const found = findGroup(group);
      if (!found) return missing();
      const membership = store.memberships.get(found.id);
      if (method === "DELETE") {
        store.memberships.delete(found.id);
        return done();
      }
      if (method === "PUT" && !membership) {
        const status = needsApproval(found) ? "pending" : "active";
        store.memberships.set(found.id, { status, role: "member", isFavourite: false });
      }
      if (method === "PATCH" && membership && typeof body.isFavourite === "boolean") {
        membership.isFavourite = body.isFavourite;
      }
      return polled(null);
    }),

    route("POST", "/invite-links/{id}/link", ({ id }) =>
      polled({ url: `${world.origin}/invitationer/link/${id === 1 ? "naboven" : `nabo-${id}`}` }),
    ),

    route("GET", "/group-count", () => polled({ total: 847, withoutLocation: 812 })),
  ];
}

function readableGroup(world: DemoWorld, reference: string): DemoGroup | null {
  const group = readGroup(world, reference);
  return group?.can.readContent ? group : null;
}

function postsOfGroup(world: DemoWorld, store: PostStore, groupId: number): Post[] {
  return latestPosts(world, store)
    .filter((post) => post.group.id === groupId)
    .sort((a, b) => Number(b.isPinned) - Number(a.isPinned));
}

function mentionCandidates(world: DemoWorld, group: string, q: string) {
  const groupId = (findGroup(group) ?? GARDEN).id;
  return Object.keys(PEOPLE)
    .map(Number)
    .filter(isPersonId)
    .map((id) => demoPerson(world, id))
    .filter(({ name }) => lower(name).includes(lower(q)))
    .map((user) => memberRow(world, groupId, user, "member", { id: null }));
}
