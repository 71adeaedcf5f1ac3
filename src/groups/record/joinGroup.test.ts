/*
 * Checks what joinGroup reports and what it and leaveGroup leave in the cached record, using small
 * fake apis in place of the server. The tests share one query client under the slug "haven", so
 * those that look at the cache put their own record there first. The last test concerns requests
 * that fail, where the group's own record tells whether the request arrived.
 */
import { ApiError } from "@/session/api/ApiError";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Group } from "../records";
import { cachedGroup } from "./cachedGroup";
import { leaveGroup } from "./leaveGroup";
import { joinGroup } from "./useJoinGroup";

const INVITED = { status: "invited", role: "member", suspendedUntil: null } as const;

/**
 * Being async, it gives a rejected promise and doesn't throw at the call, just as a failed request
 * would.
 */
const lost = async () => {
  throw new ApiError(0, "no answer");
};
/** The server takes the request, and then the network is gone: the group can't be read again. */
const api = { joinGroup: async () => ({ data: null, meta: {} }), group: lost };

test.each<[expected: string, Partial<Group>]>([
  ["member", { privacyLevel: "public_group", requiresApproval: false }],
  ["asked", { privacyLevel: "public_group", requiresApproval: true }],
  ["asked", { privacyLevel: "private_group", requiresApproval: false }],
  ["member", { privacyLevel: "private_group", requiresApproval: true, viewerMembership: INVITED }],
])("nobody is told more than they are: %s", async (expected, fields) => {
  // isGroupRecord knows a record by its slug or id together with memberCount and can. Without
  // these fields the cached copy would neither be patched nor found.
  const group = { id: 71, slug: "haven", memberCount: 3, can: {}, ...fields } as Group;
  queryClient.setQueryData(groupKey("haven"), group);
  expect(await joinGroup(api, { group })).toBe(expected);
  const isIn = expected === "member";
  expect(cachedGroup("haven")?.can).toMatchObject({ join: false, leave: isIn, withdraw: !isIn });
});

// Leaving patches the membership to null, which makes join true and leave false. The other
// permissions are kept, so readContent stays as it was until the group is read.
test("who leaves a group can ask to join again before it has been read", async () => {
  const can = { join: false, leave: true, readContent: true };
  queryClient.setQueryData(groupKey("haven"), { id: 71, slug: "haven", memberCount: 3, can });
  await leaveGroup({ leaveGroup: async () => ({ data: null, meta: {} }) }, "haven");
  expect(cachedGroup("haven")?.can).toMatchObject({ join: true, leave: false, readContent: true });
});

test("a request whose answer was lost has failed only when the group doesn't know of it", async () => {
  const group = { id: 71, slug: "haven", memberCount: 3, can: {}, requiresApproval: true } as Group;
  const now = (viewerMembership: Group["viewerMembership"]) => ({
    joinGroup: lost,
    group: async () => ({ data: { ...group, viewerMembership }, meta: {} }),
  });
  const pending = { status: "pending", role: "member", suspendedUntil: null } as const;
  expect(await joinGroup(now(pending), { group })).toBe("asked");
  // With no membership, or only an invitation, the record doesn't show that the request arrived,
  // so the first error with its status 0 comes through.
  await expect(joinGroup(now(null), { group })).rejects.toMatchObject({ status: 0 });
  await expect(joinGroup(now(INVITED), { group })).rejects.toMatchObject({ status: 0 });
  // The record says "pending" here too, yet NoLongerWanted must reach the caller and not turn into
  // "asked".
  const left = { ...now(pending), joinGroup: () => Promise.reject(new NoLongerWanted()) };
  await expect(joinGroup(left, { group })).rejects.toThrow(NoLongerWanted);
});
