import { useApi } from "@/session/api/ApiContext";
import { groupKey } from "@/session/cache/keys";
import { usePages } from "@/session/cache/usePages";

/** The groups right below a group, the newest first. */
export function useSubGroups(slug: string, search = "") {
  const api = useApi();
  return usePages({
    key: groupKey(slug, "subgroups", search),
    ask: ({ cursor }) => api.subGroups(slug, { q: search, cursor }),
  });
}
