/*
 * A round button that shows a pause sign, a play sign or a spinner, in the colours of the theme.
 * It keeps no state: the parent passes in what the sound is doing and decides in `onPress` what a
 * press means.
 */
import { ActivityIndicator, StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

interface PlayButtonProps {
  playing: boolean;
  /** The recording is on its way. */
  waiting?: boolean;
  onPress: () => void;
}

export function PlayButton({ playing, waiting = false, onPress }: PlayButtonProps) {
  const theme = useTheme();
  const t = useT(commonMessages);
  // While the sound loads, the button is named as a pause button although it shows a spinner. It
  // stays pressable then, because `waiting` sets only `aria-busy`, so a press can still call the
  // start off.
  const pauses = playing || waiting;
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={pauses ? t.pause : t.play}
      aria-busy={waiting}
      hitSlop={6}
      onPress={onPress}
      style={[styles.button, { backgroundColor: theme.primary }]}
    >
      {waiting ? (
        <ActivityIndicator size="small" color={theme.primaryText} aria-hidden />
      ) : (
        <Ionicons
          name={playing ? "pause" : "play"}
          size={18}
          color={theme.primaryText}
          // The triangle's weight lies to the left.
          style={playing ? undefined : styles.play}
        />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 36, height: 36, borderRadius: 18, alignItems: "center", justifyContent: "center" },
  play: { marginLeft: 2 },
});
