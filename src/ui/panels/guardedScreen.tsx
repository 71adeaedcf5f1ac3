import type { ReactNode } from "react";
import { useNavigation } from "expo-router";
import { DrawingGuard } from "./DrawingGuard";

/** The `screenLayout` of every stack: a screen that can't be drawn leaves the others alone. */
export const guardedScreen = ({ children }: { children: ReactNode }) => (
  <GuardedScreen>{children}</GuardedScreen>
);

function GuardedScreen({ children }: { children: ReactNode }) {
  const navigation = useNavigation();
  return (
    <DrawingGuard onLeave={navigation.canGoBack() ? () => navigation.goBack() : undefined}>
      {children}
    </DrawingGuard>
  );
}
