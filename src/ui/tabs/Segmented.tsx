import { useLayoutEffect, useState } from "react";
import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import Animated, { useAnimatedStyle, useReducedMotion, useSharedValue } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { CARD_INSET } from "@/ui/layout";
import { useTheme } from "@/ui/theme";
import { rowPlaces, type Place } from "./rowPlaces";
import { slideTo } from "./slideTo";
import { SteadyLabel } from "./SteadyLabel";

const TRACK_SPACE = 3;
const GAP = 2;

export interface SegmentOption<Key extends string = string> {
  key: Key;
  label: string;
}

interface Props<Key extends string> {
  options: readonly SegmentOption<Key>[];
  value: Key;
  /** Also called when the chosen option is pressed again. */
  onChange: (key: Key) => void;
  /** The options share the full width. */
  fill?: boolean;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

/** The compact switch between a few views of one screen. */
export function Segmented<Key extends string>({
  options,
  value,
  onChange,
  fill = false,
  style,
  accessibilityLabel,
}: Props<Key>) {
  const theme = useTheme();
  const [widths, setWidths] = useState<Readonly<Record<string, number>>>({});
  const known = options.every(({ key }) => widths[key] !== undefined);
  const places = known
    ? rowPlaces(
        options.map(({ key }) => widths[key] ?? 0),
        GAP,
        TRACK_SPACE,
      )
    : [];
  const chosen = places[options.findIndex(({ key }) => key === value)];

  const measure = (key: Key, width: number) => {
    setWidths((before) => (before[key] === width ? before : { ...before, [key]: width }));
  };
  return (
    <View
      accessibilityRole="tablist"
      aria-label={accessibilityLabel}
      style={[styles.track, !fill && styles.asWideAsOptions, { backgroundColor: theme.segTrack }, style]}
    >
      {chosen && <Chip place={chosen} />}
      {options.map(({ key, label }) => {
        const on = key === value;
        return (
          <Pressable
            key={key}
            accessibilityRole="tab"
            aria-label={label}
            aria-selected={on}
            onPress={() => onChange(key)}
            onLayout={({ nativeEvent }) => measure(key, nativeEvent.layout.width)}
            style={[
              styles.option,
              fill && styles.share,
              // Until the chip knows its place, the choice is marked on the option itself.
              on && !chosen && { backgroundColor: theme.segChip },
            ]}
          >
            <SteadyLabel label={label} on={on} color={on ? theme.text : theme.muted} size={13} />
          </Pressable>
        );
      })}
    </View>
  );
}

/** Slides under the chosen option; it is first drawn where it belongs. */
function Chip({ place }: { place: Place }) {
  const theme = useTheme();
  const reducedMotion = useReducedMotion();
  const x = useSharedValue(place.x);
  const width = useSharedValue(place.width);
  useLayoutEffect(() => {
    x.set(slideTo(place.x, !reducedMotion));
    width.set(slideTo(place.width, !reducedMotion));
  }, [place.x, place.width, reducedMotion, x, width]);

  const slide = useAnimatedStyle(() => ({ width: width.get(), transform: [{ translateX: x.get() }] }));
  return <Animated.View style={[styles.chip, { backgroundColor: theme.segChip }, slide]} />;
}

const styles = StyleSheet.create({
  track: {
    flexDirection: "row",
    gap: GAP,
    padding: TRACK_SPACE,
    borderRadius: 10,
    marginHorizontal: CARD_INSET,
    marginVertical: 8,
  },
  asWideAsOptions: { alignSelf: "flex-start" },
  option: {
    minHeight: 30,
    paddingHorizontal: 14,
    borderRadius: 8,
    alignItems: "center",
    justifyContent: "center",
  },
  share: { flex: 1, paddingHorizontal: 4 },
  chip: {
    position: "absolute",
    left: 0,
    top: TRACK_SPACE,
    bottom: TRACK_SPACE,
    borderRadius: 8,
    pointerEvents: "none",
  },
});
