import { tabPeek } from "./tabPeek";

it.each([
  ["nothing when the cut tab already shows about half", [100, 100], 150, 0],
  ["just enough to cut the last tab near its middle", [100, 100, 100], 300, 5.5],
  ["nothing for a single tab", [400], 300, 0],
  ["nothing before the row is measured", [100, 100], 0, 0],
  ["nothing when all tabs fit", [100, 100], 204, 0],
  // The tab can't be brought near its middle: 20 px is the nearest that any extra reaches.
  ["the nearest to one half when none is near", [30, 1000], 200, 0],
])("%s", (_name, widths, available, extra) => {
  expect(tabPeek(widths, 4, available)).toBe(extra);
});
