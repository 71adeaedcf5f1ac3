const isCovered = (element: Element) => element.closest("[inert], [aria-hidden=true]") !== null;

/**
 * Takes the focus out of a screen that another one covers, and gives it back when that screen shows again. A browser
 * leaves it with a covered page in a frame, and the next press of a key would follow the same link once more.
 *
 * A button that goes away with its press hands the focus to what took its place: see `FocusPlace`.
 */
export function keepFocusInReach(): void {
  let left: HTMLElement[] = [];

  new MutationObserver(() => {
    const focused = document.activeElement;
    if (focused instanceof HTMLElement && isCovered(focused)) {
      left.push(focused);
      focused.blur();
    }
    const back = left.filter((element) => element.isConnected && !isCovered(element)).at(-1);
    left = left.filter((element) => element.isConnected && isCovered(element));
    const returnFocus = () => {
      if (document.activeElement === document.body) back?.focus({ preventScroll: true });
    };
    returnFocus();
    // One that has opened meanwhile, as after a failed save, knows of no focus to give back.
    document.activeElement?.closest("dialog[role=alertdialog]")?.addEventListener("close", returnFocus);
  }).observe(document, { subtree: true, attributeFilter: ["inert", "aria-hidden"] });

  followPlace();
}

/** What had the keyboard's focus last, and where it stood. */
interface FocusPlace {
  element: HTMLElement;
  box: DOMRect;
}

function followPlace(): void {
  let last: FocusPlace | null = null;
  const note = () => {
    const element = document.activeElement;
    // A dialog that a key has just closed still has the focus, but no place.
    if (element instanceof HTMLElement && element !== document.body && element.checkVisibility()) {
      last = { element, box: element.getBoundingClientRect() };
    }
  };
  addEventListener("keydown", note, true);
  addEventListener("keyup", note, true);
  // Fingers need no focus, and a field that got it would open their keyboard.
  addEventListener("pointerdown", () => (last = null), true);

  const isLost = () =>
    last !== null &&
    document.activeElement === document.body &&
    (!last.element.isConnected || last.element.matches(":disabled"));
  new MutationObserver(() => {
    if (!isLost()) return;
    // A dialog that closes, or a screen that shows again, may give the focus back by itself.
    requestAnimationFrame(() => {
      if (last && isLost()) nearest(last.box)?.focus({ preventScroll: true });
    });
  }).observe(document, { subtree: true, childList: true, attributeFilter: ["disabled"] });
}

/** The control in sight that is nearest to the middle of a place; of several that lie over it, the smallest. */
function nearest(place: DOMRect): HTMLElement | undefined {
  const x = place.x + place.width / 2;
  const y = place.y + place.height / 2;
  const controls = [...document.querySelectorAll<HTMLElement>("a[href], button, input, textarea, [tabindex]")]
    .filter((element) => element.tabIndex >= 0 && !element.matches(":disabled") && !isCovered(element))
    .map((element) => {
      const { left, right, top, bottom, width, height } = element.getBoundingClientRect();
      const nearX = Math.min(Math.max(x, left + 1), right - 1);
      const nearY = Math.min(Math.max(y, top + 1), bottom - 1);
      return { element, nearX, nearY, away: Math.hypot(nearX - x, nearY - y), area: width * height };
    })
    .sort((a, b) => a.away - b.away || a.area - b.area);
  // What a list has scrolled away still has a place, below other things.
  return controls.find(({ element, nearX, nearY }) =>
    element.contains(document.elementFromPoint(nearX, nearY)),
  )?.element;
}
