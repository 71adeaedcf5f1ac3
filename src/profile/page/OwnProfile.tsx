/*
 * Shows the user their own profile and swaps its facts for an editor in the same card when they
 * choose to edit. One editing flag drives the swap; the header, the welcome card and the wishes of
 * the route all set it through the same function. The profile comes from outside, and refresh is
 * called on return to the page, on a pull and when editing begins. Cards about being offline,
 * being new and proving one's identity appear only when they apply.
 */
import { Stack, useLocalSearchParams, useNavigation, useScrollToTop } from "expo-router";
import type { NavigationProp, ParamListBase } from "expo-router/react-navigation";
import { useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Card } from "@/events/page/Block";
import { useAuthMaybe } from "@/session/useAuth";
import { firstValue } from "@/shell/firstValue";
import { MitidButton } from "@/shell/mitid/MitidButton";
import { useShell } from "@/shell/useShell";
import { loginMessages } from "@/start/loginMessages";
import { Button } from "@/ui/controls/Button";
import { BackRow } from "@/ui/headers/BackRow";
import { HidingHeader, scrollToTop, type ScrollTarget } from "@/ui/headers/HidingHeader";
import { PAGE_HEADER_H } from "@/ui/headers/measures";
import { PageHeader } from "@/ui/headers/PageHeader";
import { GUTTER } from "@/ui/layout";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { useRefresh } from "@/ui/lists/useRefresh";
import { Empty } from "@/ui/panels/Empty";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { InlineEditor } from "../editor/InlineEditor";
import { OwnProfileHeader } from "../pictures/OwnProfileHeader";
import type { Profile } from "../records";
import { OwnPages } from "./OwnPages";
import { PersonName, ProfileFacts } from "./ProfileFacts";
import { profilePageMessages } from "./profilePageMessages";
import { useRouteWishes } from "./useRouteWishes";

interface Props {
  profile: Profile;
  /**
   * Fetches the profile again; the new state is expected back through the profile prop, as the
   * result of the promise isn't used here.
   */
  refresh: () => Promise<unknown>;
  fade: number;
}

/** How the user shows themselves, edited where it stands, and the ways on to the rest of their account. */
export function OwnProfile({ profile, refresh, fade }: Props) {
  const { dockSpace } = useShell();
  const [editing, setEditing] = useState(false);
  // Opens the editor at once and refreshes without waiting, so the profile prop may change while
  // the editor is already open.
  const edit = () => {
    setEditing(true);
    void refresh();
  };
  // The profile may have been changed on the web meanwhile.
  useOnReturn(() => void refresh());
  // The editor calls this when it is done.
  const closeEditor = () => {
    setEditing(false);
    // The page is much shorter without it: the user would end up somewhere below their profile.
    scrollToTop(list.current, false);
  };
  // Shared by the hiding header, the tab bar and the two scrolls to the top made here. The
  // functions above may use it although it is declared later, because they run only after the
  // render.
  const list = useRef<ScrollTarget>(null);
  // A press on the tab that is already open scrolls the page to its top.
  useScrollToTop(list);
  useRouteWishes(profile, () => {
    edit();
    // The way to the settings may have led far down the page.
    scrollToTop(list.current, false);
  });
  const refreshControl = useRefresh(refresh);
  // The top that HidingHeader passes along is taken out, so that only the remaining scroll props
  // reach ListScreen. While editing, the header gets no onEdit, as the editor is already there.
  // The identity check stands outside the swap and so stays below both the facts and the editor
  // until the profile has a time of verification.
  return (
    <>
      <Stack.Screen options={{ headerShown: false }} />
      <HidingHeader
        popIn
        height={PAGE_HEADER_H}
        header={<PageHeader title={profile.name ?? undefined} />}
        scrollRef={list}
      >
        {({ top: _top, ...scroll }) => (
          <Arrive fade={fade} style={styles.fill}>
            <ListScreen
              {...scroll}
              refreshControl={refreshControl}
              dockSpace={dockSpace}
              contentContainerStyle={styles.page}
            >
              <BackRow />
              <OfflineCard />
              <WelcomeCard onEdit={edit} />
              <Card>
                <OwnProfileHeader profile={profile} onEdit={editing ? undefined : edit} />
                <View style={styles.body}>
                  {editing ? (
                    <InlineEditor profile={profile} onClose={closeEditor} />
                  ) : (
                    <>
                      <PersonName name={profile.name} />
                      <ProfileFacts profile={profile} />
                    </>
                  )}
                  {!profile.mitIdVerifiedAt && <IdentityCheck />}
                </View>
              </Card>
              <OwnPages />
            </ListScreen>
          </Arrive>
        )}
      </HidingHeader>
    </>
  );
}

/** Says that what is shown may be old. */
function OfflineCard() {
  const auth = useAuthMaybe();
  const { offlineTitle, offlineText } = useT(loginMessages);
  const { tryAgain } = useT(commonMessages);
  // Without a session there is nothing to refresh, so the card needs both a session and its
  // offline flag. Trying again refreshes the user, and the card goes once the flag does.
  if (!auth?.offline) return null;
  return (
    <Card>
      <Empty
        icon="cloud-offline-outline"
        title={offlineTitle}
        text={offlineText}
        action={{ label: tryAgain, onPress: () => void auth.refreshMe() }}
        style={styles.notice}
      />
    </Card>
  );
}

/** Greets a new user, to whom the link of their sign-up has led. */
function WelcomeCard({ onEdit }: { onEdit: () => void }) {
  const theme = useTheme();
  const t = useT(profilePageMessages);
  const { welcome } = useLocalSearchParams<{ welcome?: string }>();
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  // Only the exact value 1 greets; a missing or different parameter shows nothing.
  if (firstValue(welcome) !== "1") return null;
  // Clearing the parameter removes the card, which would otherwise stand above the editor and
  // still be there after it closes.
  const begin = () => {
    navigation.setParams({ welcome: undefined });
    onEdit();
  };
  return (
    <Card>
      <View style={styles.welcome}>
        <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
          {t.welcome}
        </Text>
        <Text style={[styles.text, { color: theme.muted }]}>{t.welcomeIntro}</Text>
        <Button label={t.editProfile} onPress={begin} />
      </View>
    </Card>
  );
}

/**
 * Explains why one might verify one's identity and offers the button for it. It holds no state:
 * its parent decides from the profile whether it is shown.
 */
function IdentityCheck() {
  const theme = useTheme();
  const t = useT(profilePageMessages);
  return (
    <View style={styles.identity}>
      <Text accessibilityRole="header" aria-level={2} style={[styles.smallTitle, { color: theme.muted }]}>
        {t.identityVerification}
      </Text>
      <View style={[styles.identityCard, { borderColor: theme.cardBorder }]}>
        <Text style={[styles.text, { color: theme.text }]}>{t.identityVerificationIntro}</Text>
        <MitidButton />
      </View>
    </View>
  );
}

/**
 * Used by both the profile's body and the welcome card, so that their texts start at the same
 * distance from the card's edge.
 */
const INSET = GUTTER + 6;

/**
 * The gap of page sets the distance between the cards, so a card that renders nothing leaves no
 * hole.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { gap: 12, paddingTop: 0 },
  body: { gap: 12, paddingHorizontal: INSET, paddingTop: 10, paddingBottom: INSET },
  notice: { paddingVertical: 20 },
  welcome: { gap: 10, padding: INSET },
  title: { fontSize: 20, fontWeight: "700" },
  text: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
  identity: { gap: 6, marginTop: 8 },
  smallTitle: { fontSize: 13, fontWeight: "500", letterSpacing: 0.4, textTransform: "uppercase" },
  identityCard: { gap: 12, padding: 12, borderWidth: StyleSheet.hairlineWidth, borderRadius: 12 },
});
