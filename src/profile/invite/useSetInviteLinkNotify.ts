import { useApi } from "@/session/api/ApiContext";
import { answeredWith } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { oncePerUser } from "@/session/cache/oncePerUser";
import { queryClient } from "@/session/cache/queryClient";
import { RecordWriter } from "@/session/cache/RecordWriter";
import { myInviteLinksKey } from "../keys";
import type { PersonalInviteLink } from "../records";
import { changeMyInviteLinks } from "./myInviteLinks";

type Notice = Pick<PersonalInviteLink, "notifySignups">;

/** Turns on or off whether the user hears of those who come by a link. Of a link that is gone, only the list tells. */
export function useSetInviteLinkNotify() {
  const api = useApi();
  return async (id: number, notifySignups: boolean): Promise<void> => {
    await writerOf(id, api)
      .update({ notifySignups })
      .catch((error: unknown) => {
        if (!answeredWith(error, 404)) throw error;
      });
  };
}

const writerOf = oncePerUser(
  (id: number, api: Api) =>
    new RecordWriter<Notice, Notice>(
      {
        read: () =>
          queryClient.getQueryData<PersonalInviteLink[]>(myInviteLinksKey)?.find((link) => link.id === id),
        patch: (notice) => {
          // An older answer must not land on the change.
          void queryClient.cancelQueries({ queryKey: myInviteLinksKey });
          changeMyInviteLinks((links) =>
            links.map((link) => (link.id === id ? { ...link, ...notice } : link)),
          );
        },
        settled: () => void queryClient.invalidateQueries({ queryKey: myInviteLinksKey }),
      },
      async (notice) => {
        await api.setMyInviteLinkNotify(id, notice.notifySignups);
        return notice;
      },
      (notice) => notice,
    ),
  (id) => id,
);
