import { useCallback, useLayoutEffect, useRef } from "react";

/** A function that stays the same and gives the newest value, for what outlives the drawing that made it. */
export function useNewest<Value>(value: Value): () => Value {
  const newest = useRef(value);
  useLayoutEffect(() => {
    newest.current = value;
  });
  return useCallback(() => newest.current, []);
}
