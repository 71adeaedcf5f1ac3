/**
 * Does nothing unless the field is an input or textarea element.
 */
export function selectText(field: unknown, start: number, end: number): void {
  if (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)
    field.setSelectionRange(start, end);
}
