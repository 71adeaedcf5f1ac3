import { useState } from "react";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";
import { queryClient } from "@/session/cache/queryClient";
import { myInviteLinksKey } from "@/profile/keys";
import type { NewInviteLink, PersonalInviteLink } from "../records";
import { makingInviteLink } from "./makingInviteLink";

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
    const link = await sendOnce(wanted, makingInviteLink(api)).finally(() => {
      // After a failure too: the link may be there although the answer was lost.
      void queryClient.invalidateQueries({ queryKey: myInviteLinksKey });
    });
    return api.myInviteLinkUrl(link.id).then(
      ({ data }) => ({ url: data.url }),
      () => ({ url: null }),
    );
  };
}
