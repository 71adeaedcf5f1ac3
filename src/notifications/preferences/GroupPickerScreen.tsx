/*
 * Lists the user's groups as the rows of one card, each leading to the page for that group's
 * notifications. Two queries feed it: the groups make the rows, and the account's preferences give
 * the word beside a name. The rows don't wait for the preferences and stand without a word until
 * they come.
 */
import { FlatList } from "react-native";
import { Stack } from "expo-router";
import { useMyGroups } from "@/groups/queries";
import { useShell } from "@/shell/useShell";
import { useTabPush } from "@/shell/useTabPush";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { CardPart } from "@/ui/rows/CardPart";
import { NavRow } from "@/ui/rows/NavRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { notificationSettingsMessages } from "./notificationSettingsMessages";
import { overridePath } from "./overridePath";
import { useNotificationPrefs } from "./preferences";
import { presetLabel } from "./summaries";

/** Chooses one of the user's groups, to set what they hear from it. */
export function GroupPickerScreen() {
  const { ground } = useTheme();
  const t = useT(notificationSettingsMessages);
  const { dockSpace } = useShell();
  const push = useTabPush();
  const { data: groups, error, refetch } = useMyGroups();
  const { data: account } = useNotificationPrefs();
  // Undefined both for a group without an override and while the preferences are loading, so the
  // row then shows no value.
  const valueFor = (id: number) => {
    const override = account?.groupOverrides.find(({ groupId }) => groupId === id);
    return override && presetLabel(override, account, t);
  };
  // An empty list has three meanings: no groups loaded and an error gives the failure with its
  // retry, no groups yet gives the loading text, and an empty array gives the text for having
  // none.
  return (
    <>
      <Stack.Screen options={{ title: t.chooseGroup }} />
      <FlatList
        data={groups}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item, index }) => (
          <CardPart first={index === 0} last={index + 1 === groups?.length}>
            <NavRow label={item.name} value={valueFor(item.id)} onPress={() => push(overridePath(item))} />
          </CardPart>
        )}
        ListEmptyComponent={
          !groups && error ? (
            <LoadFailed error={error} onRetry={refetch} failed={{ title: t.groupsLoadFailed }} />
          ) : (
            <Section footer={groups ? t.noGroups : t.groupsLoading} />
          )
        }
        style={{ backgroundColor: ground }}
        contentContainerStyle={{ paddingTop: 12, paddingBottom: 24 + dockSpace }}
      />
    </>
  );
}
