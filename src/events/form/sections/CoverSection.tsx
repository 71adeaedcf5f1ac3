/*
 * Draws one pressable that holds either the chosen picture or a dashed empty box, and calls
 * `onPick` on a press. It keeps no state of its own: the cover and the progress of picking and
 * uploading come in as props. While a first picture is being picked, a spinner takes the place of
 * the icon. During an upload, or while a picture is picked to replace one, a scrim with a spinner
 * lies over the whole box.
 */
import { Image } from "expo-image";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { EVENT_COVER_ASPECT } from "@/compose/crop/aspects";
import { Pressable } from "@/platform/Pressable";
import type { LocalFile } from "@/session/api/records";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventMessages } from "../../eventMessages";
import { eventFormMessages } from "../eventFormMessages";

interface Props {
  /**
   * `null` gives the empty box; a file gives the picture and the spoken name for changing it.
   */
  cover: LocalFile | null;
  onPick: () => void;
  /** A picture is being chosen. */
  busy: boolean;
  /**
   * The one prop here that stops presses: `busy` and `uploading` change only what is drawn and
   * announced, so the parent sets this too when a second pick must wait.
   */
  disabled: boolean;
  uploading: boolean;
}

/** The picture that will head the event's page. */
export function CoverSection({ cover, onPick, busy, disabled, uploading }: Props) {
  const theme = useTheme();
  const t = useT(eventFormMessages);
  const { changeCover } = useT(eventMessages);
  return (
    <Section title={t.coverImage}>
      <Pressable
        accessibilityRole="button"
        aria-label={cover ? changeCover : t.addCover}
        aria-busy={uploading || busy}
        disabled={disabled || undefined}
        onPress={onPick}
        style={cover ? styles.picture : [styles.empty, { borderColor: theme.fieldBorder }]}
      >
        {cover ? (
          <Image source={cover.uri} style={styles.fill} />
        ) : (
          <>
            {busy ? (
              <ActivityIndicator color={theme.muted} aria-hidden />
            ) : (
              <Ionicons name="image-outline" size={24} color={theme.muted} />
            )}
            <Text style={[styles.label, { color: theme.muted }]}>{t.addCover}</Text>
          </>
        )}
        {(uploading || (busy && cover)) && (
          <View style={[styles.uploading, { backgroundColor: theme.scrim }]}>
            <ActivityIndicator color="#ffffff" aria-hidden />
            <Text style={[styles.label, styles.onPicture]}>{t.uploading}</Text>
          </View>
        )}
      </Pressable>
    </Section>
  );
}

/**
 * Width over height of the empty box: 300 wide makes it 100 high. A picture has its own ratio, so
 * the box may change height when one arrives.
 */
const EMPTY_ASPECT = 3;

const styles = StyleSheet.create({
  empty: {
    aspectRatio: EMPTY_ASPECT,
    margin: 12,
    alignItems: "center",
    justifyContent: "center",
    gap: 6,
    borderWidth: 1,
    borderStyle: "dashed",
    borderRadius: 10,
  },
  picture: { aspectRatio: EVENT_COVER_ASPECT },
  fill: { flex: 1 },
  label: { fontSize: 15, fontWeight: "500" },
  uploading: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center", gap: 8 },
  onPicture: { color: "#ffffff" },
});
