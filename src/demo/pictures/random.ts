export type Random = () => number;

/** Numbers from 0 to 1 that look random but are always the same for the same key. */
export function randomFrom(key: string): Random {
  let state = 2166136261;
  for (const character of key) state = Math.imul(state ^ (character.codePointAt(0) ?? 0), 16777619);
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}

export function pick<Items extends readonly unknown[]>(random: Random, ...items: Items): Items[number] {
  return items[Math.floor(random() * items.length)];
}
