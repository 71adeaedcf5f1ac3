/**
 * A list as the user wants it, with what others have added to it and taken out meanwhile. `known` are the states in which
 * the user's changes may have found it: as it was read, and as it was sent without an answer.
 */
export function onNewest<Item>(
  wanted: readonly Item[],
  newest: readonly Item[],
  known: readonly (readonly Item[])[],
): Item[] {
  const has = (list: readonly Item[]) => {
    const items = new Set(list.map((item) => JSON.stringify(item)));
    return (item: Item) => items.has(JSON.stringify(item));
  };
  const [isWanted, isThere, wasThere] = [has(wanted), has(newest), known.map(has)];
  return [
    ...wanted.filter((item) => isThere(item) || !wasThere.every((was) => was(item))),
    ...newest.filter((item) => !isWanted(item) && !wasThere.some((was) => was(item))),
  ];
}
