/*
 * Shows a menu for a measured element in a modal: dimming with an optional hole round the element,
 * a reaction bar and a list of actions. The owner's target drives it all: a target makes the modal
 * visible and starts the arrival animation, null hides it. Sizes and counts go to placeMenu, whose
 * result positions the three parts. Presses are reported through callbacks, and none of them
 * closes the menu here, so the owner clears the target.
 */
import { useEffect } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Pressable } from "@/platform/Pressable";
import { useWindowSize } from "@/platform/windowSize";
import { useClosesWithPage } from "@/ui/floating/useClosesWithPage";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useTextScale } from "@/ui/useTextScale";
import { useHasBeen } from "@/ui/useHasBeen";
import { AppModal } from "./AppModal";
import type { MenuTarget } from "./measureTarget";
import { MENU_ROW_HEIGHT, MENU_WIDTH, placeMenu, type Hole } from "./menuPlacement";
import { ReactionBar } from "./ReactionBar";

export { measureTarget, type MenuTarget } from "./measureTarget";

export interface MenuAction {
  /**
   * Handed to onAction and used as the React key, so it must be unique within the list.
   */
  key: string;
  label: string;
  icon?: IoniconName;
  destructive?: boolean;
  /** When given, the row is a check box in this state. */
  checked?: boolean;
}

interface MenuProps {
  actions: readonly MenuAction[];
  onAction: (key: string) => void;
  onReact?: (emoji: string) => void;
  /** The user wants the menu gone; the owner gives it no target. */
  onClose: () => void;
}

interface ContextMenuProps extends MenuProps {
  target: MenuTarget | null;
  onDismiss?: () => void;
}

/** The menu of one element: the screen is dimmed around it, with quick reactions above and actions below. */
export function ContextMenu(props: ContextMenuProps) {
  return useHasBeen(props.target !== null) ? <MenuSurface {...props} /> : null;
}

/**
 * Stays mounted while the target is null, with the modal merely invisible. The arrival values live
 * here because OpenMenu unmounts whenever the target goes.
 */
function MenuSurface({ target, onDismiss, ...menu }: ContextMenuProps) {
  const arrival = useArrival(target);
  useClosesWithPage(target !== null, menu.onClose);
  return (
    <AppModal
      visible={target !== null}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={menu.onClose}
      onDismiss={onDismiss}
    >
      {target && <OpenMenu target={target} arrival={arrival} {...menu} />}
    </AppModal>
  );
}

/**
 * The layers' order matters. The closing Pressable fills the screen at the bottom, the dimming
 * above it lets touches through, and bar and list come last so that they take their own presses.
 */
function OpenMenu({
  target,
  arrival: { fade, pop },
  actions,
  onAction,
  onReact,
  onClose,
}: MenuProps & { target: MenuTarget; arrival: ReturnType<typeof useArrival> }) {
  const t = useT(commonMessages);
  const { scrim } = useTheme();
  const window = useWindowSize();
  const { top: topInset, bottom: bottomInset } = useSafeAreaInsets();
  // A target that doesn't mention the hole gets one; an explicit false dims the element too.
  const { rect, reactions, hole: hasHole = true } = target;
  // Grows with the text up to the labels' own limit: at a text scale of 1.1 the list is 1.1 times
  // MENU_WIDTH, at 1.5 it stops at 1.15 times.
  const width = MENU_WIDTH * Math.min(useTextScale(), LABEL_SCALE);
  const content = { reactions: reactions?.options.length ?? 0, actions: actions.length, width };
  // Absent reactions count as 0 here, and the same count decides below whether the bar is drawn.
  const { hole, bar, list } = placeMenu(rect, content, { ...window, topInset, bottomInset });
  return (
    <>
      <Pressable
        onPress={onClose}
        accessibilityRole="button"
        aria-label={t.closeMenu}
        style={StyleSheet.absoluteFill}
      />
      <Animated.View style={[styles.dimming, fade]}>
        {hasHole ? (
          <DimmedAround hole={hole} />
        ) : (
          <View style={[styles.dimmed, { backgroundColor: scrim }]} />
        )}
      </Animated.View>
      {reactions && content.reactions > 0 && (
        <View style={[styles.placed, bar]}>
          <ReactionBar
            options={reactions.options.map((emoji) => ({ emoji }))}
            selected={reactions.current ? [reactions.current] : []}
            more={false}
            onPress={(cell) => {
              // The bar reports an index, not an emoji. With no plus cell, the indexes match the
              // options one to one.
              const emoji = reactions.options[cell];
              if (emoji !== undefined) onReact?.(emoji);
            }}
          />
        </View>
      )}
      {actions.length > 0 && (
        <Animated.View style={[styles.placed, list, { width }, pop]}>
          <ActionList actions={actions} onAction={onAction} />
        </Animated.View>
      )}
    </>
  );
}

/** Dimming and list arrive anew for every new target. */
function useArrival(target: MenuTarget | null) {
  const fade = useSharedValue(0);
  const pop = useSharedValue(0);
  // The effect compares targets by identity, so an owner that builds a new but equal object on
  // each render would restart the animation each time.
  useEffect(() => {
    // Back to 0 first: from a previous target both values may stand at 1, and timing from 1 to 1
    // would show nothing. With no target they stay at 0 for the next opening.
    fade.set(0);
    pop.set(0);
    if (!target) return;
    fade.set(withTiming(1, { duration: 160 }));
    pop.set(withTiming(1, { duration: 200, easing: Easing.out(Easing.cubic) }));
  }, [target, fade, pop]);
  // The list fades in while growing from 0.94 of its size: halfway, at 0.5, the scale is 0.97.
  return {
    fade: useAnimatedStyle(() => ({ opacity: fade.get() })),
    pop: useAnimatedStyle(() => ({ opacity: pop.get(), transform: [{ scale: 0.94 + 0.06 * pop.get() }] })),
  };
}

/** The dimming is a border that covers the screen: it goes round the corners of what lies inside it. */
function DimmedAround({ hole }: { hole: Hole }) {
  const { scrim } = useTheme();
  const { width, height } = useWindowSize();
  // Wide enough to reach past the screen's edges from a hole anywhere on it. On a 400 by 800
  // screen it is 1200, so a hole from left 16 to right 384 gives a view from -1184 to 1584. The
  // container clips the excess.
  const border = width + height;
  const place = {
    left: hole.left - border,
    top: hole.top - border,
    width: hole.right - hole.left + 2 * border,
    height: hole.bottom - hole.top + 2 * border,
  };
  // A hole as wide as the screen keeps square corners, as rounded ones would leave scrim in its
  // corners at the screen's edges.
  const fillsWidth = hole.left === 0 && hole.right === width;
  // A border's inner radius is the outer radius less the border's width, so adding the border
  // leaves CORNER, 14, at the hole.
  const borderRadius = fillsWidth ? 0 : border + CORNER;
  return <View style={[styles.placed, place, { borderWidth: border, borderColor: scrim, borderRadius }]} />;
}

/**
 * The list may shrink below the height of its rows, which then scroll. A row without an icon keeps
 * an empty space of the same width, so labels wrap alike in all rows.
 */
function ActionList({ actions, onAction }: Pick<MenuProps, "actions" | "onAction">) {
  const theme = useTheme();
  return (
    <View style={[styles.list, { backgroundColor: theme.menu }]}>
      <ScrollView alwaysBounceVertical={false}>
        {actions.map(({ key, label, icon, destructive, checked }, index) => {
          const color = destructive ? theme.danger : theme.text;
          return (
            <Pressable
              key={key}
              onPress={() => onAction(key)}
              accessibilityRole={checked === undefined ? "button" : "checkbox"}
              aria-label={label}
              aria-checked={checked}
              style={({ pressed }) => [
                styles.row,
                index > 0 && [styles.ruled, { borderTopColor: theme.border }],
                pressed && { backgroundColor: theme.surface },
              ]}
            >
              <Text numberOfLines={2} maxFontSizeMultiplier={LABEL_SCALE} style={[styles.label, { color }]}>
                {label}
              </Text>
              {icon ? <Ionicons name={icon} size={ICON} color={color} /> : <View style={styles.noIcon} />}
            </Pressable>
          );
        })}
      </ScrollView>
    </View>
  );
}

const ICON = 19;
/** The rows' height is fixed, so their labels grow only until two lines fill it. The list grows as wide. */
const LABEL_SCALE = 1.15;
/** Of cards and bubbles, roughly. */
const CORNER = 14;

const styles = StyleSheet.create({
  dimming: { ...StyleSheet.absoluteFill, pointerEvents: "none", overflow: "hidden" },
  dimmed: { flex: 1 },
  placed: { position: "absolute" },
  list: {
    flexShrink: 1,
    borderRadius: 14,
    overflow: "hidden",
    boxShadow: "0 6px 16px rgba(0, 0, 0, 0.16)",
  },
  row: {
    height: MENU_ROW_HEIGHT,
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    paddingHorizontal: 16,
  },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth },
  // It has no line height, which would grow on with the text size.
  label: { flex: 1, fontSize: 16, includeFontPadding: false },
  noIcon: { width: ICON },
});
