const isCovered = (element: Element) => element.closest("[inert], [aria-hidden=true]") !== null;

/**
 * Takes the focus out of a screen that another one covers, and gives it back when that screen shows again. A browser
 * leaves it with a covered page in a frame, and the next press of a key would follow the same link once more.
 */
export function keepFocusInReach(): void {
  let left: HTMLElement[] = [];

  new MutationObserver(() => {
    const focused = document.activeElement;
    if (focused instanceof HTMLElement && isCovered(focused)) {
      left.push(focused);
      focused.blur();
    }
    const inReach = left.filter((element) => element.isConnected && !isCovered(element));
    left = left.filter((element) => element.isConnected && isCovered(element));
    if (document.activeElement === document.body) inReach.at(-1)?.focus({ preventScroll: true });
  }).observe(document, { subtree: true, attributeFilter: ["inert", "aria-hidden"] });
}
