/*
 * Edits a group's description in a one-field form, after the group has been looked up.
 */
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import { useShell } from "@/shell/useShell";
import { TextForm } from "@/ui/forms/TextForm";
import { useT } from "@/ui/text/localisation";
import { useAdminGroup } from "../frame/useAdminGroup";
import { Waiting } from "../frame/Waiting";
import { groupSettingsMessages } from "./groupSettingsMessages";

/**
 * A missing description starts as an empty text. The draft key holds the group's id, so drafts of
 * two groups don't mix, and a changed slug doesn't lose one.
 */
export function GroupAboutScreen({ slug }: { slug: string }) {
  const t = useT(groupSettingsMessages);
  const { dockSpace } = useShell();
  const { group, ref, wait } = useAdminGroup(slug);
  const update = useUpdateGroup(ref);
  if (!group) return <Waiting title={t.about} {...wait} />;
  return (
    <TextForm
      title={t.about}
      fields={[{ label: t.about, initial: group.description ?? "", multiline: true }]}
      onSave={([description]) => update({ description })}
      failure={t.saveFailed}
      draftKey={`group:${group.id}:about`}
      dockSpace={dockSpace}
    />
  );
}
