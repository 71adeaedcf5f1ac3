import { useEffect, type ReactNode } from "react";
import { steadyTimeOf } from "../steadyClock";
import { controlAt, forgetTouch, touchCounts } from "./underFinger";

/** A browser presses by clicks, which it makes of a touch when the finger lifts, and gives to what is there by then. */
export function PressGuard({ children }: { children: ReactNode }) {
  useEffect(guardClicks, []);
  return <>{children}</>;
}

function guardClicks(): () => void {
  let byFinger = false;
  let begun: { control: unknown; counts: boolean } | null = null;
  const begin = ({ target, clientX: x, clientY: y, timeStamp }: MouseEvent, judged: boolean) => {
    if (!(target instanceof Element)) return;
    const touch = { target, x, y, at: steadyTimeOf(timeStamp) };
    begun = { control: controlAt(target), counts: touchCounts(touch, judged) };
  };
  const guard = new AbortController();
  const listen = { capture: true, signal: guard.signal };
  addEventListener(
    "pointerdown",
    (event) => {
      byFinger = event.pointerType !== "mouse";
      if (byFinger) begin(event, true);
    },
    listen,
  );
  // A mouse shows at any time what lies under it: only its double clicks can be meant for what was there before.
  addEventListener("mousedown", (event) => !byFinger && begin(event, event.detail > 1), listen);
  addEventListener("pointercancel", forgetTouch, listen);
  addEventListener("input", forgetTouch, listen);
  addEventListener(
    "click",
    (event) => {
      // Those of keys and readers have no number.
      if (event.detail === 0 || !begun || !(event.target instanceof Element)) return;
      const control = controlAt(event.target);
      if (begun.counts && (control === null || control === begun.control)) return;
      event.preventDefault();
      event.stopPropagation();
    },
    listen,
  );
  return () => guard.abort();
}
