import { useFocusEffect } from "expo-router";
import { useCallback, useEffect, useRef } from "react";

/** Runs `fn` each time the user comes back to the screen, and not when it first opens. */
export function useOnReturn(fn: () => void): void {
  const latest = useRef(fn);
  const opened = useRef(false);
  useEffect(() => {
    latest.current = fn;
  });
  // One function for the screen's life: the router takes a new one for another gain of focus.
  useFocusEffect(
    useCallback(() => {
      if (opened.current) latest.current();
      opened.current = true;
    }, []),
  );
}
