import type { TextStyle } from "react-native";

/** The field grows outwards, so the text stays where it is. */
export const RING_ROOM: Pick<TextStyle, "marginLeft" | "paddingLeft"> = { marginLeft: -4, paddingLeft: 4 };
