import { useApi } from "@/session/api/ApiContext";
import { queryClient } from "@/session/cache/queryClient";
import { myInviteLinksKey } from "@/profile/keys";
import type { NewInviteLink } from "../records";

/**
 * Makes a link of the user's own that recommends groups to whoever comes by it. Without a `url` the link was made, but
 * its address didn't come.
 */
export function useNewInviteLink() {
  const api = useApi();
  return async (groupIds: number[], label?: string, notify = true): Promise<{ url: string | null }> => {
    const wanted: NewInviteLink = {
      groupIds,
      ...(label !== undefined && { label }),
      ...(!notify && { notifySignups: false }),
    };
    const { data: link } = await api.createMyInviteLink(wanted);
    void queryClient.invalidateQueries({ queryKey: myInviteLinksKey });
    return api.myInviteLinkUrl(link.id).then(
      ({ data }) => ({ url: data.url }),
      () => ({ url: null }),
    );
  };
}
