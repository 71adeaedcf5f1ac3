/*
 * Checks what is saved when a group goes from one answer about its audience to another. Each start
 * is built from the pair of settings for that answer, and the result has to be exactly the
 * settings that differ. The two tests after the table cover a hidden group without an audience and
 * the patch that closes a group to outsiders.
 */
import { flipPatch, WHO_PAIRS, whoOf, whoPatch, type Who } from "./whoChoices";

/**
 * Approval is on in every start, even a public one, so a case shows whether the patch turns it
 * off.
 */
const settings = (who: Who) => ({ ...WHO_PAIRS[who], requiresApproval: true });
const closed = { audience: "members_only" };
const open = { audience: "open" };
const isPrivate = { privacyLevel: "private_group" };
const hidden = { privacyLevel: "secret_group" };
/** A group that becomes public lets people in without approval. */
const isPublic = { privacyLevel: "public_group", requiresApproval: false };

// From membersApproval to everyone, members_only becomes open, private becomes public and approval
// goes off: three fields.
test.each<[Who, Who, object]>([
  ["members", "members", {}],
  ["members", "membersApproval", isPrivate],
  ["members", "everyone", open],
  ["members", "everyoneApproval", { ...open, ...isPrivate }],
  ["members", "invited", hidden],
  ["membersApproval", "members", isPublic],
  ["membersApproval", "everyone", { ...open, ...isPublic }],
  ["membersApproval", "everyoneApproval", open],
  ["everyone", "members", closed],
  ["everyone", "membersApproval", { ...closed, ...isPrivate }],
  ["everyone", "invited", { ...closed, ...hidden }],
  ["everyoneApproval", "members", { ...closed, ...isPublic }],
  ["everyoneApproval", "membersApproval", closed],
  ["everyoneApproval", "everyone", isPublic],
  ["invited", "members", isPublic],
  ["invited", "everyone", { ...open, ...isPublic }],
])("from %s to %s", (from, to, change) => {
  expect(whoPatch(settings(from), to)).toEqual(change);
});

test("a hidden group is for those invited, whatever its audience; to let members in closes it to others", () => {
  const group = { ...settings("invited"), audience: null };
  expect(whoOf(group)).toBe("invited");
  expect(whoPatch(group, "invited")).toEqual({});
  // A null audience counts as open, so members_only has to be sent.
  expect(whoPatch(group, "membersApproval")).toEqual({ ...closed, ...isPrivate });
});

test("the switch to members only always says so, and keeps the level unless another one is asked for", () => {
  expect(flipPatch(settings("everyone"))).toEqual(closed);
  // Nothing differs here, yet the audience is still sent.
  expect(flipPatch(settings("members"))).toEqual(closed);
  expect(flipPatch(settings("everyone"), "secret_group")).toEqual({ ...closed, ...hidden });
  expect(flipPatch(settings("everyoneApproval"), "public_group")).toEqual({ ...closed, ...isPublic });
});
