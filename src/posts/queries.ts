import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { groupRulesKey } from "./keys";

const RULES_FRESH_MS = 5 * 60_000;

/** The rules of a group, for whoever judges a post by them. */
export function useGroupRules(groupId: number, enabled: boolean) {
  const api = useApi();
  return useQuery({
    queryKey: groupRulesKey(groupId),
    queryFn: async () => (await api.groupRules(groupId)).data ?? [],
    staleTime: RULES_FRESH_MS,
    enabled,
  });
}
