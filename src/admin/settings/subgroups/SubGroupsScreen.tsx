/*
 * Lists the groups directly below a group and, for those with the right, puts a button for making
 * another on top. The outer component resolves the slug and checks access; the inner one loads the
 * list and draws it. A row leads to the sub-group's own page, while the button opens a further
 * admin page of the parent.
 */
import { groupAddress } from "@/groups/groupAddress";
import { groupsMessages } from "@/groups/groupsMessages";
import { mayOpenSubGroupsAdmin } from "@/groups/hierarchy";
import type { Group } from "@/groups/records";
import { useSubGroups } from "@/groups/subgroups/useSubGroups";
import { useShell } from "@/shell/useShell";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { memberCountLabel } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { AdminList } from "../../frame/AdminList";
import { adminMessages } from "../../frame/adminMessages";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { useAdminPush } from "../../frame/useAdminPush";
import { Waiting } from "../../frame/Waiting";
import { subGroupMessages } from "./subGroupMessages";

/** The groups right below a group, for those who may make more of them. */
export function SubGroupsScreen({ slug }: { slug: string }) {
  const title = useT(adminMessages).adminPage("undergrupper");
  const { group, wait } = useAdminGroup(slug, mayOpenSubGroupsAdmin, title);
  if (!group) return <Waiting title={title} {...wait} />;
  // A component of its own, so the list is asked for only once the group is there, and its hooks
  // aren't called behind a condition.
  return <SubGroups group={group} />;
}

function SubGroups({ group }: { group: Group }) {
  // The heading takes its number from the group's own `subGroupCount`, not from the length of the
  // loaded rows, so the two come from different sources.
  const { slug, subGroupCount, can } = group;
  const t = useT(subGroupMessages);
  const { createSubGroup } = useT(groupsMessages);
  const locale = useLocale();
  // `openPath` takes a whole address; `open` takes just the name of an admin page, as it already
  // knows the slug.
  const { openPath } = useShell();
  const open = useAdminPush(slug);
  const list = useSubGroups(slug);
  return (
    <AdminList
      list={list}
      keyOf={({ id }) => String(id)}
      failedText={t.subGroupsLoadFailed}
      empty={t.noSubGroupsYet}
      cards={(rows) => [{ title: t.subGroupsCount(subGroupCount), rows }]}
      header={
        can.createSubGroup ? (
          <Section>
            <ButtonRow
              icon="add-circle-outline"
              label={createSubGroup}
              onPress={() => open("undergrupper-opret")}
            />
          </Section>
        ) : undefined
      }
      renderRow={(subGroup) => (
        <NavRow
          label={subGroup.name}
          value={memberCountLabel(subGroup.memberCount, locale)}
          onPress={() => openPath(groupAddress(subGroup.slug))}
        />
      )}
    />
  );
}
