/*
 * Checks the helpers on a group without fields, one three levels deep and one with a gap above it.
 */
import {
  directParent,
  groupPath,
  isSubGroup,
  mayHaveSubGroups,
  nearestAncestor,
  spokenPath,
} from "./hierarchy";

const top = { id: 1, slug: "top", name: "Top", depth: 1 };
const middle = { id: 2, slug: "middle", name: "Middle", depth: 2 };

it("tells where a group stands", () => {
  // A missing depth counts as 1, which is below the limit of 3.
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

  // Depth 3 needs a parent at depth 2, but only depth 1 is listed.
  const withGap = { depth: 3, ancestors: [top] };
  expect([directParent(withGap), nearestAncestor(withGap)]).toEqual([null, top]);
});
