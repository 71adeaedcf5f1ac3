/*
 * Draws a pill of emoji cells, with an optional plus cell at the end, and reports presses by cell
 * index. The bar keeps no selection or hover of its own: the caller passes both in and turns the
 * index back into an emoji. It fades in on mounting, and its first layout is the moment when the
 * screen reader may be moved to the first cell.
 */
import { useEffect, useRef, type ReactNode, type Ref } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { focusReader } from "@/platform/spoken/readerFocus";
import { Emoji } from "@/ui/Emoji";
import { Ionicons } from "@/ui/icons/Ionicons";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useColourless } from "@/ui/useColourless";
import { REACTION_BAR_H, REACTION_BAR_PAD, REACTION_CELL } from "./reactionBarSize";

const GLYPH = 26;
const RISE = 20;
const EDGE = 1.5;

interface ReactionOption {
  /** The characters, or the short name of a group's own emoji. */
  emoji: string;
  /** The picture of a group's own emoji. */
  url?: string | null;
}

interface ReactionBarProps {
  /**
   * Emojis serve as React keys, so they must not repeat.
   */
  options: readonly ReactionOption[];
  /** The emojis that the user has chosen already. */
  selected: readonly string[];
  /** The index of the cell under a sliding finger; the plus cell comes last. */
  hover?: number | null;
  /** The bar moves up into its place while it fades in. */
  rise?: boolean;
  /** Adds the plus cell. */
  more?: boolean;
  /** Moves the screen reader to the first cell when the bar is there. */
  focus?: boolean;
  /**
   * An index equal to the number of options means the plus cell. Without this callback the cells
   * are disabled, and hover can still mark them.
   */
  onPress?: (cell: number) => void;
}

export function ReactionBar({
  options,
  selected,
  hover = null,
  rise = false,
  more = true,
  focus = false,
  onPress,
}: ReactionBarProps) {
  const theme = useTheme();
  const t = useT(commonMessages);
  const colourless = useColourless();
  const appearing = useAppearing(rise);
  const firstCell = useRef<View>(null);
  const laidOut = useRef(false);

  // Layout can happen again, and a later one must not pull the reader back. The flag is set even
  // when focus is false, so turning focus on after the first layout has no effect.
  const focusOnce = () => {
    if (focus && !laidOut.current) focusReader(firstCell.current);
    laidOut.current = true;
  };
  // What option cells and the plus cell share. With no options the plus cell has index 0 and so
  // receives the reader's focus.
  const cell = (index: number) => ({
    ref: index === 0 ? firstCell : undefined,
    hovered: index === hover,
    onPress: onPress && (() => onPress(index)),
  });
  // The border's width is taken off the padding, so the cells stay where they are without the
  // edge.
  const edge = colourless && {
    borderWidth: EDGE,
    borderColor: theme.barEdge,
    paddingHorizontal: REACTION_BAR_PAD - EDGE,
  };
  return (
    <Animated.View
      onLayout={focusOnce}
      style={[styles.bar, { backgroundColor: theme.menu, boxShadow: theme.barShadow }, edge, appearing]}
    >
      {options.map(({ emoji, url }, index) => (
        <Cell
          key={emoji}
          {...cell(index)}
          label={t.reactWith(url ? `:${emoji}:` : emoji)}
          selected={selected.includes(emoji)}
        >
          <Emoji emoji={emoji} url={url} size={GLYPH} />
        </Cell>
      ))}
      {more && (
        <Cell {...cell(options.length)} label={t.moreEmoji}>
          <View style={[styles.plus, { backgroundColor: theme.surface }]}>
            <Ionicons name="add" size={20} color={theme.muted} />
          </View>
        </Cell>
      )}
    </Animated.View>
  );
}

interface CellProps {
  ref?: Ref<View>;
  label: string;
  selected?: boolean;
  hovered: boolean;
  onPress?: () => void;
  children: ReactNode;
}

/**
 * The hover style only transforms, so a raised cell doesn't push its neighbours aside.
 */
function Cell({ ref, label, selected, hovered, onPress, children }: CellProps) {
  const theme = useTheme();
  // The appended 59 is a hexadecimal alpha, 89 of 255 or about 35 percent; it needs theme.primary
  // to be a six-digit hex colour.
  const chosen = {
    backgroundColor: theme.primaryMuted,
    borderColor: `${theme.primary}59`,
    borderWidth: EDGE,
  };
  return (
    <Pressable
      ref={ref}
      onPress={onPress}
      disabled={!onPress}
      accessibilityRole="button"
      aria-label={label}
      aria-selected={selected}
      style={[styles.cell, selected && chosen, hovered && styles.hovered]}
    >
      {children}
    </Pressable>
  );
}

/**
 * Runs from 0 to 1 once per mount. Nothing sets it back, so a later change of rise doesn't replay
 * the fade.
 */
function useAppearing(rise: boolean) {
  const shown = useSharedValue(0);
  useEffect(() => {
    shown.set(withTiming(1, { duration: rise ? 180 : 120, easing: Easing.out(Easing.cubic) }));
  }, [shown, rise]);
  // With rise, the bar starts 20 below its place, is 10 below at 0.5 and arrives at 1.
  return useAnimatedStyle(() => ({
    opacity: shown.get(),
    transform: [{ translateY: rise ? RISE * (1 - shown.get()) : 0 }],
  }));
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    height: REACTION_BAR_H,
    borderRadius: REACTION_BAR_H / 2,
    paddingHorizontal: REACTION_BAR_PAD,
  },
  cell: {
    width: REACTION_CELL,
    height: REACTION_CELL,
    borderRadius: REACTION_CELL / 2,
    alignItems: "center",
    justifyContent: "center",
  },
  hovered: { transform: [{ translateY: -8 }, { scale: 1.35 }] },
  plus: { width: 30, height: 30, borderRadius: 15, alignItems: "center", justifyContent: "center" },
});
