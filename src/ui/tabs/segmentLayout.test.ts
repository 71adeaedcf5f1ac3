/*
 * Checks where options stand in a track, and that the places are empty just when the options wrap.
 */
import { layOutSegments } from "./segmentLayout";

const places = (...pairs: [x: number, width: number][]) => pairs.map(([x, width]) => ({ x, width }));

// A track of 208 leaves 200 for two options: needs of 108 and 28 spare 64, so each gets 32 more.
it.each([
  ["as wide as their labels", [40, 20], 124, false, places([3, 68], [73, 48])],
  ["equal shares of the track", [40, 20], 208, true, places([3, 100], [105, 100])],
  ["what is left, when a label needs more than its share", [100, 20], 208, true, places([3, 140], [145, 60])],
  ["more than one row, when a label wouldn't be seen whole", [100, 100], 208, true, []],
])("options get %s", (_, labels, track, fill, expected) => {
  const layout = layOutSegments(labels, track, fill);
  expect(layout.places).toEqual(expected);
  expect(layout.wraps).toBe(expected.length === 0);
});
