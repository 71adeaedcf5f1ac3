/*
 * Draws the switches that decide which tabs a group's page shows, with the group chat above them.
 * The page waits for both the group and its chat before it draws anything. From then on each
 * switch writes its own change through the same group update, without a save button.
 */
import { groupMessages } from "@/groups/groupMessages";
import { mayHaveSubGroups } from "@/groups/hierarchy";
import { useGroupChat } from "@/groups/queries";
import { useUpdateGroup } from "@/groups/record/useUpdateGroup";
import type { Group } from "@/groups/records";
import { useShell } from "@/shell/useShell";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useT } from "@/ui/text/localisation";
import { adminMessages } from "../../frame/adminMessages";
import { useAdminGroup } from "../../frame/useAdminGroup";
import { Waiting } from "../../frame/Waiting";
import { GroupChatSection } from "./GroupChatSection";
import { tabsMessages } from "./tabsMessages";
import { TOGGLEABLE_TABS, withTabVisible } from "./toggleableTabs";

/** Chooses which tabs a group's page has. */
export function TabsScreen({ slug }: { slug: string }) {
  const title = useT(adminMessages).adminPage("faner");
  const { group, wait } = useAdminGroup(slug, undefined, title);
  const { dockSpace } = useShell();
  // Above the switches, a chat that comes late would move them from under the finger.
  const { isPending } = useGroupChat(slug, group !== undefined);
  // A failed chat query is no longer pending, so the switches still appear then, without the chat
  // section above them.
  if (!group || isPending) return <Waiting title={title} {...wait} />;
  return (
    <ListScreen dockSpace={dockSpace}>
      <GroupChatSection slug={slug} />
      <Tabs group={group} />
    </ListScreen>
  );
}

function Tabs({ group }: { group: Group }) {
  // `hiddenTabs` may be missing, which counts as nothing hidden: the negated `includes` below then
  // gives true, and the switch is on.
  const { slug, hiddenTabs, customEmojisEnabled } = group;
  const t = useT(tabsMessages);
  const { tab: nameOf } = useT(groupMessages);
  // Takes a patch, or a function that makes one from the current group. The tabs use the function,
  // so a new list builds on the current one and not on this render's. With "medier" hidden,
  // switching off "dokumenter" gives both; switching "medier" on again leaves out just that one.
  const update = useUpdateGroup(slug);
  return (
    <Section footer={t.tabsFootnote}>
      {TOGGLEABLE_TABS.filter((tab) => tab !== "undergrupper" || mayHaveSubGroups(group)).map((tab) => (
        <SwitchRow
          key={tab}
          label={nameOf(tab)}
          hint={t.tabDescription(tab)}
          value={!hiddenTabs?.includes(tab)}
          onChange={(on) =>
            update((current) => ({ hiddenTabs: withTabVisible(current.hiddenTabs, tab, on) }))
          }
        />
      ))}
      <SwitchRow
        label={t.emojisTab}
        hint={t.emojisTabDescription}
        value={customEmojisEnabled}
        onChange={(on) => update({ customEmojisEnabled: on })}
      />
    </Section>
  );
}
