/** In a browser, readers hear a control's hint as its description, for which the toolkit has no property. */
export function tellHint(element: unknown, hint: string | undefined): void {
  if (!(element instanceof HTMLElement)) return;
  if (hint) element.setAttribute("aria-description", hint);
  else element.removeAttribute("aria-description");
}
