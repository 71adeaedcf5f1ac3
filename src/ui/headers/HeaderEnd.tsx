import type { ReactNode } from "react";
import { View } from "react-native";
import { SYSTEM_BAR_GLASS, systemBarPull } from "@/ui/layout";

/** Wraps what a screen puts at the end of its native header. */
export function HeaderEnd({ children }: { children: ReactNode }) {
  return SYSTEM_BAR_GLASS ? children : <View style={{ marginEnd: -systemBarPull() }}>{children}</View>;
}
