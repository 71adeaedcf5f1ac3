/*
 * Draws a scrolling column of two-digit numbers, where a number is chosen by scrolling it to the
 * middle or by pressing it. The parent owns the choice: both ways report through `onChoose`, and
 * `chosen` comes back to mark the row. Position and choice are tied together by the fixed row
 * height, which turns a scroll offset into an index in `choices` and back. When the content gets
 * its size, the column scrolls to the chosen number or, without one, to `near`.
 */
import { useRef } from "react";
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { CHROME_SCALE } from "@/ui/typography";
import { useTheme } from "@/ui/theme";

/**
 * The row style, the snapping and both conversions between offset and index depend on this one
 * height, so they have to change together.
 */
const ROW = 44;
export const COLUMN_HEIGHT = 3 * ROW;

interface Props {
  label: string;
  /**
   * Both `chosen` and `near` have to be among these, since a position is looked up with `indexOf`.
   */
  choices: readonly number[];
  chosen: number | null;
  /** What the column shows while nothing is chosen. */
  near: number;
  onChoose: (choice: number) => void;
}

/** The hours or the minutes of a clock, three of which are seen at a time. What is scrolled into the middle is chosen. */
export function ClockColumn({ label, choices, chosen, near, onChoose }: Props) {
  const theme = useTheme();
  const list = useRef<ScrollView>(null);
  // Screen readers and the keyboard scroll as well, to what they only pass.
  const isTouched = useRef(false);
  // With the choices 0, 5, 10 and so on, 10 has index 2 and gives an offset of 88. The padding of
  // one row then puts it in the middle.
  const show = (choice: number) =>
    list.current?.scrollTo({ y: choices.indexOf(choice) * ROW, animated: false });
  const scrolled = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // Rounding picks the nearest row: an offset of 100 is about 2.27 rows and gives index 2.
    // Pulled past the top, -30 gives index -1 and so undefined, which the next line ignores.
    const choice = choices[Math.round(nativeEvent.contentOffset.y / ROW)];
    // Until a finger has touched the list, scrolling chooses nothing. That includes the column's
    // own placing, which would otherwise turn `near` into a choice.
    if (isTouched.current && choice !== undefined) onChoose(choice);
  };
  return (
    <View style={styles.column}>
      <Text aria-hidden style={[styles.label, { color: theme.muted }]}>
        {label}
      </Text>
      <ScrollView
        ref={list}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        onContentSizeChange={() => show(chosen ?? near)}
        onTouchStart={() => {
          isTouched.current = true;
        }}
        onScroll={scrolled}
        scrollEventThrottle={16}
        snapToInterval={ROW}
        style={styles.list}
        contentContainerStyle={styles.rows}
      >
        {choices.map((choice) => {
          // While `chosen` is null no row is marked, not even the one at `near` in the middle.
          const isChosen = choice === chosen;
          const digits = String(choice).padStart(2, "0");
          return (
            <Pressable
              key={choice}
              accessibilityRole="button"
              aria-label={`${label} ${digits}`}
              aria-selected={isChosen}
              onPress={() => {
                onChoose(choice);
                // A new `chosen` only changes the colours, so the pressed row has to be scrolled
                // into the middle here.
                show(choice);
              }}
              style={[styles.row, isChosen && { backgroundColor: theme.primaryMuted }]}
            >
              <Text
                maxFontSizeMultiplier={CHROME_SCALE}
                style={[
                  styles.digits,
                  isChosen ? { color: theme.primary, fontWeight: "600" } : { color: theme.text },
                ]}
              >
                {digits}
              </Text>
            </Pressable>
          );
        })}
      </ScrollView>
    </View>
  );
}

/**
 * A `ScrollView` grows by default, so `flexGrow: 0` is needed to hold the list to the height of
 * three rows.
 */
const styles = StyleSheet.create({
  column: { width: 96, gap: 4 },
  label: { fontSize: 13, fontWeight: "400", textAlign: "center" },
  list: { height: COLUMN_HEIGHT, flexGrow: 0 },
  // The first and the last come into the middle too.
  rows: { paddingVertical: ROW },
  row: { height: ROW, alignItems: "center", justifyContent: "center", borderRadius: 10 },
  digits: { fontSize: 18, fontWeight: "400" },
});
