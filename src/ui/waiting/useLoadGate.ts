import { useEffect, useRef, useState } from "react";
import { steadyNow } from "@/platform/steadyClock";
import {
  arrivedAfterWait,
  holdUntil,
  LOADER_AFTER_MS,
  noteArrived,
  noteContentShown,
  waitStartedAt,
} from "./loadClock";
import { releaseSplash } from "./splash";

/** How long after the gate has opened arriving content still fades in. */
const FADE_WINDOW_MS = 300;

interface LoadGate {
  /** Whether content may be drawn; while it may not, a `Loader` stands in its place. */
  readonly show: boolean;
  /** The instant until which arriving content fades in (see `Arrive`), or 0. */
  readonly fade: number;
}

const CLOSED: LoadGate = { show: false, fade: 0 };

function openNow(): LoadGate {
  return { show: true, fade: steadyNow() + FADE_WINDOW_MS };
}

function firstGate(ready: boolean): LoadGate {
  if (!ready || holdUntil(false) !== 0) return CLOSED;
  return arrivedAfterWait() ? openNow() : { show: true, fade: 0 };
}

/** Tells when a screen may show what has loaded, so that no loader only flashes by. */
export function useLoadGate(ready: boolean): LoadGate {
  const [gate, setGate] = useState(() => firstGate(ready));
  const [startedClosed] = useState(!gate.show);
  const waitingSince = useRef<number | null>(null);
  const { show } = gate;

  if (!ready && show) setGate(CLOSED);

  useEffect(() => {
    if (show) {
      waitingSince.current = null;
      return;
    }
    const since = waitingSince.current ?? waitStartedAt();
    waitingSince.current = since;
    if (!ready) return;
    const now = steadyNow();
    const hold = holdUntil(now - since >= LOADER_AFTER_MS, now);
    const timer = setTimeout(() => setGate(openNow()), Math.max(0, hold - now));
    return () => clearTimeout(timer);
  }, [ready, show]);

  useEffect(() => {
    if (!show) return;
    releaseSplash();
    noteArrived();
    if (startedClosed) noteContentShown();
  }, [show, startedClosed]);

  // `gate` closes one drawing too late: the content may have lost its data already.
  return ready ? gate : CLOSED;
}
