/** In rows and strips. */
export const ROW_TILE_SIZE = 36;

interface TileColours {
  readonly background: string;
  readonly letter: string;
}

const VIOLET: TileColours = { background: "#6E31FF", letter: "#E2D6FF" };

/** The same in every theme: a group is known by its colour. */
const PALETTE: readonly TileColours[] = [
  VIOLET,
  { background: "#9CED7C", letter: "#363442" },
  { background: "#EC38BC", letter: "#FFE7FF" },
  { background: "#363442", letter: "#D5D3DC" },
  { background: "#FFB3F3", letter: "#363442" },
  { background: "#A783FF", letter: "#3C04C8" },
  { background: "#807B95", letter: "#FFFFFF" },
  { background: "#54DE10", letter: "#363442" },
  { background: "#3C04C8", letter: "#E2D6FF" },
  { background: "#FF7FE9", letter: "#363442" },
  { background: "#CEF5BF", letter: "#363442" },
  { background: "#D5D3DC", letter: "#6E31FF" },
];

/** The colours of a group without a picture, by its id. */
export function defaultTileColors(id: number): TileColours {
  const { length } = PALETTE;
  return PALETTE[((Math.trunc(id) % length) + length) % length] ?? VIOLET;
}

/** The corner of a tile, for placeholders of its shape too. */
export function tileRadius(size: number): number {
  return Math.max(6, Math.round(size / 4.5));
}

/** One or two letters for a name: those of its first two words, or the first two of its only word. */
export function initialsOf(name: string, count: 1 | 2 = 2): string {
  const [first, second] = name.split(/\s+/).filter(Boolean).map(lettersOf);
  if (!first) return "";
  const initial = first.letters[first.initialAt] ?? "";
  if (count === 1) return initial.toUpperCase();
  if (!second) return initial.toUpperCase() + (first.letters[first.initialAt + 1] ?? "");
  return (initial + (second.letters[second.initialAt] ?? "")).toUpperCase();
}

/** Split by characters, not code units: an emoji is one. Its initial is the first letter or digit, if it has any. */
function lettersOf(word: string): { letters: string[]; initialAt: number } {
  const letters = [...word];
  return {
    letters,
    initialAt: Math.max(
      0,
      letters.findIndex((letter) => /[\p{L}\p{N}]/u.test(letter)),
    ),
  };
}
