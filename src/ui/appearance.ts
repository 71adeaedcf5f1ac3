import { overrideColourScheme } from "@/platform/colourScheme";
import { nativeModule } from "@/platform/nativeModule";
import { readSecret } from "@/platform/secureStore";
import { keepChoice } from "./keepChoice";
import { followPhoneContrast, restoreLook } from "./look";

export type ThemeChoice = "system" | "light" | "dark";

/** Carries the choice to what Android draws itself, such as dialogs and the keyboard's surroundings. */
const nativeAppearance = nativeModule<{ setNightMode(choice: ThemeChoice): void }>("KavroAppearance");

const STORAGE_KEY = "kavro.theme";

let current: ThemeChoice = "system";

export function themeChoice(): ThemeChoice {
  return current;
}

export function isThemeChoice(value: unknown): value is ThemeChoice {
  return value === "system" || value === "light" || value === "dark";
}

function applyTheme(): void {
  try {
    nativeAppearance?.setNightMode(current);
  } catch {
    // The override below still reaches every screen.
  }
  try {
    overrideColourScheme(current);
  } catch {
    // The app then follows the phone.
  }
}

export function setThemeChoice(choice: ThemeChoice): void {
  current = choice;
  applyTheme();
  keepChoice(STORAGE_KEY, choice);
}

/** Takes over what the account says, when it says something understood and new. */
export function adoptAccountTheme(choice: unknown): void {
  if (isThemeChoice(choice) && choice !== current) setThemeChoice(choice);
}

/** Called once as the app loads, so that the very first frame has the user's theme and look. */
export function applyStoredAppearance(): void {
  try {
    const stored = readSecret(STORAGE_KEY);
    if (stored === "light" || stored === "dark") current = stored;
    restoreLook();
  } catch {
    // Whatever was read before the failure stays; the rest keeps its defaults.
  }
  applyTheme();
  followPhoneContrast();
}
