/** The width of an open panel. */
export const PANEL = 96;

/** A row follows the finger at this part of its speed. */
const FRICTION = 1.6;
/** Beyond the open panel it catches up. */
const OVERSHOOT_FRICTION = 0.625;
const OPENS_AT = 60;
/** How much of its speed a row keeps when it is let go, in seconds. */
const TOSS = 0.05;
/** Past this share of its width, a row does its action when it is let go. */
const FULL_SWIPE = 0.55;

interface Panels {
  left: boolean;
  right: boolean;
}

/** How far a row stands aside, for a finger that has moved so far since the row stood at `from`. */
export function rowAt(from: number, moved: number, { left, right }: Panels): number {
  "worklet";
  const x = from + moved / FRICTION;
  if (x < 0) return right ? Math.max(-PANEL, x) : 0;
  if (!left) return 0;
  return x > PANEL ? PANEL + (x - PANEL) / OVERSHOOT_FRICTION : x;
}

export function isFullSwipe(x: number, width: number): boolean {
  "worklet";
  return width > 0 && x > width * FULL_SWIPE;
}

/** Where a row comes to rest that is let go. */
export function restOf(from: number, moved: number, velocity: number, { left, right }: Panels): number {
  "worklet";
  const pulled = (moved + TOSS * velocity) / FRICTION;
  if (from === 0) {
    if (left && pulled > OPENS_AT) return PANEL;
    return right && pulled < -OPENS_AT ? -PANEL : 0;
  }
  const closes = from > 0 ? pulled < -OPENS_AT : pulled > OPENS_AT;
  return closes ? 0 : from;
}
