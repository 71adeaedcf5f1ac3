import { useState } from "react";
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
  if (!group) return <Waiting title={title} {...wait} />;
  return (
    <ListScreen dockSpace={dockSpace}>
      <Sections group={group} />
    </ListScreen>
  );
}

function Sections({ group }: { group: Group }) {
  const { isPending } = useGroupChat(group.slug, true);
  // Above the switches, a section that comes late would move them from under the finger.
  const [chatComesLate] = useState(isPending);
  const chat = <GroupChatSection slug={group.slug} />;
  return (
    <>
      {!chatComesLate && chat}
      <Tabs group={group} />
      {chatComesLate && chat}
    </>
  );
}

function Tabs({ group }: { group: Group }) {
  const { slug, hiddenTabs, customEmojisEnabled } = group;
  const t = useT(tabsMessages);
  const { tab: nameOf } = useT(groupMessages);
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
