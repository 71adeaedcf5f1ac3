/** By then a dialog that is closing has gone, and readers have noticed a region that is new. */
const SAID_AFTER_MS = 100;
/** Said once, a text is nothing that a reader should come across later. */
const STAYS_MS = 5000;

/** Has the screen reader say a text. It stands where the reader is: in the open dialog that is on top, if any. */
export function announce(text: string): void {
  if (typeof document === "undefined" || text === "") return;
  liveRegion();
  setTimeout(() => {
    const line = document.createElement("p");
    line.textContent = text;
    liveRegion().append(line);
    setTimeout(() => line.remove(), STAYS_MS);
  }, SAID_AFTER_MS);
}

const regions = new WeakMap<Element, HTMLElement>();

function liveRegion(): HTMLElement {
  const place = [...document.querySelectorAll("dialog[open]")].at(-1) ?? document.body;
  const known = regions.get(place);
  if (known?.isConnected) return known;
  const region = document.createElement("div");
  region.setAttribute("role", "status");
  region.setAttribute("aria-live", "assertive");
  // Each line is said by itself, in its turn.
  region.setAttribute("aria-atomic", "false");
  region.style.cssText =
    "position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%);white-space:nowrap";
  place.append(region);
  regions.set(place, region);
  return region;
}
