/*
 * Floats a row over the pages: close at one end, the counter in the middle, share at the other
 * end. Only pictures can be shared, so for anything else an empty view of a button's size takes
 * that end and the counter stays centred. The row itself takes no touches and neither does the
 * counter, so a swipe that begins between the buttons reaches the page beneath.
 */
import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { Ionicons } from "@/ui/icons/Ionicons";
import { ShareIcon } from "@/ui/icons/ShareIcon";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useShareFile } from "../useShareFile";
import type { ViewerItem } from "./ViewerItem";

interface ViewerBarProps {
  /**
   * Undefined when there is no item at the current page. It is then treated as a video is: no
   * share button.
   */
  item: ViewerItem | undefined;
  /**
   * Counts from 0 but is shown from 1: 2 with a `count` of 5 reads "3 / 5". A single item has no
   * counter.
   */
  current: number;
  count: number;
  onClose: () => void;
}

/** Above the viewer's pages: close, where among them one is, and share. */
export function ViewerBar({ item, current, count, onClose }: ViewerBarProps) {
  const t = useT(commonMessages);
  const texts = useT(postMessages);
  const insets = useSafeAreaInsets();
  // While `sharing` is true, a spinner stands in for the share icon and the button is announced as
  // busy.
  const { sharing, share } = useShareFile();
  // Measured from the phone's insets: with 47 at the top, the bar begins at 55. The side insets
  // matter when the phone lies on its side.
  const room = { top: insets.top + 8, left: insets.left + 12, right: insets.right + 12 };
  return (
    <View style={[styles.bar, room]}>
      <RoundButton label={t.close} onPress={onClose}>
        <Ionicons name="close" size={26} color="#ffffff" />
      </RoundButton>
      {count > 1 && (
        <Text aria-live="polite" maxFontSizeMultiplier={1.4} style={styles.counter}>
          {`${current + 1} / ${count}`}
        </Text>
      )}
      {item?.kind === "image" ? (
        <RoundButton
          label={texts.shareImage}
          busy={sharing}
          onPress={() => share(mediaUrl(item.url), item.filename)}
        >
          {sharing ? (
            <ActivityIndicator color="#ffffff" aria-hidden />
          ) : (
            <ShareIcon size={20} color="#ffffff" />
          )}
        </RoundButton>
      ) : (
        <View style={styles.place} />
      )}
    </View>
  );
}

interface RoundButtonProps {
  label: string;
  /**
   * Reaches assistive technology only. What the eye sees while busy is up to `children`.
   */
  busy?: boolean;
  onPress: () => void;
  children: ReactNode;
}

/**
 * The children are bare icons, so `label` is the only name that a screen reader has for the
 * button.
 */
function RoundButton({ label, busy = false, onPress, children }: RoundButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={label}
      aria-busy={busy}
      onPress={onPress}
      style={[styles.place, styles.button]}
    >
      {children}
    </Pressable>
  );
}

/**
 * The button's radius is half the side of `place`, which makes it a circle; change the two
 * together.
 */
const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    pointerEvents: "box-none",
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
  },
  place: { width: 44, height: 44 },
  button: {
    borderRadius: 22,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "rgba(0,0,0,0.5)",
  },
  counter: {
    pointerEvents: "none",
    color: "#ffffff",
    fontSize: 15,
    fontWeight: "500",
    fontVariant: ["tabular-nums"],
    borderRadius: 14,
    paddingHorizontal: 12,
    paddingVertical: 4,
    overflow: "hidden",
    backgroundColor: "rgba(0,0,0,0.5)",
  },
});
