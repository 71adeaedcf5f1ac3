/*
 * Answers reads of a group's posts and two small lookups with fixed data. The posts are taken from
 * the shared store at each request, so what other routes have changed shows the next time the
 * client asks.
 */
import { missing } from "../answers";
import type { AreaHandler, DemoWorld } from "../area";
import { readGroup } from "../groups";
import { route } from "../route";
import { polled, polledList } from "./polled";
import { latestPosts, type PostStore } from "./store";

/** The posts of a group, and what is known of the groups without being in one. */
export function groupRoutes(world: DemoWorld, store: PostStore): AreaHandler[] {
  return [
    route("GET", "/groups/{group}/posts", ({ group: reference }) => {
      const group = readGroup(world, reference);
      // An unknown group and one whose content is closed to the viewer get the same answer.
      if (!group?.can.readContent) return missing();
      return polledList(
        latestPosts(world, store)
          .filter((post) => post.group.id === group.id)
          .sort((a, b) => Number(b.isPinned) - Number(a.isPinned)),
      );
    }),

    route("POST", "/invite-links/{id}/link", ({ id }) =>
      polled({ url: `${world.origin}/invitationer/link/${id === 1 ? "naboven" : `nabo-${id}`}` }),
    ),

    route("GET", "/group-count", () => polled({ total: 847, withoutLocation: 812 })),
  ];
}
