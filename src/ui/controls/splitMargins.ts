import type { TextStyle, ViewStyle } from "react-native";

/** Splits the style of a field that stands in a box: the margins are for the box, the rest for the field. */
export function splitMargins(style: TextStyle): { margins: ViewStyle; rest: TextStyle } {
  const entries = Object.entries(style);
  const moves = ([name]: [string, unknown]) => name.startsWith("margin");
  return {
    margins: Object.fromEntries(entries.filter(moves)),
    rest: Object.fromEntries(entries.filter((entry) => !moves(entry))),
  };
}
