import { useCallback, useLayoutEffect, useRef } from "react";

/**
 * A function that stays the same and calls the latest one given: for what outlives the drawing that made it, such
 * as the end of an animation.
 */
export function useLatest<Args extends unknown[]>(
  callback: (...args: Args) => void,
): (...args: Args) => void {
  const latest = useRef(callback);
  useLayoutEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args: Args) => latest.current(...args), []);
}
