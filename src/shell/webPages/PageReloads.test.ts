/*
 * Runs `PageReloads` on fake timers and checks when it asks for a reload.
 */
import { PageReloads } from "./PageReloads";

test("a failing page is loaded anew five times, ever later, and from the start after a success", () => {
  jest.useFakeTimers();
  const reloads = new PageReloads();
  const reload = jest.fn();
  // Each wait is 1500 ms times the failures so far, so the third is 4500.
  for (const wait of [1500, 3000, 4500, 6000, 7500]) {
    reload.mockClear();
    reloads.loadEnded(502, reload);
    jest.advanceTimersByTime(wait - 1);
    expect(reload).not.toHaveBeenCalled();
    jest.advanceTimersByTime(1);
    expect(reload).toHaveBeenCalledTimes(1);
  }
  // The sixth failure in a row sets no timer.
  reload.mockClear();
  reloads.loadEnded(0, reload);
  jest.runAllTimers();
  expect(reload).not.toHaveBeenCalled();

  // A 404 is an answer, not a failure: the count starts again, and the next wait is 1500.
  reloads.loadEnded(404, reload);
  reloads.loadEnded(0, reload);
  jest.advanceTimersByTime(1500);
  expect(reload).toHaveBeenCalledTimes(1);

  // The user has opened it again before its time.
  reloads.loadEnded(0, reload);
  // Clears the timer that the failure before it had set, so the count of calls stays at 1.
  reloads.loadEnded(200, reload);
  jest.runAllTimers();
  expect(reload).toHaveBeenCalledTimes(1);
});
