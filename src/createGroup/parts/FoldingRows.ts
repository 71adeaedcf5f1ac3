import { createStore } from "@/ui/store";

export interface FoldingRow<Item> {
  key: number;
  item: Item;
  /** Counts from 0. A row that leaves keeps the place that it had. */
  place: number;
  /** It came after the list was first shown, and folds in. */
  isNew: boolean;
  /** It is no longer in the list, and only folds out. */
  isLeaving: boolean;
}

/**
 * The rows of a list that is being edited, each with a key of its own, which no later row ever gets. The list itself
 * belongs to somebody else; what is removed is gone from it at once, and stays here until it has folded shut.
 */
export class FoldingRows<Item> {
  readonly rows = createStore<readonly FoldingRow<Item>[]>([]);
  private nextKey = 0;

  constructor(private list: readonly Item[]) {
    this.rows.set(list.map((item, place) => this.newRow(item, place, false)));
  }

  /** Takes over the list as it is now. Its rows are known by their order. */
  follow(list: readonly Item[]): void {
    if (list === this.list) return;
    this.list = list;
    const before = this.rows.get();
    const present = before.filter(({ isLeaving }) => !isLeaving);
    const kept = new Map<number, FoldingRow<Item>>();
    const added: FoldingRow<Item>[] = [];
    list.forEach((item, place) => {
      const row = present[place];
      if (row) kept.set(row.key, { ...row, item, place });
      else added.push(this.newRow(item, place, true));
    });
    this.rows.set([...before.flatMap((row) => (row.isLeaving ? row : (kept.get(row.key) ?? []))), ...added]);
  }

  /** The list without a row, which begins to leave; null when it does already. */
  remove(key: number): Item[] | null {
    const row = this.rows.get().find((other) => other.key === key);
    if (!row || row.isLeaving) return null;
    this.rows.set(this.rows.get().map((other) => (other === row ? { ...row, isLeaving: true } : other)));
    return this.list.filter((_, place) => place !== row.place);
  }

  /** A row has folded shut. */
  forget(key: number): void {
    this.rows.set(this.rows.get().filter((row) => row.key !== key || !row.isLeaving));
  }

  private newRow(item: Item, place: number, isNew: boolean): FoldingRow<Item> {
    return { key: this.nextKey++, item, place, isNew, isLeaving: false };
  }
}
