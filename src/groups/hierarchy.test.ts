import {
  directParent,
  flipSummary,
  groupPath,
  isSubGroup,
  listNames,
  mayHaveSubGroups,
  nearestAncestor,
  spokenPath,
} from "./hierarchy";
import type { AudiencePreview } from "./records";

const top = { id: 1, slug: "top", name: "Top", depth: 1 };
const middle = { id: 2, slug: "middle", name: "Middle", depth: 2 };

it("tells where a group stands", () => {
  const lone = {};
  expect([isSubGroup(lone), mayHaveSubGroups(lone), directParent(lone), nearestAncestor(lone)]).toEqual([
    false,
    true,
    null,
    null,
  ]);
  expect(groupPath(lone)).toBe("");

  const deep = { depth: 3, ancestors: [top, middle] };
  expect([isSubGroup(deep), mayHaveSubGroups(deep), directParent(deep), nearestAncestor(deep)]).toEqual([
    true,
    false,
    middle,
    middle,
  ]);
  expect(groupPath(deep)).toBe("Top › Middle");
  expect(spokenPath(deep)).toBe("Top, Middle");

  const withGap = { depth: 3, ancestors: [top] };
  expect([directParent(withGap), nearestAncestor(withGap)]).toEqual([null, top]);
});

it("joins names for a sentence", () => {
  expect([[], ["A"], ["A", "B"], ["A", "B", "C"]].map((names) => listNames(names, "og"))).toEqual([
    "",
    "A",
    "A og B",
    "A, B og C",
  ]);
});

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
