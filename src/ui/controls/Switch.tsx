import { useEffect } from "react";
import { StyleSheet } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { useTheme } from "@/ui/theme";

const KNOB_OFF = 4;
const KNOB_ON = 24;

interface SwitchProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
  dimmed?: boolean;
  accessibilityLabel: string;
  accessibilityHint?: string;
}

export function Switch({
  value,
  onValueChange,
  disabled = false,
  dimmed = disabled,
  accessibilityLabel,
  accessibilityHint,
}: SwitchProps) {
  const theme = useTheme();
  const knob = useKnob(value ? KNOB_ON : KNOB_OFF);
  return (
    <Pressable
      onPress={() => onValueChange(!value)}
      disabled={disabled}
      hitSlop={10}
      accessibilityRole="switch"
      aria-label={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      aria-checked={value}
      aria-disabled={disabled}
      style={[
        styles.track,
        { backgroundColor: value ? theme.switchOn : theme.switchOff },
        dimmed && styles.dimmed,
      ]}
    >
      <Animated.View style={[styles.knob, knob]} />
    </Pressable>
  );
}

/** A locked switch keeps its full colour: something else holds it where it is. A disabled one is dimmed too. */
export function rowSwitchState(disabled: boolean, locked: boolean) {
  return { disabled: disabled || locked, dimmed: disabled };
}

function useKnob(offset: number) {
  const x = useSharedValue(offset);
  useEffect(() => {
    x.set(withTiming(offset, { duration: 150 }));
  }, [x, offset]);
  return useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }] }));
}

const styles = StyleSheet.create({
  track: { width: 44, height: 24, borderRadius: 12, justifyContent: "center" },
  dimmed: { opacity: 0.5 },
  knob: { width: 16, height: 16, borderRadius: 8, backgroundColor: "#ffffff" },
});
