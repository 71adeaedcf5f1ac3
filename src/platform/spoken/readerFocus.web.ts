/** A browser's screen reader follows the keyboard's focus. */
export function focusReader(element: unknown): void {
  if (element instanceof HTMLElement) element.focus({ preventScroll: true });
}
