/*
 * Checks the counts that flipSummary draws from a preview, and that removing only the acting user
 * already makes the summary non-empty.
 */
import { flipSummary } from "./flipSummary";
import type { AudiencePreview } from "./records";

it("sums up what a switch to members only undoes", () => {
  const nothing: AudiencePreview = {
    removed: [],
    removedCount: 0,
    withdrawnInviteCount: 0,
    descendantRemovedCount: 0,
    actorRemoved: false,
  };
  expect(flipSummary(nothing).empty).toBe(true);
  expect(flipSummary({ ...nothing, actorRemoved: true }).empty).toBe(false);
  // Six are removed but four listed, which leaves 2 unnamed; one listed invitation and two
  // withdrawn ones make 3.
  expect(
    flipSummary({
      ...nothing,
      removed: [
        { status: "active", user: { name: "A" } },
        { status: "active", user: { name: null } },
        { status: "pending", user: { name: "B" } },
        { status: "invited", user: { name: "C" } },
      ],
      removedCount: 6,
      withdrawnInviteCount: 2,
    }),
  ).toMatchObject({ active: ["A", ""], applications: 1, invitations: 3, unnamed: 2, empty: false });
});
