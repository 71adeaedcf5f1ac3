import { useApi } from "@/session/api/ApiContext";
import { answeredWith } from "@/session/api/ApiError";
import type { Api } from "@/session/api/createApi";
import { queryClient } from "@/session/cache/queryClient";
import { RecordWriter } from "@/session/cache/RecordWriter";
import { onWipe } from "@/session/cache/wipe";
import { myInviteLinksKey } from "../keys";
import type { PersonalInviteLink } from "../records";
import { changeMyInviteLinks } from "./myInviteLinks";

type Notice = Pick<PersonalInviteLink, "notifySignups">;

/** By the id of each link. */
const writers = new Map<number, RecordWriter<Notice, Notice>>();
onWipe(() => writers.clear());

/** Turns on or off whether the user hears of those who come by a link. Of a link that is gone, only the list tells. */
export function useSetInviteLinkNotify() {
  const api = useApi();
  return async (id: number, notifySignups: boolean): Promise<void> => {
    await queryClient.cancelQueries({ queryKey: myInviteLinksKey });
    await writerOf(api, id)
      .update({ notifySignups })
      .catch((error: unknown) => {
        if (!answeredWith(error, 404)) throw error;
      });
  };
}

function writerOf(api: Api, id: number): RecordWriter<Notice, Notice> {
  const known = writers.get(id);
  if (known) return known;
  const writer = new RecordWriter<Notice, Notice>(
    {
      read: () =>
        queryClient.getQueryData<PersonalInviteLink[]>(myInviteLinksKey)?.find((link) => link.id === id),
      patch: (notice) =>
        changeMyInviteLinks((links) => links.map((link) => (link.id === id ? { ...link, ...notice } : link))),
      settled: (failed) => {
        if (failed) void queryClient.invalidateQueries({ queryKey: myInviteLinksKey });
      },
    },
    async (notice) => {
      await api.setMyInviteLinkNotify(id, notice.notifySignups);
      return notice;
    },
    (notice) => notice,
  );
  writers.set(id, writer);
  return writer;
}
