import { useQuery } from "@tanstack/react-query";
import { customEmojisKey } from "@/emoji/queries";
import { useApi } from "@/session/api/ApiContext";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import type { Group } from "../records";

const CHECK_FRESH_MS = 10_000;

/** The group's own emojis. */
export function useGroupEmojis(slug: string) {
  const api = useApi();
  return useQuery({
    queryKey: groupKey(slug, "emojis"),
    queryFn: async () => (await api.groupEmojis(slug)).data ?? [],
  });
}

/** Whether the group can still give an emoji this name. */
export function useShortcodeCheck(slug: string, name: string, enabled: boolean) {
  const api = useApi();
  return useQuery({
    queryKey: ["emoji-shortcode", slug, name],
    queryFn: async () => (await api.shortcode(slug, name)).data,
    staleTime: CHECK_FRESH_MS,
    enabled,
  });
}

/** After an emoji was added or deleted: the picker has a list of its own. */
export function refreshEmojis({ id, slug }: Pick<Group, "id" | "slug">): void {
  for (const queryKey of [groupKey(slug, "emojis"), customEmojisKey(id)])
    void queryClient.invalidateQueries({ queryKey });
}
