import { memo } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import type { PressableProps } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupsMessages } from "../groupsMessages";
import type { GroupSummary } from "../records";
import { AdminLink } from "./AdminLink";
import { FoldButton } from "./FoldButton";
import { GroupButton } from "./GroupButton";
import { groupRow } from "./groupRow";
import { STEP } from "./rowSlots";
import type { RowPlace } from "./useRowDrag";

const INDENT = 20;
export const HANDLE_W = 48;
const HELD_SCALE = 1.03;

interface Props {
  group: GroupSummary;
  level: number;
  /** Whether the groups below it are folded away; null when it has none. */
  collapsed: boolean | null;
  /** Whether the group has another to change places with; null while the order isn't being changed. */
  movable: boolean | null;
  place: RowPlace;
  onOpen: (group: GroupSummary) => void;
  onAdmin: (group: GroupSummary) => void;
  onMenu: (group: GroupSummary) => void;
}

/** One of the user's groups, in the tree or while its order is being changed. */
export const ReorderRow = memo(function ReorderRow({
  group,
  level,
  collapsed,
  movable,
  place: { top, lift },
  onOpen,
  onAdmin,
  onMenu,
}: Props) {
  const theme = useTheme();
  const t = useT(groupsMessages);
  const place = useAnimatedStyle(() => ({
    zIndex: lift.get() > 0 ? 1 : 0,
    transform: [{ translateY: top.get() }, { scale: 1 + (HELD_SCALE - 1) * lift.get() }],
  }));
  const shadow = useAnimatedStyle(() => ({ opacity: lift.get() }));
  const button: PressableProps =
    movable === null
      ? { onPress: () => onOpen(group) }
      : {
          accessibilityRole: "button",
          "aria-label": t.moveGroup(group.name),
          accessibilityHint: movable ? t.moveHint : undefined,
          disabled: !movable,
          onPress: () => onMenu(group),
        };
  return (
    <Animated.View style={[styles.slot, { paddingStart: INDENT * (level - 1) }, place]}>
      <View style={[groupRow, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
        <Animated.View style={[StyleSheet.absoluteFill, styles.shadow, shadow]} />
        {/* The same one in both modes: with hundreds of groups, new ones would take long to draw. */}
        <GroupButton group={group} {...button} />
        {movable === null ? (
          <>
            <AdminLink group={group} onOpen={onAdmin} />
            {collapsed !== null && <FoldButton group={group} collapsed={collapsed} />}
          </>
        ) : (
          <View aria-hidden style={styles.handle}>
            <Ionicons name="menu" size={24} color={theme.muted} />
          </View>
        )}
      </View>
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  slot: { position: "absolute", top: 0, left: 0, right: 0, height: STEP },
  shadow: { borderRadius: 12, boxShadow: "0 4px 14px rgba(0, 0, 0, 0.18)", pointerEvents: "none" },
  handle: { width: HANDLE_W, alignSelf: "stretch", alignItems: "center", justifyContent: "center" },
});
