import { useQuery } from "@tanstack/react-query";
import type { GroupMemberRow } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { groupKey } from "@/session/cache/keys";
import { usePages } from "@/session/cache/usePages";

/** The members whom `search` finds; all of them without it. */
export function useMembers(slug: string, search: string) {
  const api = useApi();
  return usePages({
    key: groupKey(slug, "members", "list", search),
    ask: ({ cursor }) => api.members(slug, { q: search, cursor }),
  });
}

/** The group's bot, or null. */
export function useGroupBot(slug: string) {
  const api = useApi();
  return useQuery({
    queryKey: groupKey(slug, "members", "bot"),
    queryFn: async () => (await api.groupBotMember(slug)).data?.[0] ?? null,
  });
}

/** The members whose faces stand on the group's page, those with a picture first; none for whoever may not see them. */
export function useFacepile(slug: string, mayRead: boolean) {
  const api = useApi();
  const { data, isLoading } = useQuery({
    queryKey: groupKey(slug, "facepile"),
    queryFn: () => readFacepile(api, slug),
    enabled: mayRead,
  });
  // What was read before the user left the group is still there.
  return { data: mayRead ? data : undefined, isLoading };
}

async function readFacepile(api: Api, slug: string): Promise<GroupMemberRow[]> {
  const { data } = await api.activeMembers(slug, { sort: "avatarFirst" }).catch((error: unknown) => {
    // An older server doesn't know this order.
    if (error instanceof ApiError && error.status === 400) return api.activeMembers(slug);
    throw error;
  });
  return data ?? [];
}

/** The members who run the group; its administrators include those of the groups above. */
export function useStaff(slug: string, role: "admin" | "moderator") {
  const api = useApi();
  return useQuery({
    queryKey: groupKey(slug, "staff", role),
    queryFn: async () => {
      const inherited = role === "admin" ? { includeInherited: "true" as const } : {};
      return (await api.activeMembers(slug, { role, limit: 20, ...inherited })).data ?? [];
    },
  });
}
