import { useRef, useState } from "react";
import { takeInGroup } from "@/groups/record/cachedGroup";
import { afterListedChange } from "@/groups/record/readAgain";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { refusesUpload } from "@/session/api/refusesUpload";
import { ArrivedBefore, createSendOnce } from "@/session/api/sendOnce";
import { conversationsKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { useShell } from "@/shell/useShell";
import { draftMemory } from "@/ui/forms/useSettledDraft";
import type { AnswerStore } from "./answers";
import { makingGroup } from "./makingGroup";
import { createGroupBody } from "./model/createGroupBody";
import type { GroupCreateBody } from "./records";
import { GROUP_DRAFT } from "./useGroupForm";
import { uploadCover } from "./uploadCover";

/** Sends what was entered. A try whose answer was lost, made again with the same answers, makes no second group. */
export function useSendGroup(answers: AnswerStore): () => Promise<Group> {
  const api = useApi();
  const { openPath } = useShell();
  const [sendOnce] = useState(() => createSendOnce<GroupCreateBody, Group>(draftMemory(GROUP_DRAFT)));
  /** The upload that went with an earlier group, or that the server has refused. */
  const used = useRef<number>(null);
  return async () => {
    const { cover: chosen } = answers.get();
    if (chosen && chosen.id === used.current) {
      answers.change({ cover: await uploadCover(api, chosen.file) });
    }
    const { fields, name, about, cover, place, rules, questions } = answers.get();
    const body = createGroupBody(fields, {
      name,
      description: about,
      coverImageUploadId: cover?.id ?? null,
      point: place.point,
      baseLocation: place.baseLocation,
      rules,
      questions,
    });
    const group = await sendOnce(body, makingGroup(api, openPath))
      .catch((error: unknown) => {
        const isUsed = error instanceof ArrivedBefore || refusesUpload(error, "coverImageUploadId");
        if (cover && isUsed) used.current = cover.id;
        throw error;
      })
      // After a failure too: one may be there although its answer was lost.
      .finally(() => void afterListedChange());
    // Its page opens next.
    takeInGroup(group);
    // The group's chat is one of them.
    if (fields.chat) void queryClient.invalidateQueries({ queryKey: conversationsKey });
    return group;
  };
}
