/*
 * Calls leaveGroup with an api whose leave request is always refused or lost, and compares whether
 * the promise resolves with the row's last value. The third value is what reading the group would
 * give, either a record or an error.
 */
import { ApiError } from "@/session/api/ApiError";
import type { Group } from "../records";
import { leaveGroup } from "./leaveGroup";

const LOST = new ApiError(0, null);
const member = { viewerMembership: { status: "active", role: "member", suspendedUntil: null } } as Group;
const outsider = { viewerMembership: null } as Group;

test.each([
  ["has left, as the group says", LOST, outsider, true],
  ["has left a group that only members see", LOST, new ApiError(404, null), true],
  ["is still a member", LOST, member, false],
  ["may be a member, as nobody answers", LOST, LOST, false],
  ["was refused", new ApiError(409, null), outsider, false],
])("who leaves and gets no good answer %s", async (_, failure, group, hasLeft) => {
  const result = await leaveGroup(
    {
      // Rejected inside the function, so that no rejection exists before somebody is there to
      // handle it.
      leaveGroup: () => Promise.reject(failure),
      group: () =>
        group instanceof ApiError ? Promise.reject(group) : Promise.resolve({ data: group, meta: {} }),
    },
    "haven",
  ).then(
    () => true,
    () => false,
  );
  expect(result).toBe(hasLeft);
});
