import { useState } from "react";
import { touchIsRefused } from "@/platform/presses/underFinger";
import { steadyNow } from "@/platform/steadyClock";
import { gesturesHeld } from "./layer";

interface TouchGuard {
  /** To be called when a gesture begins. */
  begin: () => void;
  /** Whether that gesture may act. */
  acts: () => boolean;
}

/** Keeps the touch that closed a floating layer, or that doesn't count, from also acting on a gesture beneath it. */
export function useTouchGuard(): TouchGuard {
  const [guard] = useState(createTouchGuard);
  return guard;
}

function createTouchGuard(): TouchGuard {
  let held = false;
  return {
    begin: () => {
      held = gesturesHeld(steadyNow());
    },
    // Asked only here: a phone may tell of the gesture before it tells of the touch.
    acts: () => !held && !touchIsRefused(),
  };
}
