/** What a screen reader says of a row: its parts one after another, without the empty ones. */
export function spoken(...parts: (string | false | undefined)[]): string {
  return parts.filter(Boolean).join(", ");
}
