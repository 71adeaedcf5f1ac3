import { placeOnScreen, type OnScreen, type PlaceOnScreen } from "../placeOnScreen";

/** What the phone's views and a browser's elements have in common. */
interface Place extends OnScreen {
  readonly parentElement: Place | null;
  contains(other: unknown): boolean;
}

export interface Touch {
  target: Place;
  x: number;
  y: number;
  /** When the finger came down. */
  at: number;
}

/** A touch that counted, the control that it was on, and the room that this took up. */
interface CountedTouch {
  touch: Touch;
  control: Place;
  room: PlaceOnScreen;
}

/** Something that has moved, and the room that it took up before. */
interface Move {
  place: Place;
  room: PlaceOnScreen;
  at: number;
}

/** Longer than a double tap takes: a finger that comes back to its place may still mean what was there. */
export const UNSEEN_MS = 400;
/** A finger that has gone elsewhere follows the eyes: this is what it takes to see a change and hold it back. */
const UNSEEN_ELSEWHERE_MS = 250;
/** What moved by less is still under the finger. */
const STILL = 12;
/** A finger that comes back to its place comes this near to it, and this soon: later, it has waited there. */
const RETURN_REACH = 40;
const RETURN_MS = 1000;

const arrivals = new WeakMap<Place, number>();
let moves: readonly Move[] = [];
let last: CountedTouch | null = null;
let refused = false;

/** To be told of every control when it comes. */
export function hasCome(control: Place, now: number): void {
  if (!arrivals.has(control)) arrivals.set(control, now);
}

/** To be told when something with controls in it has moved down by `distance` among what it stands with. */
export function hasMoved(place: Place, distance: number, now: number): void {
  placeOnScreen(place, (room) => {
    const move = { place, room: { ...room, y: room.y - distance }, at: now };
    moves = [...moves.filter(({ at }) => now - at < UNSEEN_MS), move];
  });
}

/** The control that an element belongs to. */
export function controlAt(target: Place): Place | null {
  for (let place: Place | null = target; place; place = place.parentElement) {
    if (arrivals.has(place)) return place;
  }
  return null;
}

/** Whether a touch is on something that people can have seen there. One that isn't `judged` counts in any case. */
export function touchCounts(touch: Touch, judged = true): boolean {
  const control = controlAt(touch.target) ?? touch.target;
  refused = judged && isUnseen(control, touch);
  if (!refused) placeOnScreen(control, (room) => (last = { touch, control, room }));
  return !refused;
}

/** The next touch is no second tap: this one has turned into a scroll, or its user has typed since. */
export function forgetTouch(): void {
  last = null;
}

/** For gestures, which see every touch. */
export function touchIsRefused(): boolean {
  return refused;
}

function isUnseen(control: Place, touch: Touch): boolean {
  const before = firstTapOf(touch);
  // The finger finds what it left.
  if (before?.control === control) return false;
  const seenUntil = touch.at - (before ? UNSEEN_MS : UNSEEN_ELSEWHERE_MS);
  const moved = moves.filter((move) => move.at > seenUntil && !isBack(move));
  const isNew = (arrivals.get(control) ?? -Infinity) > seenUntil;
  return (
    moved.some(({ place }) => place.contains(control)) ||
    // Whoever goes elsewhere means what has come there, unless that has pushed something away.
    (isNew && (before !== null || moved.some(({ room }) => isIn(room, touch)))) ||
    (before !== null && before.touch.at > seenUntil && hasTakenPlace(control, touch, before))
  );
}

/** The touch of which this one may be the second tap. */
function firstTapOf({ x, y, at }: Touch): CountedTouch | null {
  if (!last || at - last.touch.at > RETURN_MS) return null;
  return Math.hypot(x - last.touch.x, y - last.touch.y) <= RETURN_REACH ? last : null;
}

/** A list may have scrolled along, so that its rows stay where they are. */
function isBack({ place, room }: Move): boolean {
  let isStill = false;
  placeOnScreen(place, ({ y }) => (isStill = Math.abs(y - room.y) <= STILL));
  return isStill;
}

/** Whether another control was there when the finger was last: one of a sheet that has closed, or of a screen. */
function hasTakenPlace(control: Place, touch: Touch, before: CountedTouch): boolean {
  return isIn(before.room, touch) && !before.control.contains(control);
}

function isIn({ x, y, width, height }: PlaceOnScreen, touch: Touch): boolean {
  return touch.x >= x && touch.x < x + width && touch.y >= y && touch.y < y + height;
}
