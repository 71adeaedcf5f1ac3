/** What can be searched for, in the order of the filter. */
export const SEARCH_TYPES = ["all", "groups", "posts", "events"] as const;

export type SearchType = (typeof SEARCH_TYPES)[number];

/** The filter that a link asks for. Within a group there are no groups to find. */
export function firstFilter(asked: string, scope: number | null): SearchType {
  const type = SEARCH_TYPES.find((known) => known === asked) ?? "all";
  return type === "groups" && scope !== null ? "all" : type;
}

/** The id of the group that a link searches in; null when it names none. */
export function scopeGroupId(asked: string): number | null {
  const id = /^[1-9]\d*$/.test(asked) ? Number(asked) : 0;
  return Number.isSafeInteger(id) && id > 0 ? id : null;
}
