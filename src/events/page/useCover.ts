import { useState } from "react";
import { pickForCrop, type CropSource } from "@/compose/crop/pickForCrop";
import { useMyGroups } from "@/groups/queries";
import { useApi } from "@/session/api/ApiContext";
import type { LocalFile } from "@/session/api/records";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { eventMessages } from "../eventMessages";
import { markEventStale } from "../markEventStale";
import type { EventRecord } from "../records";

/** Gives an event another picture: chosen, cropped, uploaded and saved. */
export function useCover({ id, groups, can }: EventRecord) {
  const api = useApi();
  const t = useT(eventMessages);
  const { sayFailed } = useConfirm();
  const { data: mine = [] } = useMyGroups({ enabled: can.edit });
  const [source, setSource] = useState<CropSource | null>(null);
  const [saving, setSaving] = useState(false);

  const save = async (file: LocalFile) => {
    // The picture is kept with a group, which has to be the user's own.
    const group = groups.find((one) => mine.some((own) => own.id === one.id));
    if (!group) throw new Error("None of the event's groups is the user's");
    const upload = await api.uploadFile(file, { type: "cover", id: group.id });
    await api.updateEvent(id, { coverUploadId: upload.id });
    markEventStale(id);
  };
  return {
    /** The picture that waits to be cropped. */
    source,
    saving,
    pick: () => {
      pickForCrop().then(setSource, () => sayFailed(t.imageUnreadable));
    },
    cancel: () => setSource(null),
    cropped: async (file: LocalFile) => {
      setSource(null);
      setSaving(true);
      await save(file).catch(() => sayFailed(t.coverUploadFailed));
      setSaving(false);
    },
  };
}
