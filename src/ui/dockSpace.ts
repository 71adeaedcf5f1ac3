/** The height of the dock's row of tabs. */
export const DOCK_HEIGHT = 60;

/** The room that a screen keeps free at its bottom, so that the dock covers none of its content. */
export function dockSpace(bottomInset: number): number {
  return DOCK_HEIGHT + bottomInset;
}
