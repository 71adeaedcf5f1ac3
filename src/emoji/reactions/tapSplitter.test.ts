/*
 * Takes a tap splitter through a double tap, a late single tap and a cancelled one, on fake
 * timers.
 */
import { tapSplitter } from "./tapSplitter";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test("a single tap acts once no second one can follow; a third one is single again", () => {
  const { tap, cancel } = tapSplitter();
  const single = jest.fn();
  expect(tap(single)).toBe(false);
  jest.advanceTimersByTime(249);
  expect(single).not.toHaveBeenCalled();
  // 249 ms is still within the window of 250, so this tap clears the waiting action and schedules
  // none.
  expect(tap(single)).toBe(true);
  expect(tap(single)).toBe(false);
  jest.advanceTimersByTime(250);
  expect(single).toHaveBeenCalledTimes(1);

  jest.advanceTimersByTime(1000);
  tap(single);
  cancel();
  jest.advanceTimersByTime(1000);
  expect(single).toHaveBeenCalledTimes(1);
});
