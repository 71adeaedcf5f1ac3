/*
 * Draws somebody's profile page in two stages. The pictures and the name come from `person` and
 * stand there at once, while the facts, the message button and the shared groups wait for
 * `profile` and for the load gate. Until then a loader takes the place of the facts. The page also
 * sets the stack header, ties the list to refreshing and scrolling to the top, and hands the
 * profile to `useRouteWishes`, which acts on the link's parameters once it has loaded.
 */
import { Stack, useScrollToTop } from "expo-router";
import { useRef } from "react";
import { StyleSheet, View, type ScrollView } from "react-native";
import { Card } from "@/events/page/Block";
import type { Person } from "@/session/records";
import { useShell } from "@/shell/useShell";
import { GUTTER } from "@/ui/layout";
import { useRefresh } from "@/ui/lists/useRefresh";
import { ListScreen } from "@/ui/rows/ListScreen";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { ProfileHeader } from "../pictures/ProfileHeader";
import type { Profile } from "../records";
import { MessageButton, RefusedMessageButton } from "./MessageButton";
import { MoreButton } from "./MoreButton";
import { PersonName, ProfileFacts } from "./ProfileFacts";
import { profilePageMessages } from "./profilePageMessages";
import { SharedGroups } from "./SharedGroups";
import { useRouteWishes } from "./useRouteWishes";

/**
 * `headerRight` takes a function that renders, so the profile is bound here first and the inner
 * function goes to the header.
 */
const moreButton = (profile: Profile) => () => <MoreButton profile={profile} />;

interface Props {
  person: Person | Profile;
  /** Missing as long as only the name and the face are known, from elsewhere. */
  profile: Profile | undefined;
  refresh: () => Promise<unknown>;
}

/** Who somebody else is, and the way to write to them. */
export function PersonProfile({ person, profile, refresh }: Props) {
  const { ground } = useTheme();
  const { loading } = useT(profilePageMessages);
  const { dockSpace } = useShell();
  const scroll = useRef<ScrollView>(null);
  useScrollToTop(scroll);
  // Without `onEdit`, a link's wish to edit opens nothing here, though its parameters are still
  // cleared.
  useRouteWishes(profile);
  const refreshControl = useRefresh(refresh);
  // Gated by the profile alone: `person` is already there, so the name and the face don't wait.
  const { show, fade } = useLoadGate(profile !== undefined);
  return (
    <>
      <Stack.Screen
        options={{
          headerShown: true,
          headerStyle: { backgroundColor: ground },
          headerRight: profile && moreButton(profile),
        }}
      />
      <ListScreen
        ref={scroll}
        refreshControl={refreshControl}
        dockSpace={dockSpace}
        contentContainerStyle={styles.page}
      >
        <Card>
          <ProfileHeader person={person} />
          <View style={styles.body}>
            <PersonName name={person.name} />
            {show && profile ? (
              <Arrive fade={fade} style={styles.facts}>
                <ProfileFacts profile={profile} />
                {profile.can.message ? (
                  <MessageButton id={profile.id} />
                ) : (
                  <RefusedMessageButton id={profile.id} name={profile.name} />
                )}
              </Arrive>
            ) : (
              <Loader label={loading} fill={false} />
            )}
          </View>
        </Card>
        {show && profile && profile.groups.length > 0 && (
          <Arrive fade={fade}>
            <SharedGroups {...profile} />
          </Arrive>
        )}
      </ListScreen>
    </>
  );
}

/**
 * The same sum as the side padding below the cover in `ProfileHeader`, so the text lines up with
 * the face.
 */
const INSET = GUTTER + 6;

const styles = StyleSheet.create({
  page: { gap: 12, paddingTop: 4 },
  body: { gap: 12, paddingHorizontal: INSET, paddingTop: 10, paddingBottom: INSET },
  facts: { gap: 12 },
});
