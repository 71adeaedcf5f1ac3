import { rowPlaces, type Place } from "./rowPlaces";

/** Inside the track's edge, between the options, and at both sides of a label. */
export const TRACK_SPACE = 3;
export const SEGMENT_GAP = 2;
export const SEGMENT_SPACE = 14;
export const SHARED_SEGMENT_SPACE = 4;

interface SegmentLayout {
  /** All options are as wide, whatever their labels. */
  readonly equal: boolean;
  /** They need more than one row. */
  readonly wraps: boolean;
  /** In the order of the options; empty when they wrap. */
  readonly places: readonly Place[];
}

/** How options with labels of these widths share a track: every label can be read in full, at any text size. */
export function layOutSegments(labels: readonly number[], track: number, fill: boolean): SegmentLayout {
  const count = labels.length;
  const room = track - 2 * TRACK_SPACE - SEGMENT_GAP * (count - 1);
  const space = fill ? SHARED_SEGMENT_SPACE : SEGMENT_SPACE;
  const needs = labels.map((label) => label + 2 * space);
  const placed = (widths: readonly number[]) => rowPlaces(widths, SEGMENT_GAP, TRACK_SPACE);

  const share = room / count;
  // The phone cuts a label off at its share, so one that fills it may need more.
  if (fill && needs.every((need) => need < share - 1))
    return { equal: true, wraps: false, places: placed(labels.map(() => share)) };

  const spare = room - needs.reduce((sum, need) => sum + need, 0);
  // Each width may be rounded.
  if (spare < -count / 2) return { equal: false, wraps: true, places: [] };
  const extra = fill ? spare / count : 0;
  return { equal: false, wraps: false, places: placed(needs.map((need) => need + extra)) };
}
