import { BUTTON, type Node } from "./Screen";

/** What the phone tells of a finger in the middle of a control. */
export function createTouch({ view }: Node, type: string, timestamp: number) {
  const [locationX, locationY] = [BUTTON.width / 2, BUTTON.height / 2];
  const touch = {
    identifier: 0,
    target: view.tag,
    // These count from the screen's top, also where the status bar lies above the app.
    pageX: BUTTON.x + locationX,
    pageY: BUTTON.y + locationY,
    locationX,
    locationY,
    timestamp,
  };
  return { ...touch, changedTouches: [touch], touches: type === "topTouchEnd" ? [] : [touch] };
}
