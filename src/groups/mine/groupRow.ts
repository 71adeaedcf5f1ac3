import { StyleSheet, type ViewStyle } from "react-native";
import { STEP } from "./rowSlots";

const GAP = 2;

/** The card of one group, in the tree and among the groups that a search finds. */
export const groupRow: ViewStyle = {
  height: STEP - GAP,
  flexDirection: "row",
  alignItems: "center",
  borderRadius: 12,
  borderWidth: StyleSheet.hairlineWidth,
};
