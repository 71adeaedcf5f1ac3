/*
 * Starts the appearance and look modules against a storage held in memory and a phone setting
 * moved by hand. `start` fills the storage, loads both modules afresh and applies what is stored,
 * as the app does when it loads. The tests then read the look, the theme choice and the last
 * colour scheme override, and change things through the returned functions or `mockPhone.tell`.
 */
import type { PhoneSetting } from "@/platform/spoken/accessibility";

/**
 * The `mock` prefix is needed: Jest lifts `jest.mock` calls above the rest and lets their
 * factories refer only to outside variables named like this.
 */
const mockStore = {
  values: new Map<string, string>(),
  failing: new Set<string>(),
  read(key: string) {
    if (mockStore.failing.has(key)) throw new Error("locked");
    return mockStore.values.get(key) ?? null;
  },
};
/**
 * `answer` is what the first read of the setting gives; `tell` is replaced by the app's listener
 * once it subscribes.
 */
const mockPhone = { tell: (_on: boolean) => {}, answer: Promise.resolve(false) };
const mockOverride = jest.fn();

jest.mock("@/platform/secureStore", () => ({
  readSecret: (key: string) => mockStore.read(key),
  writeSecret: (key: string, value: string) => {
    // Called only for its throw, so that a key in `failing` can't be written either.
    mockStore.read(key);
    mockStore.values.set(key, value);
  },
}));
jest.mock("@/platform/colourScheme", () => ({
  overrideColourScheme: (choice: string) => mockOverride(choice),
}));
jest.mock("@/platform/spoken/accessibility", () => ({
  phoneSetting: (): PhoneSetting => ({
    read: () => mockPhone.answer,
    onChange(listener) {
      mockPhone.tell = listener;
      return () => {};
    },
  }),
}));

/** The app as it starts with what is stored. */
function start(stored: Record<string, string> = {}, failing: string[] = []) {
  mockStore.values = new Map(Object.entries(stored));
  mockStore.failing = new Set(failing);
  // The modules keep their state in module-level stores. Without the reset, one test's choices
  // would carry over to the next; both are required after the same reset so that they share one
  // instance of the look.
  jest.resetModules();
  const appearance = require("./appearance") as typeof import("./appearance");
  const look = require("./look") as typeof import("./look");
  appearance.applyStoredAppearance();
  return { ...appearance, ...look };
}

test("the first frame has the stored theme and look", () => {
  const app = start({
    "kavro.theme": "dark",
    "kavro.textSize": "larger",
    "kavro.boldText": "1",
    "kavro.highContrast": "0",
  });
  // Only the last call counts, since the mock keeps the calls of earlier tests.
  expect(mockOverride).toHaveBeenLastCalledWith("dark");
  expect(app.themeChoice()).toBe("dark");
  expect(app.getLook()).toEqual({
    textSize: "larger",
    boldText: true,
    highContrast: false,
    phoneBold: false,
    phoneContrast: false,
    scale: 1.3,
    bold: true,
    contrast: false,
  });
});

// Matching is exact: "Dark" fails on its capital, and "true" isn't the "1" that stands for a
// switch turned on.
test("stored values that aren't understood count as none", () => {
  const app = start({ "kavro.theme": "Dark", "kavro.textSize": "huge", "kavro.boldText": "true" });
  expect(mockOverride).toHaveBeenLastCalledWith("system");
  expect(app.getLook()).toEqual(app.DEFAULT_LOOK);
});

// Each row has the key that fails, then the theme and scale expected. The theme is read first, so
// its failure also skips the look. When the contrast fails, the dark theme is already set, but the
// stored text size isn't applied and the scale stays 1.
test.each([
  ["kavro.theme", "system", 1],
  ["kavro.highContrast", "dark", 1],
])(
  "when %s can't be read, the app starts with what came before it and still follows the phone",
  (key, theme, scale) => {
    const app = start({ "kavro.theme": "dark", "kavro.textSize": "large" }, [key]);
    expect(mockOverride).toHaveBeenLastCalledWith(theme);
    expect(app.getLook().scale).toBe(scale);
    // Reaches a listener only if the app subscribed after the failure was caught.
    mockPhone.tell(true);
    expect(app.getLook().contrast).toBe(true);
  },
);

test("the phone's contrast adds to the user's own", async () => {
  mockPhone.answer = Promise.resolve(true);
  const app = start();
  // The phone answers through a promise, so the look can't have the value before this wait.
  await mockPhone.answer;
  expect(app.getLook()).toMatchObject({ phoneContrast: true, contrast: true, highContrast: false });
  app.setLookChoice("highContrast", true);
  mockPhone.tell(false);
  expect(app.getLook()).toMatchObject({ phoneContrast: false, contrast: true });
});

test("the account's values are taken over and kept, but only those that are understood and new", () => {
  const app = start({ "kavro.boldText": "1" });
  // "0" is a string where a boolean is expected, so bold text stays on.
  app.adoptAccountLook({ boldText: "0", highContrast: true });
  app.adoptAccountTheme("System");
  app.adoptAccountTheme(undefined);
  expect(app.getLook()).toMatchObject({ textSize: "normal", boldText: true, highContrast: true });
  // No theme key here shows that neither "System" nor undefined was stored.
  expect(Object.fromEntries(mockStore.values)).toEqual({ "kavro.boldText": "1", "kavro.highContrast": "1" });
  app.adoptAccountTheme("light");
  expect(mockOverride).toHaveBeenLastCalledWith("light");
  expect(mockStore.values.get("kavro.theme")).toBe("light");
});

test("a choice that can't be stored holds for this run", () => {
  // These keys fail for writing as well. The choice still holds because the store is set before
  // anything is kept.
  const app = start({}, ["kavro.theme", "kavro.textSize"]);
  app.setThemeChoice("light");
  app.setLookChoice("textSize", "small");
  expect(app.themeChoice()).toBe("light");
  expect(app.getLook().scale).toBe(0.9);
});
