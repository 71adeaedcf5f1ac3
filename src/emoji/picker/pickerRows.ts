import type { EmojiCategoryKey } from "../emojiCategories";
import type { EmojiPick } from "../emojiPick";

export const CELLS_IN_ROW = 8;
export const HEADER_HEIGHT = 30;

export type PickerSectionKey = "frequent" | "custom" | EmojiCategoryKey | "search";

export interface PickerCell extends EmojiPick {
  /** Unique in its section. */
  key: string;
}

export interface PickerSection {
  key: PickerSectionKey;
  title: string;
  cells: readonly PickerCell[];
}

export type PickerRow =
  | { kind: "header"; key: string; title: string }
  | { kind: "cells"; key: string; cells: readonly PickerCell[] };

/** The sections as rows of one list: a header, then its emojis eight by eight. */
export function pickerRows(sections: readonly PickerSection[]): PickerRow[] {
  return sections.flatMap(({ key, title, cells }): PickerRow[] => {
    if (cells.length === 0) return [];
    const rows: PickerRow[] = [{ kind: "header", key: `h-${key}`, title }];
    for (let first = 0; first < cells.length; first += CELLS_IN_ROW) {
      rows.push({ kind: "cells", key: `${key}-${first}`, cells: cells.slice(first, first + CELLS_IN_ROW) });
    }
    return rows;
  });
}

/** Where each row begins and how high it is, so that the list jumps anywhere without drawing what lies between. */
export function rowLayouts(rows: readonly PickerRow[], cellSize: number) {
  let offset = 0;
  return rows.map(({ kind }, index) => {
    const length = kind === "header" ? HEADER_HEIGHT : cellSize;
    offset += length;
    return { index, length, offset: offset - length };
  });
}
