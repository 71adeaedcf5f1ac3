/**
 * Runs the haptics switch against a mocked store and a mocked platform, and counts the effects
 * that get through. Covers stored values, none at all, and a store that throws.
 */
const mockStore = { readSecret: jest.fn(), writeSecret: jest.fn() };
const mockFelt = jest.fn();
jest.mock("@/platform/secureStore", () => mockStore);
jest.mock("@/platform/haptics", () => ({ selectionAsync: mockFelt }));

function fail(): never {
  throw new Error("locked");
}

/** The module as it is at the start of a process. */
function start(): typeof import("./haptics") {
  // The module remembers the choice once it is read, so without a fresh copy the first stored
  // value would decide every later case.
  jest.resetModules();
  return require("./haptics");
}

test.each([
  [null, 1],
  ["0", 0],
  ["1", 1],
  ["", 1],
])("stored %j: %d felt", async (stored, times) => {
  mockStore.readSecret.mockReturnValue(stored);
  await start().selectionAsync();
  expect(mockFelt).toHaveBeenCalledTimes(times);
});

test("a store that fails leaves them on, and a choice holds all the same", async () => {
  mockStore.readSecret.mockImplementation(fail);
  mockStore.writeSecret.mockImplementation(fail);
  const { hapticsOn, setHapticsOn, selectionAsync } = start();
  expect(hapticsOn()).toBe(true);
  setHapticsOn(false);
  await selectionAsync();
  expect(mockFelt).not.toHaveBeenCalled();
});
