/** Rows of a list that stand together in one card. */
export interface ListCard<Row> {
  title?: string;
  /** A card without rows still shows its title and footer. */
  rows: readonly Row[];
  footer?: string;
}

/** What a list draws as one of its rows: a row's part of its card, or a card that has none. */
export interface CardEntry<Row> extends Omit<ListCard<Row>, "rows"> {
  row: Row | null;
  first: boolean;
  last: boolean;
}

export function cardEntries<Row>(cards: readonly ListCard<Row>[]): CardEntry<Row>[] {
  return cards.flatMap(({ title, rows, footer }): CardEntry<Row>[] => {
    if (rows.length === 0) return [{ row: null, title, footer, first: true, last: true }];
    return rows.map((row, index) => {
      const first = index === 0;
      const last = index === rows.length - 1;
      return { row, first, last, title: first ? title : undefined, footer: last ? footer : undefined };
    });
  });
}

export function inOneCard<Row>(rows: readonly Row[]): ListCard<Row>[] {
  return [{ rows }];
}

export function eachInOwnCard<Row>(rows: readonly Row[]): ListCard<Row>[] {
  return rows.map((row) => ({ rows: [row] }));
}
