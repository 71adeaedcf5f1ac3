import { Appearance, useColorScheme } from "react-native";

export type ColourScheme = "light" | "dark";

/** Makes the whole app light or dark, or lets it follow the phone. */
export function overrideColourScheme(choice: "system" | ColourScheme): void {
  Appearance.setColorScheme(choice === "system" ? "unspecified" : choice);
}

export function currentColourScheme(): ColourScheme {
  return Appearance.getColorScheme() === "dark" ? "dark" : "light";
}

export function useColourScheme(): ColourScheme {
  return useColorScheme() === "dark" ? "dark" : "light";
}
