import type { SearchHit } from "@/groups/records";
import type { Paging, Requests } from "./requests";

export type SearchQuery = Paging & {
  q: string;
  /** Every kind when it is left out. */
  types?: "groups" | "posts" | "events";
  /** The id of the group to search in. */
  inGroup?: number | null;
  limit?: number;
};

export function searchCalls({ get }: Requests) {
  return {
    search: (query: SearchQuery, signal?: AbortSignal) =>
      get<SearchHit[]>("/search", { limit: 20, ...query }, signal),
  };
}
