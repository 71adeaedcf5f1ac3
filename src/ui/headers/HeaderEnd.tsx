import type { ReactNode } from "react";
import { View } from "react-native";
import { systemBarPull } from "@/ui/layout";

/** Wraps what a screen puts at the end of its native header. */
export function HeaderEnd({ children }: { children: ReactNode }) {
  return <View style={{ marginEnd: -systemBarPull() }}>{children}</View>;
}
