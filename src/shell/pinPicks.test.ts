/*
 * Checks the picker's pure steps: building the map page's path from what is chosen, judging a
 * message from the page, and working out the place that follows from a pick.
 */
import { pinPage, placeAfter, placePage, readPick, type GroupPlace } from "./pinPicks";

const NOWHERE: GroupPlace = { baseLocation: null, point: null, address: null };
const point = { lat: 55.5, lng: 12.25 };

test("the map page opens with what is chosen already", () => {
  expect(pinPage()).toBe("/kort/naal");
  expect(pinPage(point)).toBe("/kort/naal?lat=55.5&lng=12.25");
  expect(placePage(NOWHERE)).toBe("/kort/naal?mode=group");
  expect(placePage({ ...NOWHERE, baseLocation: "kommune:0101", point })).toBe(
    "/kort/naal?mode=group&token=kommune%3A0101&lat=55.5&lng=12.25",
  );
});

// Point and address must both be present, though either may be null; the token may be left out.
test.each([
  [{ point, address: "Torvet 1", token: "kommune:0101" }, true],
  [{ point: null, address: null }, true],
  [{ point }, false],
  [{ address: null }, false],
  [{ point: { lat: "55", lng: 12 }, address: null }, false],
  [{ point: null, address: null, token: 5 }, false],
])("the pick %j makes sense: %s", (pick, valid) => {
  expect(readPick({ type: "pin", ...pick }) !== null).toBe(valid);
});

test("a pick changes a place by its area or its point", () => {
  const place = { baseLocation: "kommune:0101", point, address: "Torvet 1" };
  // The point is a copy, so this holds only if points are compared by their coordinates.
  expect(placeAfter(place, { point: { ...point }, address: "Torvet 1" })).toBeNull();
  expect(placeAfter(place, { point: null, address: null })).toEqual({ ...place, point: null, address: null });
  // A null token clears the area, whereas the absent one above keeps it.
  expect(placeAfter(place, { point, address: null, token: null })).toEqual({
    ...place,
    baseLocation: null,
    address: null,
  });
});
