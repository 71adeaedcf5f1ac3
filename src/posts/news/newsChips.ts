import type { NewsChip, NewsItem } from "@/posts/records";
import type { PlaceToken } from "@/session/records";

/** Names a chip from one answer to the next. */
export function chipKey({ kind, kommuner }: NewsChip): string {
  return `${kind}:${kommuner.join(",")}`;
}

/** The chip that the user pressed last, while the server still offers it; else the one nearest to them. */
export function chosenChip(chips: readonly NewsChip[], pressed: string | undefined): NewsChip | undefined {
  return (
    chips.find((chip) => chipKey(chip) === pressed) ??
    chips.find(({ kind }) => kind === "local") ??
    chips.find(({ kind }) => kind === "all")
  );
}

interface ChipTexts {
  national: string;
  all: string;
  and: string;
}

/** "Danmark"; "København, Frederiksberg og Gentofte" */
export function chipLabel(
  { kind, kommuner }: NewsChip,
  t: ChipTexts,
  nameOf: (token: PlaceToken) => string,
): string {
  if (kind === "national") return t.national;
  if (kind !== "local") return t.all;
  const names = kommuner.map(nameOf);
  const last = names.pop() ?? "";
  return names.length === 0 ? last : `${names.join(", ")} ${t.and} ${last}`;
}

/** The articles to show: each once, though several pages or addresses have it, and none of a muted outlet. */
export function shownNews(items: readonly NewsItem[], muted: readonly string[]): NewsItem[] {
  const seen = new Set<string | number>();
  return items.filter(({ id, url, sourceId }) => {
    if (seen.has(id) || seen.has(url) || muted.includes(sourceId)) return false;
    seen.add(id).add(url);
    return true;
  });
}
