import { keepPreviousData, useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import type { IdOrSlug } from "@/session/api/requests";

const MINUTE_MS = 60_000;

/** The members of a group whose names fit what was typed; while the next answer is on its way, the last one stays. */
export function useMentionCandidates(group: IdOrSlug, query: string | null) {
  const api = useApi();
  return useQuery({
    queryKey: ["comments", "members", group, query],
    queryFn: async () => {
      const { data } = await api.membersToMention(group, query ?? "");
      return data.map(({ user }) => user);
    },
    staleTime: MINUTE_MS,
    placeholderData: keepPreviousData,
    enabled: query !== null,
  });
}
