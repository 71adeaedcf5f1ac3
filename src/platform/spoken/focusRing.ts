import type { TextStyle } from "react-native";

/** Keeps the ring around a focused field off the text of a field without inner space. A phone draws no ring. */
export const RING_ROOM: Pick<TextStyle, "marginLeft" | "paddingLeft"> = {};
