/*
 * Gathers the calls for making a group: sending it, fetching it by id, seeking it among the user's
 * groups and opening it.
 */
import { groupAddress } from "@/groups/groupAddress";
import type { Group } from "@/groups/records";
import type { Api } from "@/session/api/createApi";
import { findListed } from "@/session/api/findListed";
import type { Making } from "@/session/api/sendOnce";
import type { GroupCreateBody, SubGroupCreateBody } from "./records";

/** How a new group is made, and found among the user's own when its answer was lost. */
export function makingGroup<Body extends GroupCreateBody | SubGroupCreateBody>(
  api: Pick<Api, "createGroup" | "group" | "groups">,
  openPath: (path: string) => void,
): Making<Body, Group> {
  return {
    send: async (body, key) => (await api.createGroup(body, key)).data,
    find: ({ id }) => api.group(id),
    // An older namesake mustn't be taken for the new group, so name, parent, the right to
    // administer and a creation time after since must all fit. Names are compared trimmed, as
    // createGroupBody sends them, and a group without a parent counts as null to match the body.
    seek: ({ name, parentGroupId }, since) =>
      findListed(
        (cursor) => api.groups({ member: "me", limit: 100, cursor }),
        (groups) =>
          groups.find(
            (group) =>
              group.name.trim() === name &&
              (group.parentGroup?.id ?? null) === parentGroupId &&
              group.can.administer &&
              Date.parse(group.createdAt) > since,
          ) ?? null,
      ),
    open: ({ slug }) => openPath(groupAddress(slug)),
  };
}
