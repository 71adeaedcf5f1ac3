/**
 * Turns vertical wheel movement over an element into factors for `zoom`, until the returned
 * function is called.
 */
export function listenToWheel(element: unknown, zoom: (factor: number) => void): () => void {
  if (!(element instanceof HTMLElement)) return () => {};
  const turned = (event: WheelEvent) => {
    // Sideways, it scrolls.
    if (Math.abs(event.deltaX) > Math.abs(event.deltaY)) return;
    event.preventDefault();
    // A `deltaY` of -300 enlarges by e, about 2.72, and 300 shrinks by as much.
    zoom(Math.exp(-event.deltaY / 300));
  };
  // In a passive listener, `preventDefault` would have no effect.
  element.addEventListener("wheel", turned, { passive: false });
  return () => element.removeEventListener("wheel", turned);
}
