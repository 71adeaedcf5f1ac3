import { useEffect } from "react";
import { COVER_ASPECT } from "@/compose/crop/aspects";
import { stopSaving } from "@/compose/crop/saveNewest";
import { useCroppedUpload } from "@/compose/crop/useCroppedUpload";
import { useApi } from "@/session/api/ApiContext";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import type { AnswerStore } from "./answers";
import { coverMessages } from "./texts/coverMessages";
import { uploadCover } from "./uploadCover";

/**
 * Has the user choose the new group's picture, which goes up before there is a group. It belongs to the whole form, since
 * the user may go on to its other steps meanwhile.
 */
export function useGroupCover(answers: AnswerStore) {
  const t = useT(coverMessages);
  const toast = useToast();
  const api = useApi();
  const { pick, cropper } = useCroppedUpload({
    place: answers,
    aspect: COVER_ASPECT,
    save: async (file, signal) => {
      answers.change({ coverUploading: { picture: file.uri } });
      answers.change({ cover: await uploadCover(api, file, signal) });
    },
    onUnreadable: () => toast(t.imageOpenFailed),
    onFailed: () => toast(t.coverFailed),
  });
  useEffect(() => () => stopSaving(answers), [answers]);
  const choose = async () => {
    if (answers.get().coverUploading) return;
    answers.change({ coverUploading: { picture: null } });
    await pick();
    answers.change({ coverUploading: null });
  };
  return { chooseCover: () => void choose(), cropper };
}
