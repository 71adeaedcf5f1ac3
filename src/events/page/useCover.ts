/*
 * Gives useCroppedUpload what it needs to replace an event's cover: the aspect, the messages and
 * the saving. Saving uploads the file, points the event at the upload and then marks the event
 * stale; a step that throws stops those after it.
 */
import { EVENT_COVER_ASPECT } from "@/compose/crop/aspects";
import { useCroppedUpload } from "@/compose/crop/useCroppedUpload";
import { useMyGroups } from "@/groups/queries";
import { useApi } from "@/session/api/ApiContext";
import type { LocalFile } from "@/session/api/records";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { eventMessages } from "../eventMessages";
import { markEventStale } from "../markEventStale";
import type { EventRecord } from "../records";

/** Gives an event another picture. */
export function useCover({ id, groups, can }: EventRecord) {
  const api = useApi();
  const t = useT(eventMessages);
  const { sayFailed } = useConfirm();
  const { data: mine, refetch } = useMyGroups({ enabled: can.edit });

  const save = async (file: LocalFile, signal: AbortSignal) => {
    // The picture is kept with a group, which has to be the user's own.
    const own = mine ?? (await refetch()).data ?? [];
    // The event's order decides: with event groups 4, 7, 9 and own groups 9, 7, it picks 7.
    const group = groups.find((one) => own.some((other) => other.id === one.id));
    // A failed read of the groups ends here too, since it leaves `own` empty.
    if (!group) throw new Error("None of the event's groups is the user's");
    // The signal reaches only the upload; the update after it isn't cancelled by it.
    const upload = await api.uploadFile(file, { type: "cover", id: group.id }, undefined, signal);
    await api.updateEvent(id, { coverUploadId: upload.id });
    await markEventStale(id);
  };
  return useCroppedUpload({
    place: `event:${id}`,
    aspect: EVENT_COVER_ASPECT,
    save,
    onUnreadable: () => sayFailed(t.imageUnreadable),
    onFailed: () => sayFailed(t.coverUploadFailed),
  });
}
