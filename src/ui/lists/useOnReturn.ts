import { useFocusEffect } from "expo-router";
import { useCallback, useRef } from "react";
import { useLatest } from "@/ui/useLatest";

/** Runs `fn` each time the user comes back to the screen, and not when it first opens. */
export function useOnReturn(fn: () => void): void {
  const run = useLatest(fn);
  const opened = useRef(false);
  // The router would take a new function for another return.
  useFocusEffect(
    useCallback(() => {
      if (opened.current) run();
      opened.current = true;
    }, [run]),
  );
}
