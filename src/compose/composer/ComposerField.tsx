import { useRef, type Ref } from "react";
import { StyleSheet, type TextInput } from "react-native";
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from "react-native-reanimated";
import { KeyboardMedia } from "@/platform/fields/KeyboardMedia";
import { handOver } from "@/platform/handOver";
import { GrowingInput, type TextRun } from "@/ui/GrowingInput";
import { selectionAsync } from "@/ui/haptics";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { GreetingSparkle } from "./GreetingSparkle";

interface ComposerFieldProps {
  ref: Ref<TextInput>;
  text: string;
  onChangeText: (text: string) => void;
  runs?: readonly TextRun[];
  /** Whether the text begins by greeting a bot; undefined where there is none. */
  greetsBot?: boolean;
  placeholder: string;
  label: string;
  autoFocus: boolean;
  onFocus: () => void;
  onSelectionChange?: (caret: number) => void;
  /** Called with pictures that were pasted. */
  onMedia?: (uris: string[]) => void;
}

/** The pill in which the text is written. */
export function ComposerField({
  ref,
  text,
  onChangeText,
  runs,
  greetsBot,
  placeholder,
  label,
  autoFocus,
  onFocus,
  onSelectionChange,
  onMedia,
}: ComposerFieldProps) {
  const theme = useTheme();
  const input = useRef<TextInput>(null);
  const { flash, pill } = useFlash();
  const press = () => {
    if (input.current?.isFocused()) return;
    selectionAsync().catch(() => {});
    flash();
  };
  return (
    <Animated.View style={[styles.pill, pill]}>
      <KeyboardMedia onMedia={onMedia}>
        <GrowingInput
          ref={(field) => {
            input.current = field;
            return handOver(ref, field);
          }}
          value={text}
          runs={runs}
          onChangeText={onChangeText}
          aria-label={label}
          autoFocus={autoFocus}
          onFocus={onFocus}
          onPressIn={press}
          onSelectionChange={({ nativeEvent }) => onSelectionChange?.(nativeEvent.selection.end)}
          style={[styles.input, { color: theme.text }]}
        />
      </KeyboardMedia>
      {text === "" && (
        <Text
          aria-hidden
          numberOfLines={1}
          style={[styles.input, styles.placeholder, { color: theme.placeholder }]}
        >
          {placeholder}
        </Text>
      )}
      {greetsBot !== undefined && <GreetingSparkle greets={greetsBot} />}
    </Animated.View>
  );
}

/** The field lights up for a moment when it is pressed. */
function useFlash() {
  const { surface, surface2, fieldBorder, primary } = useTheme();
  const light = useSharedValue(0);
  const flash = () =>
    light.set(withSequence(withTiming(1, { duration: 80 }), withTiming(0, { duration: 350 })));
  const pill = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(light.get(), [0, 1], [surface, surface2]),
    borderColor: interpolateColor(light.get(), [0, 1], [fieldBorder, primary]),
  }));
  return { flash, pill };
}

const styles = StyleSheet.create({
  pill: { flex: 1, minHeight: 38, justifyContent: "center", borderRadius: 19, borderWidth: 1 },
  input: {
    maxHeight: 96,
    // For the ring that a browser draws around it.
    borderRadius: 19,
    paddingHorizontal: 14,
    paddingVertical: 7,
    fontSize: 16,
    lineHeight: 22,
    fontWeight: "400",
  },
  // The field's own would take several lines where there is little room, and make an empty field high.
  placeholder: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
});
