/*
 * Tests how rows keep their keys and places while a list changes under them. A small helper plays
 * the owner of the list: it removes by key, hands the shortened list back, and writes each row as
 * its key, its item and its state.
 */
import { FoldingRows } from "./FoldingRows";

/** A list and its rows, as the form keeps them. */
function listOf(...items: string[]) {
  const folding = new FoldingRows(items);
  return {
    folding,
    remove: (key: number) => {
      const rest = folding.remove(key);
      if (rest) folding.follow(rest);
      return rest;
    },
    shown: () =>
      folding.rows
        .get()
        .map(({ key, item, isNew, isLeaving }) =>
          [`${key}${item}`, isNew && "new", isLeaving && "leaving"].filter(Boolean).join(" "),
        ),
  };
}

test("of two equal rows the one that was pressed goes, and folds shut where it stood", () => {
  const { folding, remove, shown } = listOf("A", "B", "A");
  expect(remove(2)).toEqual(["A", "B"]);
  expect(remove(2)).toBeNull();
  expect(remove(0)).toEqual(["B"]);
  // B has moved up to place 0 in the list, yet stands between the two leaving rows.
  expect(shown()).toEqual(["0A leaving", "1B", "2A leaving"]);

  // Meanwhile the user writes on.
  folding.follow(["Bo", "C"]);
  // "Bo" takes over key 1 as the first row still present; C has no row to take over and gets key
  // 3, the next unused one.
  folding.forget(0);
  expect(shown()).toEqual(["1Bo", "2A leaving", "3C new"]);
});

test("no row gets the key of one that has been there", () => {
  const { folding, shown } = listOf("A", "B");
  // Emptying the list this way drops both rows at once, without leaving, but keys 0 and 1 stay
  // used up.
  folding.follow([]);
  folding.follow(["X"]);
  expect(shown()).toEqual(["2X new"]);
});
