import type { TextStyle, ViewStyle } from "react-native";

/** Parts what moves a field from what draws it, for a field that stands in a box of its own. */
export function splitMargins(style: TextStyle): { margins: ViewStyle; rest: TextStyle } {
  const entries = Object.entries(style);
  const moves = ([name]: [string, unknown]) => name.startsWith("margin");
  return {
    margins: Object.fromEntries(entries.filter(moves)),
    rest: Object.fromEntries(entries.filter((entry) => !moves(entry))),
  };
}
