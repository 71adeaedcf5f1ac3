/*
 * Shows the menu of a held message in a floating layer: a reaction bar at the bubble and a row of
 * actions at the bottom. MessageMenu draws nothing in its own place and hands OpenMenu to
 * useFloating while there is a target. OpenMenu lays out the action row first, since the bar can
 * be placed only when the height of that row is known. The bar's place then goes into barFrame,
 * which the bubble's hold gesture reads to tell which cell the finger is over.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { SharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { placeBar, type BarFrame } from "@/emoji/reactions/barPlacement";
import type { Message } from "@/messages/records";
import { useKeyboardHeight } from "@/platform/fields/keyboardHeight";
import { Pressable } from "@/platform/Pressable";
import { useWindowSize } from "@/platform/windowSize";
import { useFloating } from "@/ui/floating/useFloating";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import type { Frame } from "@/ui/sheets/menuPlacement";
import { ReactionBar } from "@/ui/sheets/ReactionBar";
import { Text } from "@/ui/Text";
import { QUICK_REACTIONS, useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";

export interface MessageAction {
  key: string;
  label: string;
  icon: IoniconName;
  destructive?: boolean;
  run: () => void;
}

export interface MenuTarget {
  message: Message;
  /** The bubble's place on screen. */
  rect: Frame;
}

interface MessageMenuProps {
  /** The menu is open while there is one. */
  target: MenuTarget | null;
  actions: readonly MessageAction[];
  /** The cell of the reaction bar under a sliding finger. */
  hover: number | null;
  barFrame: SharedValue<BarFrame | null>;
  /** The plus cell comes after the quick reactions. */
  onPick: (cell: number) => void;
  onClose: () => void;
}

const OPTIONS = QUICK_REACTIONS.map((emoji) => ({ emoji }));
/**
 * Counts the plus cell too. The same number goes to placeBar and into barFrame, so the finger is
 * matched against as many cells as the bar was placed for.
 */
const CELLS = OPTIONS.length + 1;
const BELOW_STATUS_BAR = 4;
const ABOVE_ACTIONS = 12;

/** The menu of one message: reactions at its bubble, actions along the bottom, and the conversation between them. */
export function MessageMenu({ target, onClose, ...menu }: MessageMenuProps) {
  const { barFrame } = menu;
  // The key gives each message a fresh OpenMenu, so a row height measured for one message's
  // actions isn't used for another's.
  useFloating(target && <OpenMenu key={target.message.id} target={target} {...menu} />, onClose);
  const isOpen = target !== null;
  // A frame left behind after closing would let a moving finger still find cells where the bar no
  // longer is.
  useEffect(() => {
    if (!isOpen) barFrame.set(null);
  }, [isOpen, barFrame]);
  return null;
}

/**
 * The target can't be null in here, and onClose stays with useFloating.
 */
type OpenMenuProps = Omit<MessageMenuProps, "target" | "onClose"> & { target: MenuTarget };

function OpenMenu({ target: { message, rect }, actions, hover, barFrame, onPick }: OpenMenuProps) {
  const { width, height } = useWindowSize();
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboardHeight();
  // Null until the action row has been laid out, and the bar isn't drawn before then.
  const [rowHeight, setRowHeight] = useState<number | null>(null);

  // Worked out at every render, so the bar follows the window, the keyboard and the row. In a
  // window 800 high with no keyboard and a row of 94, bottom is 800 - 0 - 94 - 12 = 694. The lower
  // safe area isn't subtracted here, because the row's measured height already contains it as
  // padding.
  const place =
    rowHeight === null
      ? null
      : placeBar(rect, CELLS, message.isMine ? "end" : "start", {
          windowWidth: width,
          top: insets.top + BELOW_STATUS_BAR,
          bottom: height - keyboard - rowHeight - ABOVE_ACTIONS,
        });
  // The effect below depends on these two numbers and not on the object, so a render that leaves
  // the bar where it was, such as one for a new hover, doesn't write the frame again.
  const left = place?.left;
  const top = place?.top;
  // For the finger that still holds the bubble.
  useEffect(() => {
    // Compared with undefined because 0 is a valid position.
    if (left !== undefined && top !== undefined) barFrame.set({ left, top, cells: CELLS });
  }, [left, top, barFrame]);

  // The action row is drawn even while the bar has no place: its onLayout is what supplies the
  // missing height.
  return (
    <>
      {place && (
        <View style={[styles.bar, place]}>
          <ReactionBar
            options={OPTIONS}
            selected={message.reactions.filter(({ mine }) => mine).map(({ emoji }) => emoji)}
            hover={hover}
            rise
            focus
            onPress={onPick}
          />
        </View>
      )}
      <View
        role="menu"
        onLayout={({ nativeEvent }) => setRowHeight(nativeEvent.layout.height)}
        style={[styles.actions, { bottom: keyboard }]}
      >
        <ActionRow actions={actions} bottomInset={keyboard > 0 ? 0 : insets.bottom} />
      </View>
    </>
  );
}

interface ActionRowProps {
  actions: readonly MessageAction[];
  /**
   * Zero while the keyboard is open, since the row then stands on the keyboard and not at the edge
   * of the screen.
   */
  bottomInset: number;
}

function ActionRow({ actions, bottomInset }: ActionRowProps) {
  const theme = useTheme();
  return (
    <View
      style={[
        styles.row,
        { backgroundColor: theme.menu, borderTopColor: theme.border, paddingBottom: bottomInset },
      ]}
    >
      {actions.map(({ key, label, icon, destructive, run }) => {
        const color = destructive ? theme.danger : theme.text;
        return (
          <Pressable
            key={key}
            onPress={run}
            accessibilityRole="menuitem"
            aria-label={label}
            style={({ pressed }) => [styles.action, pressed && { backgroundColor: theme.surface }]}
          >
            <Ionicons name={icon} size={22} color={color} />
            <Text numberOfLines={2} maxFontSizeMultiplier={CHROME_SCALE} style={[styles.label, { color }]}>
              {label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: "absolute" },
  actions: { position: "absolute", left: 0, right: 0 },
  row: { flexDirection: "row", borderTopWidth: StyleSheet.hairlineWidth },
  action: {
    // The longest label takes what the short ones leave, before one of its words breaks.
    flexGrow: 1,
    flexShrink: 1,
    alignItems: "center",
    gap: 4,
    minHeight: 60,
    paddingHorizontal: 4,
    paddingVertical: 10,
  },
  label: { fontSize: 13, fontWeight: "400", textAlign: "center" },
});
