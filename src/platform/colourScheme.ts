import { Appearance, useColorScheme } from "react-native";
import { onForeground } from "./appState";

export type ColourScheme = "light" | "dark";

let override: "system" | ColourScheme = "system";

/** Makes the whole app light or dark, or lets it follow the phone. */
export function overrideColourScheme(choice: "system" | ColourScheme): void {
  override = choice;
  Appearance.setColorScheme(choice === "system" ? "unspecified" : choice);
}

// When the phone's text size or language has changed, Android builds the app's window anew, and that one follows
// the phone again.
onForeground((foreground) => {
  if (foreground && override !== "system") Appearance.setColorScheme(override);
});

export function currentColourScheme(): ColourScheme {
  return Appearance.getColorScheme() === "dark" ? "dark" : "light";
}

export function useColourScheme(): ColourScheme {
  return useColorScheme() === "dark" ? "dark" : "light";
}
