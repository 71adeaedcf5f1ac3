/**
 * Checks which folds are written back after toggles, from stored values that are missing, damaged
 * or full. The secure store is replaced by two mocks, one giving the stored text and one catching
 * what is written.
 */
const mockStore = { readSecret: jest.fn(), writeSecret: jest.fn() };
jest.mock("@/platform/secureStore", () => mockStore);

/** What is stored once these groups were folded, or folded out again, by an app that began with `stored`. */
function afterToggles(stored: string | null, ...ids: number[]): unknown {
  // The module keeps its folds once read, so each case needs a fresh copy of it.
  jest.resetModules();
  mockStore.readSecret.mockReturnValue(stored);
  const { toggleGroupFold } = require("./groupFolds") as typeof import("./groupFolds");
  ids.forEach(toggleGroupFold);
  expect(mockStore.readSecret).toHaveBeenCalledTimes(1);
  return JSON.parse(mockStore.writeSecret.mock.lastCall?.[1]);
}

/**
 * Holds 0 to 99, the most that are kept. Folding 100 as well pushes out 0, the earliest.
 */
const hundred = Array.from({ length: 100 }, (_, index) => index);

it.each([
  ["nothing", null, [1, 2, 1], [2]],
  ["other values too", '[3, "x", 5]', [7], [3, 5, 7]],
  ["no list", '{"3": true}', [7], [7]],
  ["no JSON", "[3,", [7], [7]],
  ["as many as there may be", JSON.stringify(hundred), [100], [...hundred.slice(1), 100]],
])("begins with %s", (_, stored, toggled, expected) => {
  expect(afterToggles(stored, ...toggled)).toEqual(expected);
});
