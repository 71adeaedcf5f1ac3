import type { ReactNode } from "react";
import { View } from "react-native";
import { systemBarPull } from "@/ui/layout";

/** Wraps what a screen puts at the start of its native header. */
export function HeaderStart({ children }: { children: ReactNode }) {
  return <View style={{ marginStart: -systemBarPull() }}>{children}</View>;
}
