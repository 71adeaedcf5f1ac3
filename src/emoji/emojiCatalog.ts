import { EMOJI_CATEGORY_KEYS, type EmojiCategoryKey } from "./emojiCategories";

export interface EmojiEntry {
  char: string;
  /** Its name between colons. */
  shortcode: string;
  category: EmojiCategoryKey;
  /** Danish and English words for it, without those of the shortcode. */
  terms: string;
}

/**
 * The rows of each category in the picker's order. A row has the characters, the shortcode, the terms and, where there
 * are any, further shortcodes, with tabs between.
 */
export type EmojiTable = Record<EmojiCategoryKey, readonly string[]>;

export interface EmojiCatalog {
  byCategory: ReadonlyMap<EmojiCategoryKey, readonly EmojiEntry[]>;
  /** The best matches first. */
  search: (query: string, limit?: number) => EmojiEntry[];
  /** The text with characters for every `:shortcode:`. */
  resolveShortcodes: (text: string) => string;
}

export function buildEmojiCatalog(table: EmojiTable): EmojiCatalog {
  const names = new Map<string, string>();
  const byCategory = new Map(
    EMOJI_CATEGORY_KEYS.map((category) => [
      category,
      table[category].map((row): EmojiEntry => {
        const [char = "", shortcode = "", terms = "", aliases] = row.split("\t");
        for (const name of [shortcode, ...(aliases?.split(" ") ?? [])]) names.set(name, char);
        return { char, shortcode, category, terms };
      }),
    ]),
  );
  const all = [...byCategory.values()].flat();
  const padded = all.map((entry) => ({ entry, terms: ` ${entry.terms} ` }));

  return {
    byCategory,
    search(query, limit = 30) {
      const wanted = query.toLowerCase().trim();
      if (wanted === "") return all.slice(0, limit);
      return padded
        .flatMap(({ entry, terms }) => {
          const match = rank(wanted, entry.shortcode, terms);
          return match ? [{ entry, match }] : [];
        })
        .sort((a, b) => a.match.bucket - b.match.bucket || a.match.order - b.match.order)
        .slice(0, limit)
        .map(({ entry }) => entry);
    },
    resolveShortcodes: (text) =>
      // A time of day has colons too.
      text.replace(
        /:([a-z0-9_+-]+):/g,
        (whole, name: string) => names.get(name) ?? (/[a-z]/.test(name) ? "" : whole),
      ),
  };
}

interface Match {
  /** Lower buckets come first. */
  bucket: number;
  /** Within the bucket. */
  order: number;
}

/** Whole words count from three characters on: shorter ones are mostly the beginning of a longer one. */
const WHOLE_WORD = 3;

function rank(query: string, shortcode: string, terms: string): Match | null {
  if (shortcode === query) return { bucket: 0, order: 0 };
  const begins = shortcode.startsWith(query);
  const word = query.length >= WHOLE_WORD ? terms.indexOf(` ${query} `) : -1;
  if (word >= 0) return begins ? { bucket: 1, order: shortcode.length } : { bucket: 2, order: word };
  if (begins) return { bucket: 3, order: shortcode.length };
  const beginning = terms.indexOf(` ${query}`);
  if (beginning >= 0) return { bucket: 4, order: beginning };
  return shortcode.includes(query) ? { bucket: 5, order: shortcode.length } : null;
}

let loading: Promise<EmojiCatalog> | null = null;

/** The catalog of this run. The table is read when it is first asked for. */
export function loadEmojiCatalog(): Promise<EmojiCatalog> {
  loading ??= import("./emojiTable.json").then(
    (table) => buildEmojiCatalog(table.default),
    (failure: unknown) => {
      loading = null;
      throw failure;
    },
  );
  return loading;
}
