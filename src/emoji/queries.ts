import { useQueries, useQuery, type UseQueryResult } from "@tanstack/react-query";
import type { CustomEmoji } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";

/** The emojis that the viewer reacts with most in these groups, taken together. */
export function useEmojiFrequencies(groupIds: readonly number[], enabled = true) {
  const api = useApi();
  return useQuery({
    queryKey: ["dm", "emojiFrequencies", groupIds.join(",")],
    queryFn: async () => (await api.emojiFrequencies([...groupIds])).data ?? [],
    staleTime: 60_000,
    enabled,
  });
}

/** The emojis of a group, as the picker keeps them. */
export const customEmojisKey = (groupId: number) => ["dm", "groupEmojis", groupId] as const;

/** The groups' own emojis, in the order of the groups; without those of a group that didn't answer. */
export function useCustomEmojis(groupIds: readonly number[], enabled: boolean): CustomEmoji[] {
  const api = useApi();
  return useQueries({
    queries: groupIds.map((id) => ({
      queryKey: customEmojisKey(id),
      queryFn: async () => (await api.groupEmojis(id)).data ?? [],
      staleTime: 300_000,
      enabled,
    })),
    combine: joined,
  });
}

/** One function for all, so that the lists are joined anew only when one has changed. */
function joined(lists: UseQueryResult<CustomEmoji[]>[]): CustomEmoji[] {
  return lists.flatMap(({ data }) => data ?? []);
}
