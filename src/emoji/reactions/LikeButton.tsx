import { useRef, useState, type ReactNode } from "react";
import { StyleSheet, View, type GestureResponderEvent, type StyleProp, type ViewStyle } from "react-native";
import { GestureDetector } from "react-native-gesture-handler";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { GroupReference } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import { focusReader } from "@/platform/spoken/readerFocus";
import { useWindowSize } from "@/platform/windowSize";
import { useFloating } from "@/ui/floating/useFloating";
import { ReactionBar } from "@/ui/sheets/ReactionBar";
import { useT } from "@/ui/text/localisation";
import { useHasBeen } from "@/ui/useHasBeen";
import { emojiMessages } from "../emojiMessages";
import type { EmojiPick } from "../emojiPick";
import { EmojiPickerSheet } from "../picker/EmojiPickerSheet";
import type { ReactionSummary } from "../records";
import { placeBar } from "./barPlacement";
import { ownReactions, withSelected } from "./reactions";
import { useHoldAndSlide } from "./useHoldAndSlide";
import { useQuickReactions } from "./useQuickReactions";

interface LikeButtonProps {
  /** The reactions as they are drawn now. */
  summary: ReactionSummary;
  /** Whose own emojis are offered too. */
  group: Pick<GroupReference, "id" | "name">;
  /** Also called with an emoji that the viewer has chosen already, to take it back. */
  onPick: (emoji: string, url: string | null) => void;
  /** A press then tells why: see `onBlocked`. */
  disabled?: boolean;
  onBlocked?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Makes its content the button that reacts. A tap opens the bar of reactions; a finger that holds and slides onto one
 * chooses it in one go.
 */
export function LikeButton({ disabled = false, onBlocked, style, children, ...props }: LikeButtonProps) {
  const t = useT(emojiMessages);
  if (!disabled) {
    return (
      <BarOpener style={style} {...props}>
        {children}
      </BarOpener>
    );
  }
  return (
    <Pressable onPress={onBlocked} accessibilityRole="button" aria-label={t.react} style={style}>
      {children}
    </Pressable>
  );
}

interface OpenBar {
  left: number;
  top: number;
  /** As they were when the bar opened: none moves away from under a finger. */
  options: readonly EmojiPick[];
}

type BarOpenerProps = Omit<LikeButtonProps, "disabled" | "onBlocked">;

function BarOpener({ summary, group, onPick, style, children }: BarOpenerProps) {
  const t = useT(emojiMessages);
  const window = useWindowSize();
  const insets = useSafeAreaInsets();
  const quick = useQuickReactions(group.id);
  const button = useRef<View>(null);
  const [bar, setBar] = useState<OpenBar | null>(null);
  const [picking, setPicking] = useState(false);
  const own = ownReactions(summary.counts);

  /** `top` is the button's upper edge as a touch tells it, which is right while things move too. */
  const open = (top?: number) => {
    slide.setFrame(null);
    button.current?.measure((_x, _y, width, height, x, y) => {
      const options = withSelected(quick, own);
      const cells = options.length + 1;
      const place = placeBar({ x, y: top ?? y, width, height }, cells, "start", {
        windowWidth: window.width,
        top: insets.top + 4,
        bottom: window.height - insets.bottom - 8,
      });
      slide.setFrame({ ...place, cells });
      setBar({ ...place, options });
    });
  };
  const close = (returnFocus: boolean) => {
    setBar(null);
    // The button is out of reach until the bar has gone.
    if (returnFocus) requestAnimationFrame(() => focusReader(button.current));
  };
  const choose = (cell: number) => {
    const option = bar?.options[cell];
    close(option !== undefined);
    if (option) onPick(option.emoji, option.url);
    else setPicking(true);
  };
  const slide = useHoldAndSlide({ onHold: open, onChoose: choose });

  useFloating(
    bar && (
      <View style={[styles.bar, { left: bar.left, top: bar.top }]}>
        <ReactionBar
          options={bar.options}
          selected={own.map(({ emoji }) => emoji)}
          hover={slide.hovered}
          focus
          onPress={choose}
        />
      </View>
    ),
    close,
  );

  return (
    <>
      <GestureDetector gesture={slide.gesture}>
        <Pressable
          ref={button}
          onPress={(event) => {
            if (!slide.takesPress()) open(touchedTop(event));
          }}
          accessibilityRole="button"
          aria-label={t.react}
          accessibilityActions={[
            { name: "activate", label: t.chooseReaction },
            { name: "longpress", label: t.chooseReaction },
          ]}
          onAccessibilityAction={({ nativeEvent }) =>
            nativeEvent.actionName === "longpress" ? setPicking(true) : open()
          }
          // The touch's place is then told within the button, whatever lies in it.
          pointerEvents="box-only"
          style={style}
        >
          {children}
        </Pressable>
      </GestureDetector>
      {useHasBeen(picking) && (
        <EmojiPickerSheet
          open={picking}
          groups={[group]}
          noto
          onClose={() => setPicking(false)}
          onPick={({ emoji, url }) => {
            setPicking(false);
            onPick(emoji, url);
          }}
        />
      )}
    </>
  );
}

/** Undefined for a press without a touch: by a key, or by a screen reader. */
function touchedTop({ nativeEvent: { pageY, locationY } }: GestureResponderEvent): number | undefined {
  const top = pageY - locationY;
  return Number.isFinite(top) ? top : undefined;
}

const styles = StyleSheet.create({ bar: { position: "absolute" } });
