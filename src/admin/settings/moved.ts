/** The list with one entry a place further up or down; unchanged when there is no such place. */
export function moved<Item>(list: readonly Item[], index: number, offset: -1 | 1): Item[] {
  const copy = [...list];
  const [from, to] = [list[index], list[index + offset]];
  if (from === undefined || to === undefined) return copy;
  copy[index] = to;
  copy[index + offset] = from;
  return copy;
}
