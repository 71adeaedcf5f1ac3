/*
 * Lets an administrator switch a group between its two moderation modes, after a confirmation. The
 * selected row follows the group record and not a local state, so a press alone moves nothing.
 */
import type { Group } from "@/groups/records";
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { moderationMessages } from "./moderationMessages";

const MODES: readonly Group["moderationMode"][] = ["flag_mode", "approval_mode"];

/** Whether posts are published at once or wait for approval. Moderators see it, administrators change it. */
export function ModerationMode({ group: { slug, moderationMode, can } }: { group: Group }) {
  const t = useT(moderationMessages);
  const { confirm } = useConfirm();
  const showToast = useToast();
  const update = useUpdateGroup(slug);
  // The question explains the mode being switched to, while the footer of the section explains the
  // one in force.
  const ask = (mode: Group["moderationMode"]) =>
    confirm(t.switchToTitle(t.modeLabel(mode)), t.modeHelp(mode), t.switchTo, () => {
      // The failure is caught here and told in a toast, since nothing else waits for the update.
      update({ moderationMode: mode }).catch(() => showToast(t.modeFailed));
    });
  return (
    <Section title={t.moderationMode} footer={t.modeHelp(moderationMode)}>
      {MODES.map((mode) => (
        <ChoiceRow
          key={mode}
          label={t.modeLabel(mode)}
          selected={mode === moderationMode}
          disabled={!can.administer}
          onPress={() => mode !== moderationMode && ask(mode)}
        />
      ))}
    </Section>
  );
}
