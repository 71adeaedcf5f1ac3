/*
 * Checks which touches count and which are refused, with made-up places and milliseconds instead
 * of a screen and a clock. `place` builds a box linked to what is around it, `control` makes one
 * that has been there since 0, and `touch` puts a finger on it at x 100. A touch that counts
 * becomes the one that the next is compared with, so the order of calls matters, also within one
 * `expect`.
 */
import { hasCome, hasMoved, forgetTouch, touchCounts, touchIsRefused } from "./underFinger";

type Place = Parameters<typeof hasCome>[0];

/** Something on the screen, 200 wide. */
function place(y: number, height = 50, around: Place | null = null) {
  const own = {
    y,
    parentElement: around,
    contains(other: unknown): boolean {
      for (let inner = other as Place | null; inner; inner = inner.parentElement)
        if (inner === own) return true;
      return false;
    },
    // Reads `y` anew at each call, so that a test can move a place by setting it.
    getBoundingClientRect: () => ({ x: 0, y: own.y, width: 200, height }),
  };
  return own;
}

function control(...room: Parameters<typeof place>) {
  const made = place(...room);
  hasCome(made, 0);
  return made;
}

const touch = (target: Place, y: number, at: number, judged?: boolean) =>
  touchCounts({ target, x: 100, y, at }, judged);

// Only the last touch is cleared. Moves and arrivals stay in the module, so each test makes its
// own places and times.
beforeEach(forgetTouch);

test("a control counts from its first moment for a finger that comes from elsewhere", () => {
  const button = place(100);
  const label = place(110, 20, button);
  hasCome(button, 1000);
  for (let at = 1020; at < 2000; at += 50) expect(touch(label, 120, at)).toBe(true);
});

test("a finger that comes back to its place may be finishing a double tap, and waits", () => {
  const [below, above, aside] = [control(100), place(100), place(300)];
  expect(touch(below, 120, 3000)).toBe(true);
  for (const come of [above, aside]) hasCome(come, 3100);
  // At 3490, what came after 3090 is too new, and `above` came at 3100. At 3510 the limit is 3110,
  // and the second `hasCome` hasn't renewed its arrival.
  expect([touch(above, 130, 3490), touchIsRefused()]).toEqual([false, true]);
  // It is only drawn anew.
  hasCome(above, 3500);
  expect([touch(above, 130, 3510), touchIsRefused()]).toEqual([true, false]);
  expect(touch(aside, 320, 3110)).toBe(true);

  // One that has waited there for what comes has seen it.
  const awaited = place(300);
  hasCome(awaited, 6000);
  expect(touch(awaited, 320, 6010)).toBe(true);
});

test("what has come where something else stood waits until it could be seen", () => {
  const row = place(200);
  const [pusher, besides] = [place(200), place(400)];
  row.y = 250;
  hasMoved(row, 50, 8000);
  for (const come of [pusher, besides]) hasCome(come, 8000);
  // Away from the last touch the wait is 250: at 8240 the limit is 7990, at 8260 it is 8010. The
  // row had stood from 200 to 250, which takes in 220 but not 420.
  expect([touch(pusher, 220, 8240), touch(besides, 420, 8240), touch(pusher, 220, 8260)]).toEqual([
    false,
    true,
    true,
  ]);
});

test("what stands on something that has moved takes none for a moment, unless it has stayed under the finger", () => {
  const row = place(200);
  const other = control(0, 50);
  const button = control(210, 30, row);
  row.y = 260;
  hasMoved(row, 60, 5000);
  expect([touch(button, 270, 5200), touch(other, 20, 5200), touch(button, 270, 5260)]).toEqual([
    false,
    true,
    true,
  ]);

  // Rows have come above, and the list has scrolled by as much.
  row.y = 360;
  hasMoved(row, 100, 6000);
  row.y = 260;
  expect(touch(button, 270, 6100)).toBe(true);
});

test("what takes another control's place isn't meant by a finger that comes back to it", () => {
  const [card, below] = [control(100, 200), control(100, 200)];
  const inside = control(120, 40, card);
  expect(touch(card, 130, 9000)).toBe(true);
  // A card's own button was there before, and a place further off may have been another's all the time.
  expect(touch(inside, 140, 9200)).toBe(true);
  // This is 60 from the touch before, and the next one 50: both are beyond the reach of 40.
  expect(touch(card, 200, 9300)).toBe(true);
  expect(touch(below, 250, 9400)).toBe(true);
  // The finger was on `below` at this very spot 100 ms ago, and the card isn't inside that.
  expect(touch(card, 250, 9500)).toBe(false);
  expect(touch(card, 250, 9500, false)).toBe(true);

  expect(touch(below, 250, 9950)).toBe(true);
  // Otherwise the next touch, 50 ms after the one on `below`, would be refused.
  forgetTouch();
  expect(touch(card, 250, 10000)).toBe(true);
});
