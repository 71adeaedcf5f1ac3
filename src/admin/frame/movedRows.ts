import { useLayoutEffect, useRef } from "react";
import { steadyNow } from "@/platform/steadyClock";

/** Longer than a double tap takes, and than it takes to see that the rows have moved. */
const SETTLED_MS = 400;
let movedAt = -Infinity;

/** Notes when rows have left a list, whoever took them out: another one may then be under the finger. */
export function useNoteMoved(count: number): void {
  const before = useRef(count);
  useLayoutEffect(() => {
    if (count < before.current) movedAt = steadyNow();
    before.current = count;
  }, [count]);
}

/** A press that was meant for the row that has left, such as the second one of a double tap, does nothing. */
export function unlessMoved(act: () => void): void {
  if (steadyNow() - movedAt >= SETTLED_MS) act();
}
