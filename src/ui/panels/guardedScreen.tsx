import { useState, type ReactNode } from "react";
import { useNavigation } from "expo-router";
import { markTap } from "@/ui/waiting/loadClock";
import { DrawingGuard } from "./DrawingGuard";

/** The `screenLayout` of every stack: a screen that can't be drawn leaves the others alone, and each begins a wait of its own. */
export const guardedScreen = ({ children }: { children: ReactNode }) => (
  <GuardedScreen>{children}</GuardedScreen>
);

function GuardedScreen({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  useState(() => markTap());
  return (
    <DrawingGuard onLeave={navigation.canGoBack() ? () => navigation.goBack() : undefined}>
      {children}
    </DrawingGuard>
  );
}
