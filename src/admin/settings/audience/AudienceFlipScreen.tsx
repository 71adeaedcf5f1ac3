/*
 * Shows what limiting a sub-group to members of its parent would cost, and carries the switch out
 * on confirmation. The outer component waits for the group and then for the server's preview; the
 * inner one turns the preview into names, counts and warnings. On a press the preview is checked
 * again before the update is sent, so that people are removed on the strength of what was shown.
 * If the server still objects, the preview is read again and the error stays on the page.
 */
import { Stack } from "expo-router";
import { useEffect, useState } from "react";
import { flipSummary } from "@/groups/flipSummary";
import { directParent, isSubGroup } from "@/groups/hierarchy";
import { afterMove } from "@/groups/record/readAgain";
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import type { AudiencePreview, Group } from "@/groups/records";
import { announce } from "@/platform/spoken/announce";
import { useShell } from "@/shell/useShell";
import { useClosingSubmit } from "@/ui/forms/useClosingSubmit";
import { longHeaderTitle } from "@/ui/headers/longHeaderTitle";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { ValueRow } from "@/ui/rows/ValueRow";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { previewMessage, stillSo } from "../../frame/stillSo";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { Waiting } from "../../frame/Waiting";
import { audienceMessages } from "../audienceMessages";
import { Paragraph } from "../Paragraph";
import { PRIVACY_LEVELS } from "../privacyLevels";
import { groupPrivacyMessages } from "../groupPrivacyMessages";
import { useAudiencePreview, wouldRemovePeople } from "./audiencePreview";
import { flipMessages } from "./flipMessages";
import { flipPatch, whoOf } from "./whoChoices";
import { whoMessages } from "./whoMessages";
import { whoText } from "./whoText";

interface Props {
  slug: string;
  /** The privacy level that the group is to get as well. */
  level?: string;
}

/** Names who has to leave a sub-group when only members of the group above may stay, and makes the switch. */
export function AudienceFlipScreen({ slug, level }: Props) {
  const t = useT(flipMessages);
  const { group, ref, wait } = useAdminGroup(slug, mayChangeAudience);
  // The check needs both the right to administer and a parent, and the preview isn't requested
  // until a group has come through it.
  const { preview, outdated, failed, refetch } = useAudiencePreview(ref, group !== undefined);
  // While the group is loading its parent is unknown, so the title uses the wording for null.
  const title = t.flipTitle((group && directParent(group)?.name) ?? null);

  if (!group) return <Waiting title={title} {...wait} />;
  // A failed refetch hides even a preview that is still in the cache, since nobody should confirm
  // on old names. Without an error this is the plain waiting state.
  if (!preview || failed) return <Waiting title={title} error={failed} retry={refetch} />;
  return (
    <>
      <Stack.Screen options={{ title, headerTitle: longHeaderTitle }} />
      <Flip
        group={group}
        preview={preview}
        outdated={outdated}
        refetch={refetch}
        level={level}
        title={title}
      />
    </>
  );
}

const mayChangeAudience = (group: Group) => group.can.administer && isSubGroup(group);

interface FlipProps extends Pick<Props, "level"> {
  group: Group;
  preview: AudiencePreview;
  outdated: boolean;
  /**
   * Typed from the hook itself, so that it follows the query's own signature.
   */
  refetch: ReturnType<typeof useAudiencePreview>["refetch"];
  title: string;
}

function Flip({ group, preview, outdated, refetch, level, title }: FlipProps) {
  const t = useT(flipMessages);
  const who = useT(whoMessages);
  const privacy = useT(groupPrivacyMessages);
  const { changedMeanwhile } = useT(audienceMessages);
  const { dockSpace } = useShell();
  const showToast = useToast();
  const update = useUpdateGroup(group.slug);
  const { busy, error, submit } = useClosingSubmit();
  const parent = directParent(group);
  const parentName = parent?.name ?? null;
  // The group shows its new level as soon as that is on its way.
  const [newLevel] = useState(() =>
    PRIVACY_LEVELS.find((known) => known === level && known !== group.privacyLevel),
  );
  // People who leave come in two parts: active holds the names to list, unnamed the number of
  // those without one, which gets a row of its own.
  const { active, applications, invitations, unnamed, descendants, actorRemoved } = flipSummary(preview);
  const opening = actorRemoved ? t.notParentMember(parentName) : title;
  // Runs again when the text changes, for instance when a refetch shows that the administrator
  // isn't in the parent group.
  useEffect(() => announce(opening), [opening]);

  // Whoever makes the switch would be removed by it, so the page explains that and offers no
  // button. It has to come after the hooks, which must run in the same order on each render.
  if (actorRemoved) {
    return (
      <ListScreen dockSpace={dockSpace}>
        <Paragraph>{opening}</Paragraph>
      </ListScreen>
    );
  }

  // Counts of zero leave false behind, which the filter takes out. With 2 applications and no
  // descendants it is one sentence; with neither it is an empty string, which the page tests for.
  const also = [
    applications + invitations > 0 && t.withdrawn(applications, invitations),
    descendants > 0 && t.descendants(descendants),
  ]
    .filter(Boolean)
    .join(" ");
  // Going public has a text of its own, because the group becomes visible while membership stays
  // tied to the parent. No new level means no warning.
  const warning =
    newLevel === "public_group"
      ? privacy.privacyWarningPublicMembersOnly(parentName)
      : newLevel && privacy.privacyWarning(newLevel);

  const change = async () => {
    // Compares what was on the page with a fresh answer; if it rejects, the update isn't sent.
    await stillSo(preview, refetch);
    // The patch is built from the record handed in at that moment, not from the group of this
    // render. confirmRemovals tells the server that the removals were seen; without it the server
    // refuses a switch that removes people.
    await update((now) => ({ ...flipPatch(now, newLevel), confirmRemovals: true })).catch(
      (reason: unknown) => {
        // On a 409 the names are out of date, so they are read again, and the button is busy until
        // they arrive. The error is thrown on so that submit treats the switch as failed.
        if (wouldRemovePeople(reason)) void refetch();
        throw reason;
      },
    );
    // Named from the audience just saved, because the group in this closure is still the one from
    // before the update.
    const choice = whoOf({ audience: "members_only", privacyLevel: newLevel ?? group.privacyLevel });
    showToast(who.whoSaved(whoText(who, choice, parentName).label));
  };
  const press = () =>
    submit({
      write: change,
      failed: (reason) => previewMessage(reason, changedMeanwhile, who.previewFailed),
      // The parent may be unknown, in which case afterMove gets undefined.
      whenGone: () => void afterMove(parent?.slug),
    });
  return (
    <ListScreen dockSpace={dockSpace}>
      {active.length > 0 && (
        <>
          <Paragraph>{t.flipBody(parentName)}</Paragraph>
          <Section footer={also}>
            {active.map((name, index) => (
              <ValueRow key={index} label={name} />
            ))}
            {unnamed > 0 && <ValueRow label={t.unnamed(unnamed)} />}
          </Section>
        </>
      )}
      {active.length === 0 && also !== "" && <Paragraph>{also}</Paragraph>}
      {warning && <Paragraph>{warning}</Paragraph>}
      <Section error={error}>
        <ButtonRow
          destructive
          label={t.flipConfirm(preview.removedCount)}
          busy={busy || outdated}
          onPress={press}
        />
      </Section>
    </ListScreen>
  );
}
