import { useState, type ComponentType } from "react";
import { StyleSheet, View } from "react-native";
import { Stack } from "expo-router";
import { NotificationSettingsScreen } from "@/notifications/preferences/NotificationSettingsScreen";
import { KeptPages, visit } from "@/ui/tabs/KeptPages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { AccountScreen } from "../details/AccountScreen";
import { AppearanceScreen } from "../appearance/AppearanceScreen";
import { PrivacyScreen } from "../privacy/PrivacyScreen";
import { VerificationScreen } from "../verification/VerificationScreen";
import { settingsPageMessages } from "./settingsPageMessages";
import { SettingsTabs, type SettingsPageKey } from "./SettingsTabs";

/** Each draws only its sections: the header and the tabs above them are the host's. */
const PAGES: Record<SettingsPageKey, ComponentType> = {
  konto: AccountScreen,
  notifikationer: NotificationSettingsScreen,
  udseende: AppearanceScreen,
  privatliv: PrivacyScreen,
  verificering: VerificationScreen,
};

function pageOf(key: SettingsPageKey) {
  const Page = PAGES[key];
  return <Page />;
}

/** The account's settings: one screen with a page for each tab. Picking a tab is no step that the back key takes back. */
export function SettingsHost({ initial }: { initial: SettingsPageKey }) {
  const t = useT(settingsPageMessages);
  const { ground } = useTheme();
  const [active, setActive] = useState(initial);
  const [visited] = useState(() => new Set<SettingsPageKey>());
  return (
    <View style={[styles.screen, { backgroundColor: ground }]}>
      <Stack.Screen options={{ title: t.title }} />
      <SettingsTabs active={active} onPick={setActive} />
      <KeptPages active={active} visited={visit(visited, active)} render={pageOf} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
