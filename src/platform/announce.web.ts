const STAYS_MS = 5000;

/** Has the screen reader say a text. It stands where the reader is: in the open dialog that is on top, if any. */
export function announce(text: string): void {
  if (typeof document === "undefined" || text === "") return;
  const place = [...document.querySelectorAll("dialog[open]")].at(-1) ?? document.body;
  const line = document.createElement("p");
  line.textContent = text;
  liveRegion(place).replaceChildren(line);
  // Said once, it is nothing that a reader should come across later.
  setTimeout(() => line.remove(), STAYS_MS);
}

const regions = new WeakMap<Element, HTMLElement>();

function liveRegion(place: Element): HTMLElement {
  const known = regions.get(place);
  if (known?.isConnected) return known;
  const region = document.createElement("div");
  region.setAttribute("role", "status");
  region.setAttribute("aria-live", "assertive");
  region.style.cssText =
    "position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%);white-space:nowrap";
  place.append(region);
  regions.set(place, region);
  return region;
}
