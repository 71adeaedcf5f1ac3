import type { Group } from "@/groups/records";
import type { Api } from "@/session/api/createApi";
import type { Making } from "@/session/api/sendOnce";
import { changedFields } from "@/ui/forms/changedFields";
import type { GroupCreateBody, SubGroupCreateBody } from "./records";

const CHANGEABLE = ["name", "description", "coverImageUploadId"] as const;

/** How a new group is made, and what becomes of one that arrived without an answer and was changed in the form since. */
export function makingGroup<Body extends GroupCreateBody | SubGroupCreateBody>(
  api: Pick<Api, "createGroup" | "group" | "updateGroup" | "deleteGroup">,
): Making<Body, Group> {
  return {
    send: async (body, key) => (await api.createGroup(body, key)).data,
    find: async ({ id }) => (await api.group(id)).data,
    async change({ id }, wanted, sent) {
      const changed = Object.entries({ ...changedFields(wanted, sent), ...changedFields(sent, wanted) });
      if (changed.every(([field]) => CHANGEABLE.some((one) => one === field))) {
        return (await api.updateGroup(id, Object.fromEntries(changed))).data;
      }
      // Its other settings belong together. Nobody has joined it yet: it is made anew.
      await api.deleteGroup(id);
      return null;
    },
  };
}
