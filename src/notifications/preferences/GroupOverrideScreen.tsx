/*
 * Shows one group's notification settings as a page of its own, with the name as its title and the
 * rest of the reference handed to the body, here with channels.
 */
import { Stack } from "expo-router";
import type { GroupReference } from "@/groups/records";
import { useShell } from "@/shell/useShell";
import { ListScreen } from "@/ui/rows/ListScreen";
import { GroupNotificationsBody } from "./GroupNotificationsBody";

/** What the user hears from one group, and how. */
export function GroupOverrideScreen({ name, ...group }: GroupReference) {
  const { dockSpace } = useShell();
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: name }} />
      <GroupNotificationsBody group={group} channels />
    </ListScreen>
  );
}
