import type { Api } from "@/session/api/createApi";
import type { Making } from "@/session/api/sendOnce";
import type { NewInviteLink, PersonalInviteLink } from "../records";

/** How a new link is made, and found among the user's own when its answer was lost. */
export function makingInviteLink(
  api: Pick<Api, "createMyInviteLink" | "myInviteLinkUrl" | "myInviteLinks">,
): Making<NewInviteLink, PersonalInviteLink> {
  return {
    send: async (body, key) => (await api.createMyInviteLink(body, key)).data,
    // One that was deactivated since has no address any more.
    find: ({ id }) => api.myInviteLinkUrl(id),
    async seek({ groupIds, label = null, notifySignups = true }, since) {
      const { data } = await api.myInviteLinks();
      const isIt = (link: PersonalInviteLink) =>
        link.label === label &&
        link.notifySignups === notifySignups &&
        link.groups.length === groupIds.length &&
        link.groups.every(({ id }) => groupIds.includes(id)) &&
        Date.parse(link.createdAt) > since;
      return data.find(isIt) ?? null;
    },
  };
}
