/*
 * Pins the limits and thresholds of the viewer's arithmetic by calling its functions with plain
 * numbers, without any gesture or screen.
 */
import { closes, groundWhile, isAtRest, keptInPage, pageAt, pinched } from "./viewing";

// 1 × 0.1 is held at 0.8 and 3 × 2 at 4, while 2 × 1.5 passes as it is.
test("pictures grow fourfold at most, and go back to their own size", () => {
  expect([pinched(1, 0.1), pinched(2, 1.5), pinched(3, 2)]).toEqual([0.8, 3, 4]);
  expect([isAtRest(1.01), isAtRest(1.03)]).toEqual([true, false]);
});

// At scale 2 a side of 400 leaves 400 × (2 − 1) / 2 = 200 to move either way.
test("an enlarged picture's edge comes no further in than the page's", () => {
  expect([keptInPage(900, 400, 2), keptInPage(-900, 400, 2), keptInPage(50, 400, 2)]).toEqual([
    200, -200, 50,
  ]);
});

// 600 / 400 is capped at 0.7. What remains is 0.3 only to within floating-point error, hence
// closeTo.
test("a swipe closes the viewer when it is long or fast, and lightens it meanwhile", () => {
  expect([closes(100, 200), closes(-130, 0), closes(30, -901)]).toEqual([false, true, true]);
  expect([groundWhile(0), groundWhile(-200), groundWhile(600)]).toEqual([1, 0.5, expect.closeTo(0.3)]);
});

// 790 / 400 = 1.975 rounds to page 2; the other two offsets lie beyond the ends and are held at
// the first and last page.
test("the page in sight stays among those that there are", () => {
  expect([pageAt(-30, 400, 5), pageAt(790, 400, 5), pageAt(2100, 400, 5)]).toEqual([0, 2, 4]);
});
