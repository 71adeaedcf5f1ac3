import { useLayoutEffect, useRef } from "react";
import { steadyNow } from "@/platform/steadyClock";

/** Longer than a double tap takes, and than it takes to see that the rows have moved. */
const SETTLED_MS = 400;
let movedAt = -Infinity;

/** To be called when a row leaves its list because of a press: the next one is then under the finger. */
export function noteMoved(): void {
  movedAt = steadyNow();
}

/** Notes when a list has become shorter on screen, also when that took long or somebody else has answered a row. */
export function useNoteMoved(count: number): void {
  const before = useRef(count);
  useLayoutEffect(() => {
    if (count < before.current) noteMoved();
    before.current = count;
  }, [count]);
}

/** A press that was meant for the row that has left, such as the second one of a double tap, does nothing. */
export function unlessMoved(act: () => void): void {
  if (steadyNow() - movedAt >= SETTLED_MS) act();
}
