/*
 * Checks the paths and picks of the map picker through the requests that forms make, so that the
 * place remembered between picks is tested too.
 */
import { pinPage, placeRequest, readPick, type GroupPlace, type PinPick } from "./pinPicks";

const NOWHERE: GroupPlace = { baseLocation: null, point: null, address: null };
const point = { lat: 55.5, lng: 12.25 };

test("the map page opens with what is chosen already", () => {
  expect(pinPage()).toBe("/kort/naal");
  expect(pinPage(point)).toBe("/kort/naal?lat=55.5&lng=12.25");
  // The path is fixed when the request is made, so the callback can be empty.
  const placePage = (place: GroupPlace) => placeRequest(place, () => {}).path;
  expect(placePage(NOWHERE)).toBe("/kort/naal?mode=group");
  expect(placePage({ ...NOWHERE, baseLocation: "kommune:0101", point })).toBe(
    "/kort/naal?mode=group&token=kommune%3A0101&lat=55.5&lng=12.25",
  );
});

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

test("a form hears of each pick that changes its place, also of the one that changes it back", () => {
  const place = { baseLocation: "kommune:0101", point, address: "Torvet 1" };
  const told = jest.fn();
  // One request serves all the picks below, and each pick is compared with the place left by the
  // one before.
  const { onPick } = placeRequest(place, told);
  // The first pick repeats the place and is not reported. The second keeps the area because it has
  // no token; the third clears it with null. The last equals the starting place, yet is reported
  // because the current place is then empty.
  const picks: [PinPick, GroupPlace | null][] = [
    [{ point: { ...point }, address: "Torvet 1" }, null],
    [
      { point: null, address: null },
      { ...place, point: null, address: null },
    ],
    [{ point: null, address: null, token: null }, NOWHERE],
    [{ point, address: "Torvet 1", token: "kommune:0101" }, place],
  ];
  for (const [pick, next] of picks) {
    onPick(pick);
    expect(told.mock.calls).toEqual(next ? [[next]] : []);
    told.mockClear();
  }
});
