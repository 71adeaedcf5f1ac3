import { useState } from "react";

/** What a list draws at first. */
const FIRST_ROWS = 10;
/** More take too long to draw at once. */
const MOST_ROWS = 60;

/**
 * The `initialNumToRender` of a list in whose rows something can be open: these rows it never takes away. A browser's list
 * knows the others by their places alone. When much came above what the user has before them, it would take that away for a
 * moment, with all that is open in it, and lose the place at which the user reads.
 */
export function useLeastDrawn(rows: readonly { id: number }[], seen: ReadonlySet<number>): number {
  const place = rows.map(({ id }) => seen.has(id)).lastIndexOf(true);
  const id = rows[place]?.id;
  const [known, setKnown] = useState({ id, place, least: FIRST_ROWS });
  if (id === known.id && place === known.place) return known.least;
  const isPushedDown = id !== undefined && id === known.id && place > known.place && place < MOST_ROWS;
  // Otherwise it stays as it is: the list learns only later where it has got to.
  const least = isPushedDown ? Math.max(FIRST_ROWS, place + 1) : known.least;
  setKnown({ id, place, least });
  return least;
}
