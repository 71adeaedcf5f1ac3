import { StyleSheet, type ColorValue } from "react-native";
import Animated, { interpolate, useAnimatedStyle, type SharedValue } from "react-native-reanimated";
import { Pressable } from "@/platform/Pressable";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { CHROME_SCALE } from "@/ui/typography";
import { PANEL } from "./rowTravel";

interface SwipeActionProps {
  /** 0 while the row is closed, 1 when the panel is fully open, more when the row is pulled further. */
  progress: SharedValue<number>;
  side: "left" | "right";
  color: ColorValue;
  icon: IoniconName;
  label: string;
  onPress: () => void;
  /** From 0 to 1, as a full swipe is armed: icon and label then ride along with the row's edge. */
  grow?: SharedValue<number>;
}

/** The panel behind a row that is swiped aside. It fills the room that the row has left. */
export function SwipeAction({ progress, side, color, icon, label, onPress, grow }: SwipeActionProps) {
  const room = useAnimatedStyle(() => ({ width: Math.max(0, progress.get()) * PANEL }));
  const content = useAnimatedStyle(() => {
    const open = progress.get();
    const beyond = (grow?.get() ?? 0) * Math.max(0, open - 1) * PANEL;
    return {
      opacity: interpolate(open, [0, 0.6, 1], [0, 0.8, 1], "clamp"),
      transform: [
        { translateX: side === "left" ? beyond : -beyond },
        { scale: interpolate(open, [0, 1], [0.7, 1], "clamp") },
      ],
    };
  });
  return (
    <Animated.View style={[styles.panel, side === "left" ? styles.left : styles.right, room]}>
      <Pressable
        onPress={onPress}
        // The row tells of its actions itself.
        aria-hidden
        tabIndex={-1}
        style={[styles.target, { backgroundColor: color }, side === "left" ? styles.atStart : styles.atEnd]}
      >
        <Animated.View style={[styles.content, content]}>
          <Ionicons name={icon} size={22} color="#ffffff" />
          <Text numberOfLines={1} maxFontSizeMultiplier={CHROME_SCALE} style={styles.label}>
            {label}
          </Text>
        </Animated.View>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { position: "absolute", top: 0, bottom: 0, overflow: "hidden" },
  left: { left: 0 },
  right: { right: 0 },
  target: { flex: 1, justifyContent: "center" },
  atStart: { alignItems: "flex-start" },
  atEnd: { alignItems: "flex-end" },
  content: { width: PANEL, alignItems: "center", gap: 4, paddingHorizontal: 4 },
  label: { color: "#ffffff", fontSize: 12, fontWeight: "600" },
});
