/*
 * Draws the panel of choices below the composer. One shared progress value, moved by the host,
 * drives the panel's height and the fading and rising of its content, so that they stay in step
 * without a render for every frame. Each choice also fades in by itself when it is mounted, a
 * little after the one before it. What a press does is left to the host.
 */
import { StyleSheet } from "react-native";
import Animated, { FadeIn, interpolate, useAnimatedStyle, type SharedValue } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { selectionAsync } from "@/ui/haptics";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { attachMessages } from "@/compose/composer/attachMessages";

/**
 * Without the safe area, which is added below: an inset of 34 makes the open panel 150 high.
 */
const HEIGHT = 116;

interface AttachPanelProps {
  /** From 0, closed, to 1, open. */
  progress: SharedValue<number>;
  /**
   * Part of the panel's height, since the composer gives up its own bottom padding as the panel
   * opens.
   */
  bottomInset: number;
  /** No further files can be added. */
  full: boolean;
  onGallery: () => void;
  onCamera: () => void;
  onFile: () => void;
  /**
   * Without it the fourth choice is left out. It stays enabled when the list is full, as an emoji
   * takes no place among the attachments.
   */
  onEmoji?: () => void;
}

/** Lies where the keyboard was, and offers what can be added to a text. */
export function AttachPanel({
  progress,
  bottomInset,
  full,
  onGallery,
  onCamera,
  onFile,
  onEmoji,
}: AttachPanelProps) {
  const t = useT(attachMessages);
  const height = HEIGHT + bottomInset;
  const panel = useAnimatedStyle(() => ({ height: progress.get() * height }));
  // Fully visible once progress reaches 0.625, and the clamp keeps it at 1 from there on. At that
  // point the content still lies 6 below its place, 16 * 0.375, and rises for the rest of the way.
  const content = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.625], [0, 1], "clamp"),
    transform: [{ translateY: 16 * (1 - progress.get()) }],
  }));
  return (
    <Animated.View style={[styles.panel, panel]}>
      <Animated.View style={[styles.choices, content]}>
        <Choice place={0} icon="images-outline" label={t.gallery} disabled={full} onPress={onGallery} />
        <Choice place={1} icon="camera-outline" label={t.camera} disabled={full} onPress={onCamera} />
        <Choice place={2} icon="document-outline" label={t.file} disabled={full} onPress={onFile} />
        {onEmoji && <Choice place={3} icon="happy-outline" label={t.emoji} onPress={onEmoji} />}
      </Animated.View>
    </Animated.View>
  );
}

interface ChoiceProps {
  /**
   * Counted from 0; it sets the delay of the entrance, 60 ms for the first choice and 165 ms for
   * the fourth.
   */
  place: number;
  icon: IoniconName;
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

function Choice({ place, icon, label, disabled = false, onPress }: ChoiceProps) {
  const theme = useTheme();
  const press = () => {
    // Not awaited, and its failure is swallowed: a phone without haptics must still carry out the
    // press.
    selectionAsync().catch(() => {});
    onPress();
  };
  return (
    <Animated.View entering={FadeIn.duration(220).delay(60 + 35 * place)}>
      <Pressable
        onPress={press}
        disabled={disabled}
        accessibilityRole="button"
        aria-label={label}
        aria-disabled={disabled}
        style={({ pressed }) => [styles.choice, { opacity: disabled ? 0.4 : pressed ? 0.7 : 1 }]}
      >
        <Animated.View style={[styles.circle, { backgroundColor: theme.primaryMuted }]}>
          <Ionicons name={icon} size={24} color={theme.primary} />
        </Animated.View>
        <Text numberOfLines={1} maxFontSizeMultiplier={1.3} style={[styles.label, { color: theme.text }]}>
          {label}
        </Text>
      </Pressable>
    </Animated.View>
  );
}

/**
 * The panel cuts off what doesn't fit, or the choices would show outside it while it is still low.
 */
const styles = StyleSheet.create({
  panel: { overflow: "hidden" },
  choices: { flexDirection: "row", justifyContent: "space-evenly", paddingTop: 14 },
  choice: { alignItems: "center", gap: 6, minWidth: 72 },
  circle: { width: 52, height: 52, borderRadius: 26, alignItems: "center", justifyContent: "center" },
  label: { fontSize: 12, fontWeight: "400" },
});
