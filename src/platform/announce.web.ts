let region: HTMLElement | null = null;

function liveRegion(): HTMLElement {
  if (region?.isConnected) return region;
  region = document.createElement("div");
  region.setAttribute("role", "status");
  region.setAttribute("aria-live", "assertive");
  region.style.cssText =
    "position:fixed;width:1px;height:1px;overflow:hidden;clip-path:inset(50%);white-space:nowrap";
  document.body.append(region);
  return region;
}

export function announce(text: string): void {
  if (typeof document === "undefined" || text === "") return;
  // A node of its own for each text, so that the same text said twice is read twice.
  const line = document.createElement("p");
  line.textContent = text;
  liveRegion().replaceChildren(line);
}
