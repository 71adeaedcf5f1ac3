/** On a phone, a list moves along with what is in sight. Only that of a browser has to be told how much it keeps. */
export function useLeastDrawn(
  _rows: readonly { id: number }[],
  _seen: ReadonlySet<number>,
): number | undefined {
  return undefined;
}
