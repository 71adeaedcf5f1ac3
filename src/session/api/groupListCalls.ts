import type { GroupCount, GroupSummary, NearGroups } from "@/groups/records";
import type { Nothing, Requests, Searching } from "./requests";

/** The user's own groups, or the directory. */
export type GroupListQuery = Searching & {
  member?: "me";
  sort?: "recommended" | "largest" | "newest" | "personal";
  /** Public groups only. */
  public?: "true";
  limit?: number;
};

export function groupListCalls({ get, tell }: Requests) {
  return {
    groups: (query?: GroupListQuery) => get<GroupSummary[]>("/groups", { limit: 30, ...query }),
    nearGroups: (publicOnly = false) =>
      get<NearGroups>("/groups/near", publicOnly ? { public: "true" } : undefined),
    groupCount: (query?: Pick<GroupListQuery, "q" | "public">) => get<GroupCount>("/group-count", query),
    /** The order in which the user's own groups are listed. */
    setGroupOrder: (groupIds: number[]) => tell.put<Nothing>("/me/group-order", { groupIds }),
  };
}
