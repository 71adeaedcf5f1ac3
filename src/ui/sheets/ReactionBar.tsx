import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { Image } from "expo-image";
import Animated, {
  Easing,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { focusReader } from "@/platform/readerFocus";
import { Ionicons } from "@/ui/icons/Ionicons";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useColourless } from "@/ui/useColourless";
import { REACTION_BAR_H, REACTION_BAR_PAD, REACTION_CELL, barWidth } from "./reactionBarSize";

export { REACTION_BAR_H, barWidth };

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
  options: readonly ReactionOption[];
  /** The emojis that the user has chosen already. */
  selected: readonly string[];
  /** The cell under a sliding finger; the last one is the plus cell. */
  hover?: number | null;
  rise?: boolean;
  /** Adds the plus cell. */
  more?: boolean;
  /** Moves the screen reader to the first cell when the bar is there. */
  focus?: boolean;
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

  const focusOnce = () => {
    if (focus && !laidOut.current) focusReader(firstCell.current);
    laidOut.current = true;
  };
  const cellProps = (cell: number) => ({
    ref: cell === 0 ? firstCell : undefined,
    onPress: () => onPress?.(cell),
    disabled: !onPress,
    accessibilityRole: "button" as const,
  });
  const enlarged = (cell: number) => cell === hover && styles.hovered;

  const edge = colourless && {
    borderWidth: EDGE,
    borderColor: theme.barEdge,
    paddingHorizontal: REACTION_BAR_PAD - EDGE,
  };
  const chosen = {
    backgroundColor: theme.primaryMuted,
    borderColor: `${theme.primary}59`,
    borderWidth: EDGE,
  };
  return (
    <Animated.View
      onLayout={focusOnce}
      style={[styles.bar, { backgroundColor: theme.menu, boxShadow: theme.barShadow }, edge, appearing]}
    >
      {options.map(({ emoji, url }, cell) => {
        const isChosen = selected.includes(emoji);
        return (
          <Pressable
            key={emoji}
            {...cellProps(cell)}
            aria-label={t.reactWith(url ? `:${emoji}:` : emoji)}
            aria-selected={isChosen}
            style={[styles.cell, isChosen && chosen, enlarged(cell)]}
          >
            {url ? (
              <Image source={mediaUrl(url)} aria-hidden contentFit="contain" style={styles.picture} />
            ) : (
              <Text allowFontScaling={false} aria-hidden style={styles.character}>
                {emoji}
              </Text>
            )}
          </Pressable>
        );
      })}
      {more && (
        <Pressable
          {...cellProps(options.length)}
          aria-label={t.moreEmoji}
          style={[styles.cell, enlarged(options.length)]}
        >
          <View style={[styles.plus, { backgroundColor: theme.surface }]}>
            <Ionicons name="add" size={20} color={theme.muted} />
          </View>
        </Pressable>
      )}
    </Animated.View>
  );
}

function useAppearing(rise: boolean) {
  const shown = useSharedValue(useReducedMotion() ? 1 : 0);
  useEffect(() => {
    shown.set(withTiming(1, { duration: rise ? 180 : 120, easing: Easing.out(Easing.cubic) }));
  }, [shown, rise]);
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
  picture: { width: GLYPH, height: GLYPH },
  character: { fontSize: 0.9 * GLYPH },
  plus: { width: 30, height: 30, borderRadius: 15, alignItems: "center", justifyContent: "center" },
});
