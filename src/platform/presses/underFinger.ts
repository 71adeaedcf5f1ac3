/** What the phone's views and a browser's elements have in common. */
interface Place {
  readonly parentElement: Place | null;
  contains(other: unknown): boolean;
  getBoundingClientRect(): Room;
}

interface Room {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface Touch {
  target: Place;
  x: number;
  y: number;
  at: number;
}

/** Longer than a double tap takes, and than somebody needs to see what has changed and hold back a finger. */
export const UNSEEN_MS = 400;
/** What moved by less is still under the finger. */
const STILL = 12;
/** A finger that comes back to its place comes this near to it. */
const RETURN_REACH = 40;

const arrivals = new WeakMap<Place, number>();
/** What has moved lately, and where on the screen its top was before. */
let moves: { place: Place; top: number; at: number }[] = [];
/** The last touch that counted, the control that it was on, and the room that this took up. */
let last: { touch: Touch; control: Place; room: Room } | null = null;
let refused = false;

/** To be told of every control when it comes. */
export function hasCome(control: Place, now: number): void {
  if (!arrivals.has(control)) arrivals.set(control, now);
}

/** To be told when something with controls in it has moved down by `distance` among what it stands with. */
export function hasMoved(place: Place, distance: number, now: number): void {
  moves = moves.filter(({ at }) => now - at < UNSEEN_MS);
  moves.push({ place, top: place.getBoundingClientRect().y - distance, at: now });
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
  refused =
    judged && (isNew(control, touch.at) || isMoved(control, touch.at) || hasTakenPlace(control, touch));
  if (!refused) last = { touch, control, room: control.getBoundingClientRect() };
  return !refused;
}

/** The touch has turned into a scroll, so whatever is there next has come with the finger. */
export function touchCancelled(): void {
  last = null;
}

/** For gestures, which see every touch. */
export function touchIsRefused(): boolean {
  return refused;
}

function isNew(control: Place, now: number): boolean {
  return now - (arrivals.get(control) ?? -Infinity) < UNSEEN_MS;
}

function isMoved(control: Place, now: number): boolean {
  return moves.some(
    ({ place, top, at }) =>
      now - at < UNSEEN_MS &&
      place.contains(control) &&
      // A list may have scrolled along, so that its rows stay where they are.
      Math.abs(place.getBoundingClientRect().y - top) > STILL,
  );
}

/** Whether another control was there when the finger was last: one of a sheet that has closed, or of a screen. */
function hasTakenPlace(control: Place, { x, y, at }: Touch): boolean {
  if (!last || at - last.touch.at >= UNSEEN_MS) return false;
  if (last.control === control || last.control.contains(control)) return false;
  const { room, touch } = last;
  const isInRoom = x >= room.x && x < room.x + room.width && y >= room.y && y < room.y + room.height;
  return isInRoom && Math.hypot(x - touch.x, y - touch.y) <= RETURN_REACH;
}
