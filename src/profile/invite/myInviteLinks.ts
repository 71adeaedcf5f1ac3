import { useQuery } from "@tanstack/react-query";
import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { myInviteLinksKey } from "../keys";
import type { PersonalInviteLink } from "../records";

/** The links by which the user brings others to the service, the newest first. */
export function useMyInviteLinks() {
  const api = useApi();
  return useQuery({
    queryKey: myInviteLinksKey,
    queryFn: async () => (await api.myInviteLinks()).data ?? [],
  });
}

/** Changes the list as it is known; nothing while it isn't. */
export function changeMyInviteLinks(change: (links: PersonalInviteLink[]) => PersonalInviteLink[]): void {
  queryClient.setQueryData<PersonalInviteLink[]>(myInviteLinksKey, (links) => links && change(links));
}

/** Takes a link out that is no more. A list that was asked for before would bring it back: it is asked for again. */
export function dropMyInviteLink(id: number): void {
  changeMyInviteLinks((links) => links.filter((link) => link.id !== id));
  void queryClient.invalidateQueries({ queryKey: myInviteLinksKey });
}
