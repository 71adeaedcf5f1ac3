import type { ReactElement } from "react";
import {
  contentReleased,
  contentTouched,
  floatingLayer,
  gesturesHeld,
  hideFloating,
  showFloating,
} from "./layer";

function layer() {
  const owner = {};
  return { owner, node: {} as ReactElement, onClose: jest.fn<void, [boolean]>(() => hideFloating(owner)) };
}

test("a layer gives way to another's, and an old owner can't take the new one away", () => {
  const [first, second] = [layer(), layer()];
  showFloating(first);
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
  expect(contentTouched()).toBe(true);
  expect(open.onClose.mock.calls).toEqual([[false]]);
  expect(gesturesHeld(1000)).toBe(true);
  contentReleased(1000);
  expect([gesturesHeld(1100), gesturesHeld(1200)]).toEqual([true, false]);

  expect(contentTouched()).toBe(false);
  contentReleased(5000);
  expect(gesturesHeld(5010)).toBe(false);
});
