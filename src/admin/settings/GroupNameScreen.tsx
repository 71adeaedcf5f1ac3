/*
 * Renames a group through a one-field form, after the group has been looked up.
 */
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import { useShell } from "@/shell/useShell";
import { TextForm } from "@/ui/forms/TextForm";
import { useT } from "@/ui/text/localisation";
import { useAdminGroup } from "../frame/useAdminGroup";
import { Waiting } from "../frame/Waiting";
import { groupSettingsMessages } from "./groupSettingsMessages";

/**
 * Goes to the field as its maxLength, next to required, so the form is told both bounds of a name:
 * not empty and at most 255.
 */
const MAX_NAME = 255;

export function GroupNameScreen({ slug }: { slug: string }) {
  const t = useT(groupSettingsMessages);
  const { dockSpace } = useShell();
  const { group, ref, wait } = useAdminGroup(slug);
  const update = useUpdateGroup(ref);
  if (!group) return <Waiting title={t.name} {...wait} />;
  return (
    <TextForm
      title={t.name}
      fields={[{ label: t.groupName, initial: group.name, required: true, maxLength: MAX_NAME }]}
      onSave={([name]) => update({ name })}
      failure={t.saveFailed}
      dockSpace={dockSpace}
    />
  );
}
