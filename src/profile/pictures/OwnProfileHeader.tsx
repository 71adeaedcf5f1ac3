/*
 * Shows the user's own cover and face and lets each be changed by a press. `useOwnPicture` is
 * called once for either, and gives the picture being saved, a busy flag, the picker and a
 * cropper. A picture being saved takes the place of the stored one through its local address. The
 * frame, the cover and the face are shared with `ProfileHeader`, which keeps both headers in the
 * same shape.
 */
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { IconButton } from "@/ui/controls/IconButton";
import { Ionicons } from "@/ui/icons/Ionicons";
import { GUTTER } from "@/ui/layout";
import { useActionSheet } from "@/ui/sheets/ActionSheetProvider";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { profilePageMessages } from "../page/profilePageMessages";
import type { Profile } from "../records";
import { pictureMessages } from "./pictureMessages";
import { Cover, FACE, Face, HeaderFrame } from "./ProfileHeader";
import { useOwnPicture } from "./useOwnPicture";

interface Props {
  profile: Profile;
  /** Missing while the profile is being edited. */
  onEdit?: () => void;
}

/** The user's own pictures, which they change where they stand. */
export function OwnProfileHeader({ profile, onEdit }: Props) {
  const theme = useTheme();
  const { editProfile } = useT(profilePageMessages);
  // Without `onEdit` the `end` slot stays empty, and only the face stands below the cover.
  return (
    <HeaderFrame
      cover={<OwnCover profile={profile} />}
      end={
        onEdit && (
          <View style={styles.edit}>
            <IconButton label={editProfile} onPress={onEdit}>
              <Ionicons name="create-outline" size={18} color={theme.text} />
            </IconButton>
          </View>
        )
      }
    >
      <OwnFace profile={profile} />
    </HeaderFrame>
  );
}

/**
 * Calls `pick` without naming a source, where the face asks for one first.
 */
function OwnCover({ profile: { id, coverUrl } }: { profile: Profile }) {
  const { changeCover } = useT(pictureMessages);
  const { saving, busy, pick, cropper } = useOwnPicture("cover", id);
  // A picture being saved goes before `coverUrl`; where both are missing and `coverUrl` is null,
  // `Cover` paints the brand's colours.
  return (
    <Cover picture={saving?.uri ?? coverUrl}>
      <View style={styles.coverEnd}>
        <Pressable
          onPress={() => !busy && pick()}
          hitSlop={6}
          accessibilityRole="button"
          aria-label={changeCover}
          aria-busy={busy}
          aria-disabled={busy}
          style={({ pressed }) => [styles.changeCover, pressed && !busy && styles.pressed]}
        >
          {busy ? (
            <ActivityIndicator size={16} color="#ffffff" aria-hidden />
          ) : (
            <Ionicons name="camera-outline" size={16} color="#ffffff" />
          )}
          <Text maxFontSizeMultiplier={CHROME_SCALE} style={styles.changeLabel}>
            {changeCover}
          </Text>
        </Pressable>
      </View>
      {cropper}
    </Cover>
  );
}

function OwnFace({ profile: { id, avatar } }: { profile: Profile }) {
  const theme = useTheme();
  const t = useT(pictureMessages);
  const showActions = useActionSheet();
  const { saving, busy, pick, cropper } = useOwnPicture("avatar", id);
  // Nothing is picked until one of the two entries is pressed, which names the source to `pick`.
  const choose = () =>
    showActions(undefined, [
      { text: t.chooseFromLibrary, icon: "images-outline", onPress: () => pick("library") },
      { text: t.takePhoto, icon: "camera-outline", onPress: () => pick("camera") },
    ]);
  // While `busy` holds, a press does nothing, so no second picture is chosen on top of the first.
  // The cropper stands beside the button, not inside it, so the pressed style doesn't dim it.
  return (
    <>
      <Pressable
        onPress={() => !busy && choose()}
        accessibilityRole="button"
        aria-label={t.changeAvatar}
        aria-busy={busy}
        aria-disabled={busy}
        style={({ pressed }) => [styles.face, pressed && !busy && styles.pressed]}
      >
        <Face avatar={avatar} local={saving?.uri} />
        <View style={[styles.badge, { backgroundColor: theme.primary, borderColor: theme.card }]}>
          {busy ? (
            <ActivityIndicator size={16} color={theme.primaryText} aria-hidden />
          ) : (
            <Ionicons name="camera" size={16} color={theme.primaryText} />
          )}
        </View>
      </Pressable>
      {cropper}
    </>
  );
}

/**
 * With `FACE` at 120, the face moves up by 60 and lies half upon the cover. `coverEnd` starts 120
 * and two gutters from the left to leave room for it, and `box-none` lets touches beside the
 * button pass through. The badge is a circle because its radius of 17 is half its width of 34.
 */
const styles = StyleSheet.create({
  edit: { marginTop: 12 },
  // Beside the face.
  coverEnd: {
    position: "absolute",
    left: FACE + 2 * GUTTER,
    right: 10,
    bottom: 10,
    alignItems: "flex-end",
    pointerEvents: "box-none",
  },
  changeCover: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    minHeight: 32,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 16,
    backgroundColor: "rgba(0,0,0,0.6)",
  },
  changeLabel: { flexShrink: 1, color: "#ffffff", fontSize: 13, fontWeight: "500" },
  pressed: { opacity: 0.8 },
  face: { marginTop: -FACE / 2 },
  badge: {
    position: "absolute",
    right: 0,
    bottom: 0,
    width: 34,
    height: 34,
    borderRadius: 17,
    borderWidth: 2,
    alignItems: "center",
    justifyContent: "center",
  },
});
