/*
 * Deletes a group once its name has been typed into a field. The outer component waits for the
 * group, so that the inner one can count on having it and can keep the typed text in its own
 * state. The button stays disabled until the text equals the name: blanks around either are
 * ignored, but case counts, so "chess" doesn't unlock "Chess". The request, its error text and the
 * clearing up of cached data are handed together to one closing submit.
 */
import { useState } from "react";
import { forgetGroup } from "@/groups/record/readAgain";
import type { Group } from "@/groups/records";
import { useApi } from "@/session/api/ApiContext";
import { useLeaveStack } from "@/shell/useLeaveStack";
import { useShell } from "@/shell/useShell";
import { useClosingSubmit } from "@/ui/forms/useClosingSubmit";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { useToast } from "@/ui/toast";
import { useAdminGroup } from "../frame/useAdminGroup";
import { Waiting } from "../frame/Waiting";
import { groupSettingsMessages } from "./groupSettingsMessages";
import { Paragraph } from "./Paragraph";

/** Deletes a group for whoever types its name. */
export function DeleteGroupScreen({ slug }: { slug: string }) {
  const { deleteGroup: title } = useT(groupSettingsMessages);
  const { group, wait } = useAdminGroup(slug, undefined, title);
  if (!group) return <Waiting title={title} {...wait} />;
  return <Deletion group={group} />;
}

/**
 * Rendered with a loaded group, so its hooks need no case for a missing one.
 */
function Deletion({ group }: { group: Group }) {
  const t = useT(groupSettingsMessages);
  const api = useApi();
  const { dockSpace } = useShell();
  const showToast = useToast();
  const [typed, setTyped] = useState("");
  // The way out is leaving the whole stack, since the admin pages beneath this one belong to the
  // same group.
  const { busy, error, submit } = useClosingSubmit(useLeaveStack());
  const press = () =>
    submit({
      // The toast hangs on the request's success; a rejection passes by it and reaches submit,
      // whose error is shown under the field.
      write: () => api.deleteGroup(group.slug).then(() => showToast(t.groupDeleted)),
      failed: t.deleteGroupFailed,
      // Kept apart from write because this page itself still draws the group's name and warning
      // from the record.
      whenGone: () => forgetGroup(group),
    });
  return (
    <ListScreen dockSpace={dockSpace}>
      <Paragraph>{t.deleteGroupWarning(group.name)}</Paragraph>
      <Section error={error}>
        <FieldRow
          label={t.typeNameToConfirm}
          placeholder={group.name}
          value={typed}
          onChangeText={setTyped}
          autoCapitalize="none"
          autoCorrect={false}
        />
      </Section>
      <Section>
        <ButtonRow
          destructive
          label={busy ? t.deleting : t.deleteGroup}
          busy={busy}
          disabled={typed.trim() !== group.name.trim()}
          onPress={press}
        />
      </Section>
    </ListScreen>
  );
}
