/*
 * Checks the module-level state behind the floating layer: which one shows, how long the touch
 * that closed it holds gestures, and when open parts are told to close. That state outlives a
 * test, so none may leave a layer or part behind. Times are passed in as numbers, so no clock is
 * involved.
 */
import type { ReactElement } from "react";
import type { HostInstance } from "react-native";
import {
  closeAtTouchElsewhere,
  contentReleased,
  contentTouched,
  floatingLayer,
  gesturesHeld,
  hideFloating,
  pageChanged,
  showFloating,
} from "./layer";

const PAGE = {} as HostInstance;

function layer() {
  const owner = {};
  return { owner, node: {} as ReactElement, onClose: jest.fn<void, [boolean]>(() => hideFloating(owner)) };
}

test("a layer gives way to another's, and an old owner can't take the new one away", () => {
  const [first, second] = [layer(), layer()];
  showFloating(first);
  // The same owner with another node replaces its layer without being asked to close.
  showFloating({ ...first, node: {} as ReactElement });
  expect(first.onClose).not.toHaveBeenCalled();
  showFloating(second);
  expect(first.onClose.mock.calls).toEqual([[false]]);
  hideFloating(first.owner);
  expect(floatingLayer.get()).toBe(second);
  hideFloating(second.owner);
});

test("the touch that closes a layer holds gestures until 150 ms after its lift", () => {
  const open = layer();
  showFloating(open);
  expect(gesturesHeld(1000)).toBe(true);
  expect(contentTouched(PAGE)).toBe(true);
  expect(open.onClose.mock.calls).toEqual([[false]]);
  expect(gesturesHeld(1000)).toBe(true);
  contentReleased(1000);
  // Lifted at 1000: 1100 is 100 ms later and still held, 1200 is 200 ms later and free.
  expect([gesturesHeld(1100), gesturesHeld(1200)]).toEqual([true, false]);

  expect(contentTouched(PAGE)).toBe(false);
  // No layer was open at this touch, so its release doesn't move the lift time from 1000.
  contentReleased(5000);
  expect(gesturesHeld(5010)).toBe(false);
});

test("what opens in the page closes with it, and at a touch elsewhere, which acts all the same", () => {
  const row = {} as HostInstance;
  const onClose = jest.fn();
  const forget = closeAtTouchElsewhere({ holds: (touched) => touched === row, onClose });
  expect([contentTouched(row), onClose.mock.calls.length]).toEqual([false, 0]);
  expect([contentTouched(PAGE), onClose.mock.calls.length]).toEqual([false, 1]);
  // `onClose` is a bare mock that takes nothing out, so the part is still registered and is called
  // again.
  pageChanged();
  expect(onClose).toHaveBeenCalledTimes(2);
  forget();
  contentTouched(PAGE);
  expect(onClose).toHaveBeenCalledTimes(2);
});
