import { useEffect, useState } from "react";

const MINUTE_MS = 60_000;
/** A screen that comes back is drawn first, and then its times. */
const AFTER_RETURN_MS = 350;

/** The present time, as long as somebody sees it. It moves only with a new minute, so that a quiet screen stays still. */
export function useMinutes(onScreen: boolean): number {
  const [now, setNow] = useState(() => Date.now());
  useEffect(() => {
    if (!onScreen) return;
    let timer: ReturnType<typeof setTimeout>;
    const tick = () => {
      const time = Date.now();
      setNow((last) => (minuteOf(last) === minuteOf(time) ? last : time));
      timer = setTimeout(tick, MINUTE_MS);
    };
    timer = setTimeout(tick, AFTER_RETURN_MS);
    return () => clearTimeout(timer);
  }, [onScreen]);
  return now;
}

function minuteOf(time: number): number {
  return Math.floor(time / MINUTE_MS);
}
