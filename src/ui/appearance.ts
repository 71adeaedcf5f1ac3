import { overrideColourScheme } from "@/platform/colourScheme";
import { nativeModule } from "@/platform/nativeModule";
import { readSecret } from "@/platform/secureStore";
import { keepChoice } from "./keepChoice";
import { followPhoneContrast, restoreLook } from "./look";
import { createStore, useStore } from "./store";

export type ThemeChoice = "system" | "light" | "dark";

/** Carries the choice to what Android draws itself, such as dialogs and the keyboard's surroundings. */
const nativeAppearance = nativeModule<{ setNightMode(choice: ThemeChoice): void }>("KavroAppearance");

const STORAGE_KEY = "kavro.theme";

const store = createStore<ThemeChoice>("system");

/** For code outside screens; screens call `useThemeChoice`. */
export function themeChoice(): ThemeChoice {
  return store.get();
}

export function useThemeChoice(): ThemeChoice {
  return useStore(store);
}

export function isThemeChoice(value: unknown): value is ThemeChoice {
  return value === "system" || value === "light" || value === "dark";
}

function applyTheme(): void {
  try {
    nativeAppearance?.setNightMode(themeChoice());
  } catch {
    // The override below still reaches every screen.
  }
  try {
    overrideColourScheme(themeChoice());
  } catch {
    // The app then follows the phone.
  }
}

export function setThemeChoice(choice: ThemeChoice): void {
  store.set(choice);
  applyTheme();
  keepChoice(STORAGE_KEY, choice);
}

/** Takes over what the account says, when it says something understood and new. */
export function adoptAccountTheme(choice: unknown): void {
  if (isThemeChoice(choice) && choice !== themeChoice()) setThemeChoice(choice);
}

/** Called once as the app loads, so that the very first frame has the user's theme and look. */
export function applyStoredAppearance(): void {
  try {
    const stored = readSecret(STORAGE_KEY);
    if (stored === "light" || stored === "dark") store.set(stored);
    restoreLook();
  } catch {
    // Whatever was read before the failure stays; the rest keeps its defaults.
  }
  applyTheme();
  followPhoneContrast();
}
