/*
 * Checks how groups become a tree, which rows folds hide, and where a move takes a group. Groups
 * are written as paths and results as strings of names, so a case can be read at a glance. Ids are
 * computed from names, which ties a group to the ancestors that other paths mention.
 */
import type { GroupAncestor, GroupSummary } from "../records";
import { buildGroupTree, moveInTree, movableGroups, treeOrder, visibleRows } from "./groupTree";

/** A group by the names of those above it and its own: "A/B/C". */
function group(path: string, changes: Partial<GroupSummary> = {}): GroupSummary {
  const names = path.split("/");
  // For "A/B/C", the ancestors are A at depth 1 and B at depth 2, and the group itself is C at
  // depth 3.
  const ancestors = names
    .slice(0, -1)
    .map((name, at) => ({ id: idOf(name), depth: at + 1 }) as GroupAncestor);
  const name = names.at(-1) ?? "";
  // `changes` come last, so a case can replace a correct depth or ancestor with a broken one.
  return { id: idOf(name), name, depth: names.length, ancestors, ...changes } as GroupSummary;
}

/**
 * "A" gives 65 and "P1" gives 80 * 100 + 49 = 8049. The same name has the same id in every path,
 * so names must be unique within a case.
 */
const idOf = (name: string) => [...name].reduce((id, letter) => id * 100 + letter.charCodeAt(0), 0);
const list = (...paths: string[]) => paths.map((path) => group(path));
const names = (groups: readonly GroupSummary[]) => groups.map(({ name }) => name).join(" ");
/** "A >B >>C": each row with its level. */
const shown = (groups: GroupSummary[], ...folded: string[]) =>
  visibleRows(buildGroupTree(groups), new Set(folded.map(idOf)))
    .map(({ group: { name }, level, collapsed }) => ">".repeat(level - 1) + name + (collapsed ? "+" : ""))
    .join(" ");

// A group whose parent is missing becomes a root, even if a group further up is there. D and E lie
// below the third level, so they come last and flat, E first as in the input. Where A and B name
// each other, neither is lost: A, the first given, becomes the root, after C.
it.each([
  ["nothing", [], ""],
  ["three levels", list("A/B/C", "A/B", "A"), "A >B >>C"],
  ["a group whose own parent isn't among them", list("A", "A/B/C"), "A C"],
  [
    "a fourth level, after all others and with what is below it",
    list("A", "A/B/C/D/E", "A/B", "A/B/C", "A/B/C/D", "F"),
    "A >B >>C F E D",
  ],
  [
    "a group that names itself",
    [group("A", { depth: 2, ancestors: [{ id: idOf("A"), depth: 1 } as GroupAncestor] })],
    "A",
  ],
  ["two that name each other", [group("B/A"), group("A/B"), group("C")], "C A >B"],
  ["a group without a depth", [group("A"), group("A/B", { depth: undefined })], "A B"],
  ["a group that came twice", list("A", "A"), "A"],
])("the tree of %s", (_, groups, expected) => {
  expect(shown(groups)).toBe(expected);
});

it("hides what is below a folded group, and knows no fold of a group without any", () => {
  // Folding A hides C too, two levels down. D has nothing below it, so its fold leaves no plus
  // sign.
  const groups = list("A", "A/B", "A/B/C", "D");
  expect(shown(groups, "A", "D")).toBe("A+ D");
  expect(shown(groups, "B")).toBe("A >B+ D");
});

describe("moving", () => {
  // The indexes are P 0, P1 1, P2 2, R 3, R1 4 and S 5.
  const order = list("P", "P/P1", "P/P2", "R", "R/R1", "S");

  // The columns are from, to, scan, the order to save and `at`. In the first case index 1 is P's
  // own child, so only a scan goes on past R. P then stands at 3 in the saved order, but `at` is
  // 2, its place in the tree that follows: R R1 P P1 P2 S.
  it.each([
    ["a root over the next one with all below it", 0, 1, true, "P1 P2 R P R1 S", 2],
    ["a root not far enough", 0, 1, false, null, null],
    ["a child before its sibling", 2, 1, false, "P P2 P1 R R1 S", 1],
    ["a first child up", 1, 0, true, null, null],
    ["an only child", 4, 5, true, null, null],
    ["a root to the top", 5, 0, true, "S P P1 P2 R R1", 0],
    ["to where it is", 3, 3, true, null, null],
    ["past the end", 5, 6, true, null, null],
  ])("%s", (_, from, to, scan, saved, at) => {
    const move = moveInTree(order, from, to, scan);
    expect(move && names(move.order)).toBe(saved);
    expect(move && move.at).toBe(at);
  });

  it("is offered to exactly those groups that can move", () => {
    const deep = treeOrder(list("A", "A/B", "A/C", "A/C/D", "E", "E/F", "E/F/G/H", "E/F/G"));
    // A group can move if a scan towards either end gets it past another. `movableGroups` must
    // agree, since it decides which rows `ReorderRow` disables.
    const canMove = deep.filter((_, index) =>
      [0, deep.length - 1].some((end) => moveInTree(deep, index, end, true)),
    );
    expect(deep.filter(({ id }) => movableGroups(deep).has(id))).toEqual(canMove);
    // D, F and G are only children, and H, at the fourth level, has no other to change places
    // with.
    expect(names(canMove)).toBe("A B C E");
  });
});
