/** Of the header's letters, on average, at their ordinary size. */
const TITLE_LETTER = 9.5;
const BUTTON_LETTER = 9;
/** On both sides of a button. */
const EDGES = 32;

/** Whether a centred title has room in a header between two buttons that are words. `letter` is the width of its letters. */
export function titleFits(
  title: string,
  buttons: readonly string[],
  width: number,
  buttonScale: number,
  letter = TITLE_LETTER,
): boolean {
  const longest = Math.max(...buttons.map(({ length }) => length));
  const side = longest * BUTTON_LETTER * buttonScale + EDGES;
  return title.length * letter <= width - 2 * side;
}
