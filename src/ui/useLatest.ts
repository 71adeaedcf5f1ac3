import { useCallback, useLayoutEffect, useRef } from "react";

/**
 * A function that never changes and calls the latest one given: for what is called long after a drawing, such as the
 * end of an animation, and for what mustn't change with every drawing.
 */
export function useLatest<Args extends unknown[], Result>(
  callback: (...args: Args) => Result,
): (...args: Args) => Result {
  const latest = useRef(callback);
  useLayoutEffect(() => {
    latest.current = callback;
  });
  return useCallback((...args: Args) => latest.current(...args), []);
}
