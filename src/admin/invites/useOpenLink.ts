import { useQuery } from "@tanstack/react-query";
import type { GroupInviteLink } from "@/admin/records";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { adminKey } from "../frame/adminKey";

/** The link through which anyone can join the group, and its address, which the server gives separately. */
export function useOpenLink(slug: string) {
  const api = useApi();
  const key = adminKey(slug, "link");
  const link = useQuery({ queryKey: key, queryFn: async () => (await api.inviteLink(slug)).data ?? null });
  const id = link.data?.id;
  const address = useQuery({
    queryKey: [...key, id],
    queryFn: async () => (id === undefined ? null : (await api.inviteLinkUrl(id)).data.url),
    enabled: id !== undefined,
    staleTime: Infinity,
  });
  return {
    link,
    address,
    /** Takes in what a write has made of the link, whatever an earlier question for it still brings. */
    takeIn: async (made: GroupInviteLink | null) => {
      await queryClient.cancelQueries({ queryKey: key, exact: true });
      queryClient.setQueryData(key, made);
    },
    readAgain: () => queryClient.invalidateQueries({ queryKey: key, exact: true }),
  };
}
