/*
 * Draws a row of options with a chip that slides under the chosen one. Layout takes two steps: the
 * options are drawn first and report their label widths, as the track reports its own, and from
 * these the places are worked out. Until then there is no chip, and the chosen option carries the
 * chip's colour itself. The choice belongs to the caller: a press only calls `onChange`, and the
 * chip moves once a new `value` comes back.
 */
import { useLayoutEffect } from "react";
import { StyleSheet, View, type Insets, type StyleProp, type ViewStyle } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { CARD_INSET } from "@/ui/layout";
import { useTheme } from "@/ui/theme";
import type { Place } from "./rowPlaces";
import {
  layOutSegments,
  SEGMENT_GAP,
  SEGMENT_SPACE,
  SHARED_SEGMENT_SPACE,
  TRACK_SPACE,
} from "./segmentLayout";
import { slideTo } from "./slideTo";
import { SteadyLabel } from "./SteadyLabel";
import { inOrder, useMeasured } from "./useMeasured";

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
  const { measured, measureRow, measureTab } = useMeasured();
  const keys = options.map(({ key }) => key);
  // Widths are kept by key but laid out by position, so labels and places must follow the order of
  // `options`; the lookup of the chosen place relies on it.
  const labels = inOrder(measured, keys);
  const layout = labels && layOutSegments(labels, measured.width, fill);
  // A `value` that is not among the options gives index -1 and so no place: no chip is drawn, and
  // no option is marked.
  const chosen = layout?.places[keys.indexOf(value)];

  // False as long as there is no layout, so the options start out in a single row.
  const wraps = layout?.wraps === true;
  // Later styles win: `stacked` raises the least height from 30 to 44, and both fill styles
  // replace the side padding. Before the layout is known, a filled track shares its width equally.
  const optionStyle = [
    styles.option,
    fill && (layout?.equal === false ? styles.asNeeded : styles.equal),
    wraps && styles.stacked,
  ];
  // The width reported here includes the track's padding, but not its margins.
  return (
    <View
      accessibilityRole="tablist"
      aria-label={accessibilityLabel}
      onLayout={({ nativeEvent }) => measureRow(nativeEvent.layout.width)}
      style={[
        styles.track,
        !fill && styles.asWideAsOptions,
        wraps && styles.wrapped,
        { backgroundColor: theme.segTrack },
        style,
      ]}
    >
      {chosen && <Chip place={chosen} />}
      {options.map(({ key, label }) => {
        // Exactly one of chip and option background shows the choice, so the option's own colour
        // must go as soon as the chip has a place.
        const on = key === value;
        return (
          <Option
            key={key}
            label={label}
            on={on}
            margin={wraps ? undefined : TOUCH_MARGIN}
            onPress={() => onChange(key)}
            onMeasure={(width) => measureTab(key, width)}
            // Without a chip, the choice is marked on the option itself.
            style={[optionStyle, on && !chosen && { backgroundColor: theme.segChip }]}
          />
        );
      })}
    </View>
  );
}

interface OptionProps {
  label: string;
  on: boolean;
  /** How far the touch area reaches out of the option. */
  margin: Insets | undefined;
  onPress: () => void;
  onMeasure: (width: number) => void;
  style: StyleProp<ViewStyle>;
}

/**
 * The label's width is measured, not the option's: the option may be stretched to fill the track,
 * which would feed the layout its own result.
 */
function Option({ label, on, margin, onPress, onMeasure, style }: OptionProps) {
  const theme = useTheme();
  return (
    <Pressable
      accessibilityRole="tab"
      aria-label={label}
      aria-selected={on}
      hitSlop={margin}
      onPress={onPress}
      style={style}
    >
      <SteadyLabel
        label={label}
        on={on}
        color={on ? theme.text : theme.muted}
        size={13}
        onLayout={({ nativeEvent }) => onMeasure(nativeEvent.layout.width)}
      />
    </Pressable>
  );
}

/** Slides under the chosen option; it is first drawn where it belongs. */
function Chip({ place }: { place: Place }) {
  const theme = useTheme();
  // The starting values count only when the chip mounts. A chip that was gone for want of a place
  // therefore appears at its new one without sliding from the old.
  const x = useSharedValue(place.x);
  const width = useSharedValue(place.width);
  // Also runs on mounting, when the target is where the chip already stands. Position and width
  // are set together, so that the chip fits options of different widths.
  useLayoutEffect(() => {
    x.set(slideTo(place.x));
    width.set(slideTo(place.width));
  }, [place.x, place.width, x, width]);

  // The offset counts from the track's left edge, because the chip is absolutely placed at left 0.
  const slide = useAnimatedStyle(() => ({ width: width.get(), transform: [{ translateX: x.get() }] }));
  return <Animated.View style={[styles.chip, { backgroundColor: theme.segChip }, slide]} />;
}

const OPTION = 30;
const TARGET = 44;
/**
 * Adds (44 - 30) / 2 = 7 above and below, so an option 30 high can be touched over 44. Wrapped
 * options are that high themselves and get no margin.
 */
const TOUCH_MARGIN = { top: (TARGET - OPTION) / 2, bottom: (TARGET - OPTION) / 2 };

const styles = StyleSheet.create({
  track: {
    flexDirection: "row",
    gap: SEGMENT_GAP,
    padding: TRACK_SPACE,
    borderRadius: 10,
    marginHorizontal: CARD_INSET,
    marginVertical: 8,
  },
  asWideAsOptions: { alignSelf: "flex-start" },
  wrapped: { flexWrap: "wrap" },
  option: {
    minHeight: OPTION,
    paddingHorizontal: SEGMENT_SPACE,
    borderRadius: 8,
    alignItems: "center",
    justifyContent: "center",
  },
  /** In several rows, none can reach into the next. */
  stacked: { minHeight: TARGET },
  equal: { flex: 1, paddingHorizontal: SHARED_SEGMENT_SPACE },
  asNeeded: { flexGrow: 1, paddingHorizontal: SHARED_SEGMENT_SPACE },
  chip: {
    position: "absolute",
    left: 0,
    top: TRACK_SPACE,
    bottom: TRACK_SPACE,
    borderRadius: 8,
    pointerEvents: "none",
  },
});
