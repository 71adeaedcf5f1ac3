/*
 * Sets several header buttons in a row, 4 apart and centred vertically.
 */
import type { ReactNode } from "react";
import { View } from "react-native";

export function HeaderButtons({ children }: { children: ReactNode }) {
  return <View style={{ flexDirection: "row", alignItems: "center", gap: 4 }}>{children}</View>;
}
