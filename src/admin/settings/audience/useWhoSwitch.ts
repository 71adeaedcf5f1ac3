import { useNavigation } from "expo-router";
import { flipSummary } from "@/groups/flipSummary";
import { directParent } from "@/groups/hierarchy";
import type { Group, GroupChange } from "@/groups/records";
import { afterMove } from "@/groups/record/readAgain";
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { useSubmit } from "@/ui/forms/useSubmit";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { settingsMessages } from "@/ui/text/settingsMessages";
import { useToast } from "@/ui/toast";
import { groupPrivacyMessages } from "../groupPrivacyMessages";
import { forgetAudiencePreview, keepAudiencePreview, wouldRemovePeople } from "./audiencePreview";
import { whoPatch, type Who } from "./whoChoices";
import { whoMessages } from "./whoMessages";
import { whoText } from "./whoText";

/**
 * Gives the change of who can find and join a sub-group. It never removes anybody: where people would have to go, it
 * opens the page that names them. `open` opens a page of the group's administration.
 */
export function useWhoSwitch(group: Group, open: (page: string) => void) {
  const api = useApi();
  const update = useUpdateGroup(group.slug);
  const navigation = useNavigation();
  const showToast = useToast();
  const { confirm } = useConfirm();
  const t = useT(whoMessages);
  const privacy = useT(groupPrivacyMessages);
  const { changeNotSaved } = useT(settingsMessages);
  const { running, submit } = useSubmit<Who>();
  const parent = directParent(group);
  const parentName = parent?.name ?? null;

  /** Whoever has left the page meanwhile isn't taken elsewhere, nor asked about it there. */
  const ifStillHere = (next: () => unknown) => (navigation.isFocused() ? next() : showToast(t.previewFailed));

  const openFlip = ({ privacyLevel }: GroupChange) =>
    open(`indstillinger-maalgruppe${privacyLevel ? `?niveau=${privacyLevel}` : ""}`);

  const save = (choice: Who, change: GroupChange): Promise<unknown> =>
    update((now) => whoPatch(now, choice)).then(
      () => {
        showToast(t.whoSaved(whoText(t, choice, parentName).label));
        void afterMove(parent?.slug);
      },
      (error: unknown) => {
        if (!wouldRemovePeople(error)) return showToast(serverMessage(error, changeNotSaved));
        // The server knows of people who weren't there when it was asked.
        forgetAudiencePreview(group.slug);
        return ifStillHere(() => openFlip(change));
      },
    );

  const askAndSave = (choice: Who, change: GroupChange) => {
    const level = change.privacyLevel;
    if (!level) return save(choice, change);
    const isForMembers = (change.audience ?? group.audience) === "members_only";
    const warning =
      level === "public_group" && isForMembers
        ? privacy.privacyWarningPublicMembersOnly(parentName)
        : privacy.privacyWarning(level);
    confirm(privacy.changePrivacy, warning, privacy.changePrivacy, () => void save(choice, change), false);
  };

  const check = async (choice: Who, change: GroupChange) => {
    const { data: preview } = await api.audiencePreview(group.slug);
    return ifStillHere(() => {
      if (flipSummary(preview).empty) return askAndSave(choice, change);
      keepAudiencePreview(group.slug, preview);
      openFlip(change);
    });
  };

  return {
    /** The choice of which it is being found out whom it would remove. */
    checking: running,
    set: (choice: Who) => {
      const change = whoPatch(group, choice);
      if (!change.audience && !change.privacyLevel) return;
      if (change.audience !== "members_only") return void askAndSave(choice, change);
      void submit(
        choice,
        () => check(choice, change).catch((error) => showToast(serverMessage(error, t.previewFailed))),
        t.previewFailed,
      );
    },
  };
}
