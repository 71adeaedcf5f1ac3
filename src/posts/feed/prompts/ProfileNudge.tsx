/*
 * Lists the given profile gaps as rows in a `PromptCard`, with one button that opens the user's
 * profile for editing. Which gaps there are is decided by the caller; this code turns each into an
 * icon, a label and a hint, and keeps their order.
 */
import { StyleSheet } from "react-native";
import { useMe, useShell } from "@/shell/useShell";
import { Button } from "@/ui/controls/Button";
import type { IoniconName } from "@/ui/icons/Ionicons";
import { useT } from "@/ui/text/localisation";
import { feedPromptMessages } from "./feedPromptMessages";
import type { ProfileGap } from "./profileGaps";
import { PromptCard, PromptStep } from "./PromptCard";
import { askOnReturn } from "./useFeedPrompts";

/**
 * Keyed by `ProfileGap`, so a new kind of gap doesn't compile until it has an icon here and texts
 * below.
 */
const ICONS: Readonly<Record<ProfileGap, IoniconName>> = {
  name: "person-outline",
  avatar: "camera-outline",
  bio: "reorder-three-outline",
};

/** Names what is missing on the user's profile. */
export function ProfileNudge({ gaps, onDismiss }: { gaps: readonly ProfileGap[]; onDismiss: () => void }) {
  const t = useT(feedPromptMessages);
  const { openPath } = useShell();
  const me = useMe();
  const texts: Readonly<Record<ProfileGap, { label: string; hint: string }>> = {
    name: { label: t.gapNameLabel, hint: t.gapNameHint },
    avatar: { label: t.gapAvatarLabel, hint: t.gapAvatarHint },
    bio: { label: t.gapBioLabel, hint: t.gapBioHint },
  };
  // Without a known user there is no path to build, and the press opens nothing.
  const fillIn = () => {
    // This marks the profile answer as stale without reading it at once, so the card stays as it
    // is until the feed has focus again. Without it, an answer less than a minute old would still
    // count as fresh on return.
    askOnReturn("profile");
    if (me) openPath(editProfilePath(me.id));
  };
  return (
    <PromptCard title={t.nudgeTitle} text={t.nudgeBody} onDismiss={onDismiss}>
      {gaps.map((gap) => (
        <PromptStep key={gap} icon={ICONS[gap]} {...texts[gap]} />
      ))}
      <Button label={t.nudgeCta} onPress={fillIn} style={styles.button} />
    </PromptCard>
  );
}

/**
 * The welcome card uses this path too. User 7 gives `/profil/7?rediger=1`.
 */
export function editProfilePath(userId: number): string {
  return `/profil/${userId}?rediger=1`;
}

const styles = StyleSheet.create({ button: { marginTop: 12 } });
