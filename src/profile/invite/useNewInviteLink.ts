import { useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";
import { queryClient } from "@/session/cache/queryClient";
import { myInviteLinksKey } from "@/profile/keys";
import type { NewInviteLink, PersonalInviteLink } from "../records";

/**
 * Makes a link of the user's own that recommends groups to whoever comes by it. Without a `url` the link was made, but
 * its address didn't come.
 */
export function useNewInviteLink() {
  const api = useApi();
  const [sendOnce] = useState(() => createSendOnce<NewInviteLink, PersonalInviteLink>());
  return async (groupIds: number[], label?: string, notify = true): Promise<{ url: string | null }> => {
    const wanted: NewInviteLink = {
      groupIds,
      ...(label !== undefined && { label }),
      ...(!notify && { notifySignups: false }),
    };
    const link = await sendOnce(wanted, {
      send: async (body, key) => (await api.createMyInviteLink(body, key)).data,
      // It may have been deactivated since.
      find: async (made) => (await api.myInviteLinks()).data.find(({ id }) => id === made.id) ?? null,
    });
    void queryClient.invalidateQueries({ queryKey: myInviteLinksKey });
    return api.myInviteLinkUrl(link.id).then(
      ({ data }) => ({ url: data.url }),
      () => ({ url: null }),
    );
  };
}
