import type { NotificationRow } from "../records";

/** What stands in the list: a title, or a notification below it. */
export type ListEntry = { title: string; row?: undefined } | { title?: undefined; row: NotificationRow };

interface SectionTitles {
  today: string;
  earlier: string;
}

/** Today's rows, which are those since `midnight`, before the earlier ones. Titles stand only where there is something of today. */
export function sectioned(
  rows: readonly NotificationRow[],
  midnight: number,
  { today, earlier }: SectionTitles,
): ListEntry[] {
  const isEarlier = ({ createdAt }: NotificationRow) => Date.parse(createdAt) < midnight;
  const entries = (some: readonly NotificationRow[]) => some.map((row): ListEntry => ({ row }));
  const newRows = rows.filter((row) => !isEarlier(row));
  const oldRows = rows.filter(isEarlier);
  if (newRows.length === 0) return entries(oldRows);
  return [
    { title: today },
    ...entries(newRows),
    ...(oldRows.length > 0 ? [{ title: earlier }] : []),
    ...entries(oldRows),
  ];
}
