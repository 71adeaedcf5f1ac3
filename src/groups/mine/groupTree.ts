import { directParent } from "../hierarchy";
import type { GroupSummary } from "../records";

/** A group further down than this stands after all others, at the first level. */
export const MAX_LEVELS = 3;

export interface GroupTreeNode {
  group: GroupSummary;
  /** 1 to `MAX_LEVELS`. */
  level: number;
  children: GroupTreeNode[];
}

export interface GroupTreeRow {
  group: GroupSummary;
  level: number;
  childIds: number[];
  collapsed: boolean;
}

/** The user's groups as they lie below one another. A group whose parent isn't theirs stands by itself. */
export function buildGroupTree(groups: readonly GroupSummary[]): GroupTreeNode[] {
  const ids = new Set(groups.map(({ id }) => id));
  const roots: GroupSummary[] = [];
  const childrenOf = new Map<number, GroupSummary[]>();
  for (const group of groups) {
    const parent = parentAmong(ids, group);
    const beside = parent === null ? roots : childrenOf.get(parent);
    if (beside) beside.push(group);
    else if (parent !== null) childrenOf.set(parent, [group]);
  }

  const placed = new Set<number>();
  const place = (group: GroupSummary, level: number): GroupTreeNode => {
    placed.add(group.id);
    const below = level < MAX_LEVELS ? (childrenOf.get(group.id) ?? []) : [];
    const children = below.filter(({ id }) => !placed.has(id)).map((child) => place(child, level + 1));
    return { group, level, children };
  };
  // The roots again are skipped, which leaves the groups below the last level, and those that name each other.
  return [...roots, ...groups].flatMap((group) => (placed.has(group.id) ? [] : place(group, 1)));
}

function parentAmong(ids: ReadonlySet<number>, group: GroupSummary): number | null {
  const parent = directParent(group)?.id;
  return parent !== undefined && parent !== group.id && ids.has(parent) ? parent : null;
}

/** What the list shows from top to bottom: nothing below a group whose id is in `folds`. */
export function visibleRows(nodes: readonly GroupTreeNode[], folds: ReadonlySet<number>): GroupTreeRow[] {
  return nodes.flatMap(({ group, level, children }) => {
    const collapsed = children.length > 0 && folds.has(group.id);
    const row = { group, level, childIds: children.map((child) => child.group.id), collapsed };
    return [row, ...(collapsed ? [] : visibleRows(children, folds))];
  });
}

const NO_FOLDS: ReadonlySet<number> = new Set();

/** The same groups in the order in which the open tree lists them. */
export function treeOrder(groups: readonly GroupSummary[]): GroupSummary[] {
  return visibleRows(buildGroupTree(groups), NO_FOLDS).map(({ group }) => group);
}

/** The groups that have another one beside them to change places with. */
export function movableGroups(order: readonly GroupSummary[]): ReadonlySet<number> {
  const ids = new Set(order.map(({ id }) => id));
  const isExtra = ({ group }: GroupTreeNode) => parentAmong(ids, group) !== null;
  const movable = new Set<number>();
  const add = (beside: readonly GroupTreeNode[]) => {
    for (const { group, children } of beside) {
      if (beside.length > 1) movable.add(group.id);
      add(children);
    }
  };
  const roots = buildGroupTree(order);
  add(roots.filter((root) => !isExtra(root)));
  add(roots.filter(isExtra));
  return movable;
}

export interface Move {
  /** The list to save. The tree that it makes may list the groups in another order. */
  order: GroupSummary[];
  /** Where the tree has the moved group then. */
  at: number;
}

/**
 * Moves a group within `order`, which is in tree order. Null when the tree stays as it is, because groups change places
 * only with those beside them. With `scan`, the group goes on the same way until it has passed one of them.
 */
export function moveInTree(
  order: readonly GroupSummary[],
  from: number,
  to: number,
  scan = false,
): Move | null {
  const moving = order[from];
  const step = Math.sign(to - from);
  if (!moving || step === 0) return null;
  const others = order.filter((group) => group !== moving);
  const movedTo = (index: number): Move | null => {
    const candidate = [...others.slice(0, index), moving, ...others.slice(index)];
    const shown = treeOrder(candidate);
    const changed = shown.some(({ id }, place) => id !== order[place]?.id);
    return changed ? { order: candidate, at: shown.indexOf(moving) } : null;
  };

  // Where the whole way changes nothing, no part of it does.
  if (scan && !movedTo(step > 0 ? order.length - 1 : 0)) return null;
  for (let index = to; index >= 0 && index < order.length; index += step) {
    const move = movedTo(index);
    if (move || !scan) return move;
  }
  return null;
}

/** Makes a move of `moving` in a list that may be another one by now: the group comes behind the one it was put behind. */
export function sameMove({ order }: Move, moving: GroupSummary) {
  const before = order.slice(0, order.indexOf(moving)).reverse();
  return (groups: readonly GroupSummary[]): GroupSummary[] => {
    const now = treeOrder(groups);
    const others = now.filter(({ id }) => id !== moving.id);
    const places = before.map((group) => others.findIndex(({ id }) => id === group.id));
    const place = 1 + (places.find((index) => index >= 0) ?? -1);
    return [...others.slice(0, place), ...now.filter(({ id }) => id === moving.id), ...others.slice(place)];
  };
}
