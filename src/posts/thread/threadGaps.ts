/** Comments that a press on a gap reveals at each of its open ends. */
const REVEAL_BATCH = 3;
/** Fewer comments than this aren't worth a gap: they are shown instead. */
const MIN_GAP = 3;

export type IdSet = ReadonlySet<number>;
export const EMPTY_ID_SET: IdSet = new Set();

/** A run of comments that aren't shown, between two that are. */
export interface ThreadGap {
  /** Null at the start. */
  beforeId: number | null;
  /** Null at the end. */
  afterId: number | null;
  /** Empty when the gap stands only for comments that aren't loaded. */
  hiddenIds: readonly number[];
}

export type Segment = { kind: "item"; id: number } | { kind: "gap"; gap: ThreadGap };

/** `count` is null when the loaded comments can't tell how many the gap stands for. */
export type CountedSegment =
  { kind: "item"; id: number } | { kind: "gap"; gap: ThreadGap; count: number | null };

/** The union of the sets; the first set itself when the others are empty. */
export function withGuaranteed(first: IdSet, ...others: readonly IdSet[]): IdSet {
  if (others.every(({ size }) => size === 0)) return first;
  const union = new Set(first);
  for (const set of others) for (const id of set) union.add(id);
  return union;
}

/**
 * Shows the first `head` ids, the revealed ones, and the guaranteed ones with up to `before` ids in front of each.
 * What lies between becomes gaps.
 */
export function computeVisibility(
  ids: readonly number[],
  guaranteed: IdSet,
  head: number,
  before: number,
  revealed: IdSet,
): Segment[] {
  const shown = ids.map((id, index) => index < head || revealed.has(id));
  ids.forEach((id, index) => {
    if (guaranteed.has(id)) shown.fill(true, Math.max(0, index - before), index + 1);
  });

  const segments: Segment[] = [];
  let beforeId: number | null = null;
  let hiddenIds: number[] = [];
  const closeGap = (afterId: number | null) => {
    if (hiddenIds.length > 0) segments.push({ kind: "gap", gap: { beforeId, afterId, hiddenIds } });
    hiddenIds = [];
  };
  ids.forEach((id, index) => {
    if (!shown[index]) {
      hiddenIds.push(id);
      return;
    }
    closeGap(id);
    segments.push({ kind: "item", id });
    beforeId = id;
  });
  closeGap(null);
  return segments;
}

/**
 * Counts the comments that each gap stands for, and opens the small ones. `total` is the server's count, which may
 * include comments that aren't loaded: with several gaps, nothing tells in which of them they are.
 */
export function gapCounts(
  segments: readonly Segment[],
  total: number | undefined,
  lastId: number | null,
): CountedSegment[] {
  const gaps = segments.flatMap((segment) => (segment.kind === "gap" ? [segment.gap] : []));
  const hidden = gaps.reduce((sum, gap) => sum + gap.hiddenIds.length, 0);
  const unloaded = Math.max(0, (total ?? 0) - (segments.length - gaps.length) - hidden);

  const counted = segments.map((segment): CountedSegment => {
    if (segment.kind === "item") return segment;
    const unknown = unloaded > 0 && gaps.length > 1;
    return { ...segment, count: unknown ? null : segment.gap.hiddenIds.length + unloaded };
  });
  if (unloaded > 0 && gaps.length === 0) {
    counted.push({ kind: "gap", gap: { beforeId: lastId, afterId: null, hiddenIds: [] }, count: unloaded });
  }
  return counted.flatMap(openIfSmall);
}

function openIfSmall(segment: CountedSegment): CountedSegment[] {
  if (segment.kind === "item" || segment.count === null || segment.count >= MIN_GAP) return [segment];
  const { hiddenIds } = segment.gap;
  if (hiddenIds.length < segment.count) return [{ ...segment, count: null }];
  return hiddenIds.map((id) => ({ kind: "item", id }));
}

/** The comments that one press on the gap reveals: next to what is shown already, or all when few would be left. */
export function revealBatch({ beforeId, afterId, hiddenIds }: ThreadGap): readonly number[] {
  const isMiddle = beforeId !== null && afterId !== null;
  const openEnds = isMiddle ? 2 : 1;
  if (hiddenIds.length < REVEAL_BATCH * openEnds + MIN_GAP) return hiddenIds;
  const first = hiddenIds.slice(0, REVEAL_BATCH);
  const last = hiddenIds.slice(-REVEAL_BATCH);
  if (isMiddle) return [...first, ...last];
  return beforeId === null && afterId !== null ? last : first;
}
