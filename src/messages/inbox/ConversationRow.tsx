/*
 * Draws one conversation as a row that can be pressed, swiped or held for a menu. useRowActions
 * decides what is possible, and an action that is null disappears from the swipes, the menu and
 * the screen reader's actions alike. The outer component handles the gestures and the menu, while
 * Content draws what the row says and listens to the outbox for messages that failed.
 */
import { memo, useRef, useState, useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { ConversationAvatar } from "@/ui/Avatar";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { EDGE } from "@/ui/layout";
import { UnreadDot } from "@/ui/lists/UnreadDot";
import { ContextMenu, measureTarget, type MenuAction, type MenuTarget } from "@/ui/sheets/ContextMenu";
import { useAfterDismiss } from "@/ui/sheets/useAfterDismiss";
import { SwipeRow } from "@/ui/swipe/SwipeRow";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { listTime } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { conversationTitle } from "../names";
import type { Conversation } from "../records";
import { outbox } from "../sync/Outbox";
import { previewOf } from "./preview";
import { useRowActions } from "./useRowActions";

interface Props {
  conversation: Conversation;
  /** The same function for every row. */
  onPress: (id: number) => void;
}

/**
 * The panel behind a row that is swiped to mute or unmute; it has the same colour in every theme.
 */
const MUTE_PANEL = "#6b7280";

/** A conversation in the inbox or among the requests; swipes and a menu sort it out. */
export const ConversationRow = memo(function ConversationRow({ conversation, onPress }: Props) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const common = useT(commonMessages);
  const { unread, toggleRead, toggleMute, leave } = useRowActions(conversation);
  const { muted } = conversation;

  // The menu is placed by measuring this view, so the ref has to sit on the pressable that the
  // user holds.
  const box = useRef<View>(null);
  // Null while the menu is closed; a measured target opens it.
  const [menu, setMenu] = useState<MenuTarget | null>(null);
  const { after, onDismiss } = useAfterDismiss();
  // Icons and labels show what the action will do, not how things stand: an unread row offers the
  // open envelope and "mark read", a muted one the bell that sounds again.
  const readIcon: IoniconName = unread ? "mail-open-outline" : "mail-unread-outline";
  const muteIcon: IoniconName = muted ? "notifications-outline" : "notifications-off-outline";
  const readLabel = unread ? common.markRead : common.markUnread;
  // Built from the same nullable actions as the swipes. When none is allowed the list is empty,
  // and then holding the row opens nothing.
  const actions: MenuAction[] = [
    ...(toggleRead ? [{ key: "read", label: readLabel, icon: readIcon }] : []),
    ...(toggleMute ? [{ key: "mute", label: muted ? common.unmute : common.mute, icon: muteIcon }] : []),
    ...(leave
      ? [{ key: "leave", label: t.leaveConversation, icon: "exit-outline" as const, destructive: true }]
      : []),
  ];
  const openMenu = () => {
    if (actions.length > 0) measureTarget(box.current, setMenu);
  };
  // The toggles run at once. Leaving goes through after, which is tied to the menu's onDismiss, so
  // that whatever it shows doesn't compete with a menu that is still closing.
  const choose = (key: string) => {
    setMenu(null);
    if (key === "read") toggleRead?.();
    if (key === "mute") toggleMute?.();
    if (key === "leave" && leave) after(leave);
  };

  // Only the read swipe sets fullSwipe. Holding the row is ignored while it is swiped aside. As a
  // screen reader's user can't easily swipe, toggling and the menu are offered as named actions
  // too; any name but "toggle" opens the menu.
  return (
    <>
      <SwipeRow
        left={
          toggleRead && {
            icon: readIcon,
            label: unread ? common.read : common.unread,
            color: theme.primary,
            run: toggleRead,
            fullSwipe: true,
          }
        }
        right={
          toggleMute && {
            icon: muteIcon,
            label: muted ? t.unmuteShort : t.mute,
            color: MUTE_PANEL,
            run: toggleMute,
          }
        }
      >
        {(isAside) => (
          <Pressable
            ref={box}
            onPress={() => onPress(conversation.id)}
            onLongPress={() => !isAside() && openMenu()}
            accessibilityRole="button"
            accessibilityActions={[
              ...(toggleRead ? [{ name: "toggle", label: readLabel }] : []),
              ...(actions.length > 0 ? [{ name: "longpress", label: common.moreActions }] : []),
            ]}
            onAccessibilityAction={({ nativeEvent }) =>
              nativeEvent.actionName === "toggle" ? toggleRead?.() : openMenu()
            }
            style={({ pressed }) => [
              styles.row,
              { borderColor: theme.cardBorder, backgroundColor: unread ? theme.unreadRow : theme.card },
              pressed && { backgroundColor: theme.surface },
            ]}
          >
            <Content conversation={conversation} unread={unread} />
          </Pressable>
        )}
      </SwipeRow>
      <ContextMenu
        target={menu}
        actions={actions}
        onAction={choose}
        onClose={() => setMenu(null)}
        onDismiss={onDismiss}
      />
    </>
  );
});

/**
 * previewOf turns kinds it doesn't know into "file", so the lookup finds an icon for every file it
 * reports.
 */
const FILE_ICONS = {
  image: "image-outline",
  video: "videocam-outline",
  audio: "mic-outline",
  file: "attach-outline",
} as const;

/**
 * Kept apart from the row so that a change in the outbox redraws the texts without the swipe and
 * the menu around them.
 */
function Content({ conversation, unread }: { conversation: Conversation; unread: boolean }) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(dmMessages);
  const common = useT(commonMessages);
  const { lastMessage, muted } = conversation;
  const time = useTimeLabel(lastMessage?.createdAt, listTime);
  const { request, sender, file, text, spoken } = previewOf(conversation, locale);
  // Gives a boolean, not the failed messages: React compares snapshots with Object.is, so a change
  // in the outbox causes a redraw only when the answer flips.
  const readUnsent = () => outbox.to(conversation.id).some(({ failed }) => failed);
  const hasUnsent = useSyncExternalStore(outbox.onChange, readUnsent, readUnsent);
  // Without a last message there is nothing to stress: an unread, empty conversation keeps its dot
  // and coloured time, but its preview stays muted and of normal weight.
  const stands = unread && lastMessage !== null;
  const colour = stands ? theme.text : theme.muted;
  // A failed message takes the place of the preview, whatever came last. The preview is drawn in
  // pieces so that the sender can be heavier and the icon can stand before the text. The icon says
  // nothing aloud, so a row with a file gets the spoken line as its label. Muting only greys the
  // dot; the conversation still counts as unread.
  return (
    <>
      {theme.contrast && (
        <View style={[styles.bar, { backgroundColor: unread ? theme.primary : "transparent" }]} />
      )}
      <ConversationAvatar c={conversation} size={52} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.title, { color: theme.text }]}>
            {conversationTitle(conversation, locale)}
          </Text>
          {muted && (
            <Ionicons
              name="notifications-off"
              size={13}
              color={theme.subtle}
              accessibilityLabel={common.muted}
            />
          )}
          <Text
            style={[
              styles.time,
              unread ? styles.unreadTime : null,
              { color: unread ? theme.primary : theme.subtle },
            ]}
          >
            {time}
          </Text>
        </View>
        <View style={styles.line}>
          {hasUnsent ? (
            <Text numberOfLines={2} style={[styles.preview, { color: theme.danger }]}>
              {t.notSent}
            </Text>
          ) : (
            <Text
              numberOfLines={2}
              aria-label={file ? spoken : undefined}
              style={[styles.preview, stands && styles.unreadPreview, { color: colour }]}
            >
              {request}
              {sender !== "" && <Text style={[styles.sender, { color: colour }]}>{sender}</Text>}
              {file && <Ionicons name={FILE_ICONS[file]} size={14} color={colour} />}
              {text}
            </Text>
          )}
          <UnreadDot unread={unread} color={muted ? theme.subtle : theme.unreadDot} label={common.unread} />
        </View>
      </View>
    </>
  );
}

/**
 * The bar is positioned absolutely and takes no room, so rows line up with or without it. The
 * title may shrink, while the automatic margin pushes the time to the far end of its line.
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
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: "row", alignItems: "center", gap: 6 },
  title: { flexShrink: 1, fontSize: 16, fontWeight: "700" },
  time: { marginStart: "auto", paddingStart: 4, fontSize: 13, fontWeight: "400" },
  unreadTime: { fontWeight: "600" },
  preview: { flex: 1, fontSize: 14, lineHeight: 19, fontWeight: "400" },
  unreadPreview: { fontWeight: "500" },
  sender: { fontWeight: "600" },
});
