import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Group } from "../records";
import { joinGroup } from "./useJoinGroup";

const INVITED = { status: "invited", role: "member", suspendedUntil: null } as const;

/** The server takes the request, and then the network is gone: the group can't be read again. */
const api = { joinGroup: async () => ({ data: null, meta: {} }) };

test.each<[expected: string, Partial<Group>]>([
  ["member", { privacyLevel: "public_group", requiresApproval: false }],
  ["asked", { privacyLevel: "public_group", requiresApproval: true }],
  ["asked", { privacyLevel: "private_group", requiresApproval: false }],
  ["member", { privacyLevel: "private_group", requiresApproval: true, viewerMembership: INVITED }],
])("nobody is told more than they are: %s", async (expected, fields) => {
  const group = { id: 71, slug: "haven", memberCount: 3, can: {}, ...fields } as Group;
  queryClient.setQueryData(groupKey("haven"), group);
  expect(await joinGroup(api, { group })).toBe(expected);
});
