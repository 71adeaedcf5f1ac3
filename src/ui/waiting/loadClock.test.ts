/*
 * Checks the load clock by its arithmetic: nearly every call is handed its own instant, so a limit
 * can be tested to the millisecond without waiting. The clock's state is shared by the whole
 * module, so each test starts from a reset and a tap at `TAP`, and the calls within a test build
 * up one wait in order.
 */
import {
  arrivedAfterWait,
  holdUntil,
  loaderHandingOver,
  markTap,
  noteArrived,
  noteContentShown,
  noteLoaderGone,
  noteLoaderShown,
  resetLoadClock,
  waitStartedAt,
} from "./loadClock";

const TAP = 1_000_000;
const after = (ms: number) => TAP + ms;

beforeEach(() => {
  resetLoadClock();
  markTap(TAP);
});

afterEach(() => {
  Reflect.deleteProperty(globalThis, "__kavroWaitStart");
});

describe("the start of a wait", () => {
  // At 700 the arrival is exactly 200 ms old and the tap still counts; at 701 it is 201 ms old,
  // and the wait starts anew.
  it.each([
    ["is the tap", 14_999, null, TAP],
    ["is now when the tap is stale", 15_000, null, after(15_000)],
    ["is still the tap when content arrived 200 ms ago", 700, 500, TAP],
    ["is now when content arrived longer ago", 701, 500, after(701)],
  ])("%s", (_name, now, arrived, expected) => {
    if (arrived !== null) noteArrived(after(arrived));
    expect(waitStartedAt(after(now))).toBe(expected);
  });

  it("counts only the first arrival after a tap", () => {
    noteArrived(after(100));
    // Were this one kept, the arrival would be 1 ms old at 901 and the answer would be the tap.
    noteArrived(after(900));
    expect(waitStartedAt(after(901))).toBe(after(901));
  });

  it("is taken over from the app inside one of its web pages", () => {
    // The page's global is read only while no tap is known, so the tap from `beforeEach` has to
    // go.
    resetLoadClock();
    Reflect.set(globalThis, "__kavroWaitStart", after(-300));
    expect(waitStartedAt(TAP)).toBe(after(-300));
  });
});

describe("held-back content", () => {
  it("waits until the first loader of the wait has stood half a second", () => {
    noteLoaderShown(after(1000));
    expect(holdUntil(true, after(1200))).toBe(after(1500));
    expect(holdUntil(true, after(1500))).toBe(0);
  });

  it("counts from the first loader when another takes over within 100 ms, and anew after that", () => {
    noteLoaderShown(after(1000));
    noteLoaderGone(after(1100));
    noteLoaderShown(after(1200));
    // The gap was 1200 - 1100 = 100 ms, so the run still counts from 1000; the next gap, 101 ms,
    // starts a new run at 1401.
    expect(holdUntil(true, after(1210))).toBe(after(1500));

    noteLoaderGone(after(1300));
    noteLoaderShown(after(1401));
    expect(holdUntil(true, after(1410))).toBe(after(1901));
  });

  it("isn't held by a loader that went more than 100 ms ago", () => {
    noteLoaderShown(after(1000));
    noteLoaderGone(after(1050));
    expect(holdUntil(false, after(1150))).toBe(after(1500));
    expect(holdUntil(false, after(1151))).toBe(0);
  });
});

it("holds content no longer when the phone's clock is set back meanwhile", () => {
  jest.useFakeTimers({ now: after(0) });
  markTap();
  noteLoaderShown();
  const until = holdUntil(true);
  // With an hour taken off `now`, a hold compared with the wall clock would last an hour longer.
  jest.setSystemTime(after(-3_600_000));
  jest.advanceTimersByTime(500);
  expect(holdUntil(true)).toBe(0);
  expect(until).toBeGreaterThan(0);
  jest.useRealTimers();
});

it("shows a loader at once for 3 s after another, until content has been shown or the user taps", () => {
  expect(loaderHandingOver(TAP)).toBe(false);
  noteLoaderShown(after(1000));
  expect(loaderHandingOver(after(9000))).toBe(true);
  noteLoaderGone(after(2000));
  expect(loaderHandingOver(after(5000))).toBe(true);
  expect(loaderHandingOver(after(5001))).toBe(false);
  noteContentShown();
  expect(loaderHandingOver(after(2001))).toBe(false);
});

it("fades content in only after a wait that could be seen", () => {
  expect(arrivedAfterWait(after(100), after(100))).toBe(false);
  expect(arrivedAfterWait(after(101), after(101))).toBe(true);
  // Ends the tap's wait, so that at 701 only the loader, gone for 101 ms, could still make content
  // fade.
  noteArrived(after(100));
  noteLoaderShown(after(500));
  expect(arrivedAfterWait(after(600), after(600))).toBe(true);
  noteLoaderGone(after(600));
  expect(arrivedAfterWait(after(700), after(700))).toBe(true);
  expect(arrivedAfterWait(after(701), after(701))).toBe(false);
});
