/*
 * Lists the pages a user can go on to from their own profile, then signing out, and last the
 * version of the app. What the user may do and whether there is a session decide which buttons
 * appear. Signing out goes through an action sheet, while the other buttons lead straight to their
 * page.
 */
import { useRouter } from "expo-router";
import { StyleSheet, View } from "react-native";
import { feedbackMessages } from "@/account/feedback/feedbackMessages";
import { settingsPageMessages } from "@/account/settings/settingsPageMessages";
import { appVersion, updateId } from "@/platform/device";
import { useAuthMaybe } from "@/session/useAuth";
import { useMe, useShell } from "@/shell/useShell";
import { Button } from "@/ui/controls/Button";
import { CARD_INSET } from "@/ui/layout";
import { useActionSheet } from "@/ui/sheets/ActionSheetProvider";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { inviteLinkMessages } from "../invite/inviteLinkMessages";
import { profileMessages } from "../profileMessages";
import { profilePageMessages } from "./profilePageMessages";

/** Where the user gets to from their own profile, and the way out of the app. */
export function OwnPages() {
  const theme = useTheme();
  const router = useRouter();
  const { openPath } = useShell();
  // Undefined as long as the user isn't known, which hides the invitation and administration
  // buttons until then.
  const can = useMe()?.can;
  const auth = useAuthMaybe();
  const showActions = useActionSheet();
  const t = useT(profilePageMessages);
  const { title: settings } = useT(settingsPageMessages);
  const { aboutKavro } = useT(profileMessages);
  const { title: invite } = useT(inviteLinkMessages);
  const { giveFeedback } = useT(feedbackMessages);

  // The button only opens the sheet, and logout runs when its one action is pressed, so a stray
  // tap on the page doesn't end the session.
  const signOut = () =>
    showActions(undefined, [
      { text: t.signOut, icon: "log-out-outline", destructive: true, onPress: () => auth?.logout() },
    ]);
  // An entry whose condition fails stays in the array as a falsy value and is skipped when
  // rendering. The labels serve as React keys, so no two may be alike in any language.
  const pages = [
    { label: settings, onPress: () => openPath("/indstillinger") },
    can?.invite && { label: invite, onPress: () => openPath("/inviter") },
    can?.administerSite && { label: t.admin, onPress: () => openPath("/admin") },
    { label: giveFeedback, onPress: () => router.push("/feedback") },
    { label: aboutKavro, onPress: () => openPath("/om") },
    auth && { label: t.signOut, onPress: signOut },
  ];
  // The update part appears only when there is an update id, cut to its first eight characters:
  // 1a2b3c4d-5e6f would show as 1a2b3c4d.
  return (
    <View style={styles.pages}>
      {pages.map((page) => page && <Button key={page.label} variant="secondary" {...page} />)}
      <Text style={[styles.version, { color: theme.subtle }]}>
        {`Kavro ${appVersion ?? ""}`}
        {updateId && ` · ${t.update(updateId.slice(0, 8))}`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { gap: 10, marginHorizontal: CARD_INSET },
  version: { marginTop: 6, fontSize: 12, fontWeight: "400", textAlign: "center" },
});
