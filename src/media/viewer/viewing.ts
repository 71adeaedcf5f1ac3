// How pictures follow fingers in the viewer. All of it runs on the interface's own thread.

/** Pictures are enlarged this much at most. */
export const MAX_ZOOM = 4;
/** What a double tap enlarges to. */
export const DOUBLE_TAP_ZOOM = 2.5;

/** The scale while two fingers move, or a wheel turns. It gives a little below the picture's own size. */
export function pinched(saved: number, factor: number): number {
  "worklet";
  return Math.min(Math.max(saved * factor, 0.8), MAX_ZOOM);
}

/** Whether a picture left at this scale goes back to its own size. */
export function isAtRest(scale: number): boolean {
  "worklet";
  return scale <= 1.02;
}

/** A picture's place along one side of the page, so that its edge comes no further in than the page's. */
export function keptInPage(place: number, side: number, scale: number): number {
  "worklet";
  const most = (side * (scale - 1)) / 2;
  return Math.min(Math.max(place, -most), most);
}

/** How dark the ground stays while a picture is swiped away. */
export function groundWhile(travel: number): number {
  "worklet";
  return 1 - Math.min(Math.abs(travel) / 400, 0.7);
}

/** Whether a swipe was far or fast enough to close the viewer. */
export function closes(travel: number, speed: number): boolean {
  "worklet";
  return Math.abs(travel) > 120 || Math.abs(speed) > 900;
}

/** The page that shows at a scroll offset. */
export function pageAt(offset: number, width: number, count: number): number {
  return Math.min(Math.max(Math.round(offset / width), 0), count - 1);
}
