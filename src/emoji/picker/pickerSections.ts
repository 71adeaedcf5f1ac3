/*
 * Turns what is on offer into the picker's sections, either all of them or a single one with the
 * results of a search. Both ways make their cells with the same two helpers, so an emoji looks and
 * is picked alike in each.
 */
import type { CustomEmoji } from "@/groups/records";
import type { EmojiCatalog, EmojiEntry } from "../emojiCatalog";
import { EMOJI_CATEGORY_KEYS, type EmojiCategoryKey } from "../emojiCategories";
import type { EmojiFrequency } from "../records";
import type { PickerCell, PickerSection } from "./pickerRows";

export interface Offer {
  frequent: readonly EmojiFrequency[];
  custom: readonly CustomEmoji[];
  /** Null until the table has been read. */
  catalog: EmojiCatalog | null;
}

interface Titles {
  frequentlyUsed: string;
  groupsOwn: string;
  emojiCategory: (key: EmojiCategoryKey) => string;
  emojiResults: (query: string) => string;
}

/**
 * Limits the standard emojis only; the groups' own matches come on top of it.
 */
const MAX_RESULTS = 160;

/** Everything there is to pick, section by section. The categories are known before their emojis. */
export function allSections({ frequent, custom, catalog }: Offer, t: Titles): PickerSection[] {
  // Frequent emojis are keyed by their place, which is unique whatever the emojis are.
  const sections: PickerSection[] = [
    {
      key: "frequent",
      title: t.frequentlyUsed,
      cells: frequent.map(({ emoji, url }, place) => ({ key: `f${place}`, emoji, url })),
    },
    { key: "custom", title: t.groupsOwn, cells: custom.map(customCell) },
    ...EMOJI_CATEGORY_KEYS.map((key) => ({
      key,
      title: t.emojiCategory(key),
      cells: catalog?.byCategory.get(key)?.map(standardCell) ?? [],
    })),
  ];
  // A category stays even when empty, which keeps its tab in place while the catalogue is read.
  return sections.filter(({ cells, key }) => cells.length > 0 || (key !== "frequent" && key !== "custom"));
}

/** What matches a search, the groups' own emojis first. Nothing when there is no match. */
export function foundSections(query: string, { custom, catalog }: Offer, t: Titles): PickerSection[] {
  const wanted = query.trim();
  // For matching only; the title shows `wanted` as it was typed.
  const name = wanted.toLowerCase();
  const cells = [
    ...custom.filter(({ shortcode }) => shortcode.toLowerCase().includes(name)).map(customCell),
    ...(catalog?.search(name, MAX_RESULTS).map(standardCell) ?? []),
  ];
  return cells.length > 0 ? [{ key: "search", title: t.emojiResults(wanted), cells }] : [];
}

/**
 * Keyed by id, so that equal shortcodes from two groups don't clash.
 */
function customCell({ id, shortcode, url }: CustomEmoji): PickerCell {
  return { key: `c${id}`, emoji: shortcode, url };
}

function standardCell({ char, shortcode }: EmojiEntry): PickerCell {
  return { key: shortcode, emoji: char, url: null };
}
