/*
 * Decides what stands at a profile's address: the page with editing, the page of a person, a
 * failure or a loader. `useProfile` gives the data, and `useKnownPerson` a partial record that
 * bridges the wait. The returns are tried in order once the load gate opens, so a loaded profile
 * wins over an error, and an error wins over a partial record.
 */
import { Stack } from "expo-router";
import { settingsPageMessages } from "@/account/settings/settingsPageMessages";
import { useOffline } from "@/session/useAuth";
import { useSelfId } from "@/session/useSelfId";
import { useShell } from "@/shell/useShell";
import { HeaderEnd } from "@/ui/headers/HeaderEnd";
import { HeaderIconButton } from "@/ui/headers/HeaderIconButton";
import { LoadFailed, NOT_FOUND } from "@/ui/panels/LoadFailed";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { useProfile } from "../useProfile";
import { OwnProfile } from "./OwnProfile";
import { PersonProfile } from "./PersonProfile";
import { profilePageMessages } from "./profilePageMessages";
import { useKnownPerson } from "./useKnownPerson";

/** Somebody's profile: the user's own where `id` is theirs. Nobody has the id 0. */
export function ProfileScreen({ id }: { id: number }) {
  const { ground } = useTheme();
  const t = useT(profilePageMessages);
  const { tryAgain } = useT(commonMessages);
  const { data: profile, error, refetch } = useProfile(id);
  const isSelf = id === useSelfId();
  const known = useKnownPerson(id);
  // For the user's own id the partial record is passed over, so their page isn't first drawn as
  // somebody else's.
  const person = profile ?? (isSelf ? undefined : known);
  // With id 0 this holds from the start, so the not-found answer doesn't depend on a request
  // failing.
  const isLost = useOffline() || error !== null || id === 0;
  const { show, fade } = useLoadGate(person !== undefined || isLost);

  // `can.edit` picks this page, not `isSelf`, which only steers the wait and the header button.
  if (show && profile?.can.edit) return <OwnProfile profile={profile} refresh={refetch} fade={fade} />;
  // For a person known from a list while offline, `profile` is undefined and `isLost` is true, so
  // this is skipped and the failure shows.
  if (show && person && (profile || !isLost)) {
    return <PersonProfile person={person} profile={profile} refresh={refetch} />;
  }
  return (
    <>
      <Stack.Screen
        options={{
          headerShown: true,
          headerStyle: { backgroundColor: ground },
          headerRight: isSelf ? settingsButton : undefined,
        }}
      />
      {show ? (
        <LoadFailed
          background={ground}
          error={id === 0 ? NOT_FOUND : error}
          onRetry={refetch}
          failed={{ title: t.loadFailed, text: t.loadFailedHint }}
          answers={{
            404: { title: t.notFound, text: t.notFoundHint },
            429: {
              title: t.rateLimited,
              text: t.rateLimitedHint,
              icon: "time-outline",
              action: { label: tryAgain, onPress: () => void refetch() },
            },
          }}
        />
      ) : (
        <LoadingScreen label={t.loading} />
      )}
    </>
  );
}

/**
 * Outside the component, so the header gets the same function on every render.
 */
const settingsButton = () => <SettingsButton />;

/** Stands here as long as the profile's own way to the settings doesn't. */
function SettingsButton() {
  const { title: settings } = useT(settingsPageMessages);
  const { openPath } = useShell();
  return (
    <HeaderEnd>
      <HeaderIconButton icon="settings-outline" label={settings} onPress={() => openPath("/indstillinger")} />
    </HeaderEnd>
  );
}
