/*
 * Draws one notification of the list and offers its actions by tap, swipe, long press and screen
 * reader. The row keeps no read state of its own: a gesture hands the notification to one of three
 * callbacks, and the outcome comes back as a new prop. Swiping and the screen reader's toggle run
 * the same function. The picture is chosen apart from this, by who or what the notification comes
 * from.
 */
import { memo, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { GroupTile } from "@/groups/tile/GroupTile";
import { Pressable } from "@/platform/Pressable";
import { GroupAvatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { EDGE } from "@/ui/layout";
import { UnreadDot } from "@/ui/lists/UnreadDot";
import { measureTarget, type MenuTarget } from "@/ui/sheets/measureTarget";
import { SwipeRow } from "@/ui/swipe/SwipeRow";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { separatorLabel, timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import type { NotificationRow } from "../records";
import { actorRuns } from "./actorRuns";
import { canToggle, toggleIcon } from "./rows";

const FACE = 52;

interface Props {
  /**
   * A change has to arrive as a new object, since memo compares props by identity and would skip a
   * row that was altered in place.
   */
  notification: NotificationRow;
  /** The same functions for every row. */
  onOpen: (notification: NotificationRow) => void;
  /**
   * Reached only for notifications that canToggle accepts, as neither the swipe nor the toggle
   * action is offered for others.
   */
  onToggle: (notification: NotificationRow) => void;
  onMenu: (notification: NotificationRow, target: MenuTarget) => void;
}

/** A notification in the list. By hand, as every change of the list draws all its rows. */
export const NotificationItem = memo(function NotificationItem({
  notification,
  onOpen,
  onToggle,
  onMenu,
}: Props) {
  const theme = useTheme();
  const common = useT(commonMessages);
  const time = useTimeLabel(notification.createdAt, timeAgo);
  // The same moment in another form, for the spoken label only; the row shows the shorter age.
  const spokenTime = useTimeLabel(notification.createdAt, separatorLabel);
  const box = useRef<View>(null);
  const { isRead, text } = notification;
  // Null when there is none, so that it drops out of the spoken label and draws nothing. An empty
  // string would end up directly inside a View, where React Native doesn't allow text.
  const excerpt = notification.excerpt ? `“${notification.excerpt}”` : null;
  // Decides on the swipe and the screen reader's toggle together, so that neither is offered
  // without the other.
  const toggles = canToggle(notification);
  const toggle = () => onToggle(notification);
  // The row is measured when the menu is asked for, because scrolling moves it; a position kept
  // from layout would put the menu in the wrong place.
  const openMenu = () => measureTarget(box.current, (target) => onMenu(notification, target));

  // The labels name what an action will do, so a read row offers to become unread. A long press is
  // ignored while the row is swiped aside, but the screen reader's action opens the menu
  // regardless. The spoken label joins the unread mark, text, excerpt and time in that order and
  // skips what is missing.
  return (
    <SwipeRow
      left={
        toggles
          ? {
              icon: toggleIcon(notification),
              label: isRead ? common.unread : common.read,
              color: theme.primary,
              run: toggle,
              fullSwipe: true,
            }
          : null
      }
    >
      {(isAside) => (
        <Pressable
          ref={box}
          onPress={() => onOpen(notification)}
          onLongPress={() => !isAside() && openMenu()}
          accessibilityRole="link"
          aria-label={[isRead ? null : common.unread, text, excerpt, spokenTime].filter(Boolean).join(". ")}
          accessibilityActions={[
            ...(toggles ? [{ name: "toggle", label: isRead ? common.markUnread : common.markRead }] : []),
            { name: "longpress", label: common.moreActions },
          ]}
          onAccessibilityAction={({ nativeEvent }) =>
            nativeEvent.actionName === "toggle" ? toggle() : openMenu()
          }
          style={({ pressed }) => [
            styles.row,
            { borderColor: theme.cardBorder, backgroundColor: isRead ? theme.card : theme.unreadRow },
            pressed && { backgroundColor: theme.surface },
          ]}
        >
          {theme.contrast && (
            <View style={[styles.bar, { backgroundColor: isRead ? "transparent" : theme.primary }]} />
          )}
          <Faces notification={notification} />
          <View style={styles.texts}>
            <Text numberOfLines={4} style={[styles.text, { color: theme.text }]}>
              {actorRuns(notification).map((run) => (
                <Text key={run.text} style={[styles.text, run.bold && styles.name, { color: theme.text }]}>
                  {run.text}
                </Text>
              ))}
            </Text>
            <View style={styles.line}>
              <Text
                style={
                  isRead ? [styles.time, { color: theme.muted }] : [styles.newTime, { color: theme.primary }]
                }
              >
                {time}
              </Text>
              {excerpt && (
                <Text numberOfLines={1} style={[styles.excerpt, { color: theme.muted }]}>
                  {excerpt}
                </Text>
              )}
            </View>
          </View>
          <UnreadDot unread={!isRead} color={theme.unreadDot} label={common.unread} />
        </Pressable>
      )}
    </SwipeRow>
  );
});

/** Who or what the notification comes from. */
function Faces({ notification }: { notification: NotificationRow }) {
  const theme = useTheme();
  const { actor, otherActors, group, groupCoverImageUrl } = notification;
  // The main actor goes first, and the others follow in the order they came.
  if (actor) return <GroupAvatar users={[actor, ...otherActors]} size={FACE} />;
  // The group's picture stands in only when no person is known at all. Other actors without a main
  // one lead to the bell below, even if there is a group.
  if (group && otherActors.length === 0) {
    return <GroupTile id={group.id} name={group.name} cover={groupCoverImageUrl} size={FACE} />;
  }
  // Hidden from screen readers, as the bell tells nothing that the text doesn't.
  return (
    <View aria-hidden style={[styles.bell, { backgroundColor: theme.primaryMuted }]}>
      <Ionicons name="notifications" size={24} color={theme.primary} />
    </View>
  );
}

/**
 * A face of 52 with 10 above and below makes 72, less than the minimum of 76, so the picture never
 * sets the height and only longer text makes a row grow. The bar is positioned absolutely, so
 * showing it for contrast moves nothing else.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 76,
    paddingHorizontal: EDGE + 4,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  bar: { position: "absolute", left: 0, top: 0, bottom: 0, width: 4 },
  texts: { flex: 1, gap: 3 },
  text: { fontSize: 15, lineHeight: 20, fontWeight: "400" },
  name: { fontWeight: "600" },
  line: { flexDirection: "row", alignItems: "center", gap: 8 },
  time: { fontSize: 13, fontWeight: "400" },
  newTime: { fontSize: 13, fontWeight: "600" },
  excerpt: { flex: 1, fontSize: 13, fontWeight: "400" },
  bell: {
    width: FACE,
    height: FACE,
    borderRadius: FACE / 2,
    alignItems: "center",
    justifyContent: "center",
  },
});
