import { useQuery } from "@tanstack/react-query";
import type { GroupMove } from "@/admin/records";
import { directParent } from "@/groups/hierarchy";
import { takeInGroup } from "@/groups/record/cachedGroup";
import { afterMove } from "@/groups/record/readAgain";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { groupKey } from "@/session/cache/keys";
import { useClosingSubmit } from "@/ui/forms/useClosingSubmit";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { previewMessage, stillSo } from "../../frame/stillSo";
import { audienceMessages } from "../audienceMessages";
import { moveMessages } from "./moveMessages";

interface Move {
  /** Null until the user has chosen. */
  to: GroupMove | null;
  label: string;
  /** What is said once the group has moved. */
  done: string;
  /** The group that it goes under. */
  newParent?: string;
}

/** Asks what a move of the group would change, and makes it. `button` goes onto the row that does so. */
export function useMove(group: Group, { to, label, done, newParent }: Move) {
  const { slug } = group;
  const api = useApi();
  const t = useT(moveMessages);
  const { tryAgain } = useT(commonMessages);
  const { changedMeanwhile } = useT(audienceMessages);
  const showToast = useToast();
  const { data, error, isFetching, refetch } = useQuery({
    queryKey: groupKey(slug, "move-preview", to),
    queryFn: async () => to && (await api.movePreview(slug, to)).data,
    enabled: to !== null,
    retry: false,
  });
  const { busy, error: refusal, submit } = useClosingSubmit();

  const readAgain = () => void afterMove(directParent(group)?.slug, newParent);
  const move = async (target: GroupMove) => {
    await stillSo(data, refetch);
    const { data: moved } = await api.moveGroup(slug, target).catch((failure: unknown) => {
      // It may have arrived without an answer.
      readAgain();
      throw failure;
    });
    showToast(done);
    return moved;
  };
  const press = (target: GroupMove) => {
    let moved: Group | null = null;
    submit({
      write: async () => {
        moved = await move(target);
      },
      failed: (failure) => previewMessage(failure, changedMeanwhile, t.moveFailed),
      whenGone: () => {
        if (moved) takeInGroup(moved);
        readAgain();
      },
    });
  };
  const failed = error !== null && !isFetching;
  const { removedCount = 0, actorRemoved = false } = data ?? {};
  return {
    preview: data ?? null,
    /** What the user should know before, a line each. */
    consequences: [
      removedCount > 0 && t.moveRemoves(removedCount),
      actorRemoved && t.moveRemovesYou,
      failed && serverMessage(error, t.moveFailed),
    ],
    refusal,
    moving: busy,
    button: {
      label: failed ? tryAgain : label,
      busy: busy || isFetching,
      onPress: () => (failed ? void refetch() : to && data && press(to)),
    },
  };
}
