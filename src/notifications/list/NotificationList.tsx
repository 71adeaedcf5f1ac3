/*
 * Draws the account's notifications as one scrolling list with section titles, a filter for the
 * unread ones and a menu on long press. Pages come from `useNotifications`, go through
 * `usePagedList`, and are split into titles and rows by `sectioned` as they are handed to the
 * `FlatList`. Presses go out through the write hooks, which change the cached rows, and the
 * changed rows then come back the same way. The component itself keeps just two things: whether
 * the filter is on, and the row whose menu is open.
 */
import { useState } from "react";
import { FlatList, StyleSheet } from "react-native";
import { useIsFocused } from "expo-router";
import { useOffline } from "@/session/useAuth";
import { useShell } from "@/shell/useShell";
import { HeaderSpace, useHidingScroll } from "@/ui/headers/HidingHeader";
import { CARD_INSET, EDGE } from "@/ui/layout";
import { LONG_LIST } from "@/ui/lists/longList";
import { UnreadFilter } from "@/ui/lists/UnreadFilter";
import { useAnnouncedMatches } from "@/ui/lists/useAnnouncedMatches";
import { usePagedList } from "@/ui/lists/usePagedList";
import { useRowsOpacity } from "@/ui/lists/useRowsOpacity";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { OfflineState } from "@/ui/panels/OfflineState";
import { ContextMenu, type MenuAction, type MenuTarget } from "@/ui/sheets/ContextMenu";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useMidnight } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import type { NotificationRow } from "../records";
import { NotificationItem } from "./NotificationItem";
import { notificationMessages } from "./notificationMessages";
import { useNotifications } from "./queries";
import { canToggle, toggleIcon } from "./rows";
import { sectioned, type ListEntry } from "./sectioned";
import { useDeleteNotification, useMarkNotification } from "./writes";

/** With every step the list goes through all rows that it has drawn: for many small ones, few steps are better. */
const SMALL_ROWS = { initialNumToRender: 8, maxToRenderPerBatch: 4, windowSize: 5 };

/** `hasUnread`: the account has unread notifications, whether or not they are loaded. */
export function NotificationList({ hasUnread }: { hasUnread: boolean }) {
  const theme = useTheme();
  const t = useT(notificationMessages);
  const { openPath, dockSpace } = useShell();
  const offline = useOffline();
  const focused = useIsFocused();
  const midnight = useMidnight();

  const [onlyUnread, setOnlyUnread] = useState(false);
  // The filter reads a cached list of its own, under another key, so switching it replaces `rows`
  // and doesn't merely hide some of them.
  const list = useNotifications(focused, onlyUnread);
  const { rows, error, previous } = list;
  const nothing = onlyUnread ? t.noUnread : t.empty;
  const { show, fade, items, listProps } = usePagedList(list, {
    loading: t.loading,
    loadingMore: t.loadingMore,
    empty: <Empty icon="notifications-outline" title={nothing} />,
    failed: <LoadFailed error={error} onRetry={list.retry} failed={{ title: t.loadFailed }} />,
  });
  // Only the filter's empty result is announced. While nothing is loaded `rows` is undefined, and
  // `undefined === 0` is false, so a list that is still loading doesn't count as empty.
  useAnnouncedMatches(onlyUnread ? "unread" : null, show && !previous && rows?.length === 0, t.noUnread);

  const { opacity } = useRowsOpacity(list);

  const mark = useMarkNotification();
  // The wanted state is the opposite of what the pressed row shows: a read row asks for unread, an
  // unread one for read. Nobody waits for the result, as `markNotification` itself takes back what
  // the server refuses.
  const toggle = useLatest((row: NotificationRow) => void mark(row, !row.isRead));
  // The cached row changes before the first wait inside `mark`, so it is already read when
  // `openPath` runs, and opening doesn't wait for the server. A row that is read, or may not be
  // marked, is just opened.
  const open = useLatest((row: NotificationRow) => {
    if (!row.isRead && row.can.markRead) void mark(row, true);
    openPath(row.href);
  });
  const menu = useRowMenu(toggle);

  // `top` is taken out so that it isn't passed on to the `FlatList` with the other scroll props.
  const { top: _top, ref, ...scroll } = useHidingScroll();
  return (
    <>
      <FlatList
        {...LONG_LIST}
        {...SMALL_ROWS}
        {...scroll}
        {...listProps}
        ref={ref}
        data={sectioned(items, midnight, t)}
        keyExtractor={keyOf}
        // Who reads further down stays there when something new comes; who is at the top sees it.
        maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 50 }}
        renderItem={({ item: { title, row } }) => (
          <Arrive fade={fade} opacity={opacity}>
            {row ? (
              <NotificationItem notification={row} onOpen={open} onToggle={toggle} onMenu={menu.open} />
            ) : (
              <Text accessibilityRole="header" aria-level={2} style={[styles.title, { color: theme.text }]}>
                {title}
              </Text>
            )}
          </Arrive>
        )}
        ListHeaderComponent={
          <>
            <HeaderSpace />
            {(hasUnread || onlyUnread || rows?.some(({ isRead }) => !isRead)) && (
              <UnreadFilter on={onlyUnread} onChange={setOnlyUnread} style={styles.filter} />
            )}
          </>
        }
        ListEmptyComponent={
          offline && !rows ? <OfflineState onRetry={list.retry} /> : listProps.ListEmptyComponent
        }
        contentContainerStyle={{ paddingBottom: dockSpace }}
      />
      {menu.element}
    </>
  );
}

const keyOf = ({ title, row }: ListEntry) => (row ? String(row.id) : `h-${title}`);

/** What a long press on a row offers. */
function useRowMenu(toggle: (row: NotificationRow) => void) {
  const t = useT(notificationMessages);
  const common = useT(commonMessages);
  const remove = useDeleteNotification();
  // The row is kept as it was at the long press. Label, icon and action all go by this copy, so
  // the menu does what it says even if the list changes beneath it.
  const [opened, setOpened] = useState<{ row: NotificationRow; target: MenuTarget } | null>(null);
  const open = useLatest((row: NotificationRow, target: MenuTarget) => {
    // A row that offers neither action opens nothing, as the menu would be empty.
    if (canToggle(row) || row.can.delete) setOpened({ row, target });
  });
  const row = opened?.row;
  // Built anew at each drawing from the kept row; with no row open it stays empty.
  const actions: MenuAction[] = [];
  if (row && canToggle(row)) {
    const label = row.isRead ? common.markUnread : common.markRead;
    actions.push({ key: "toggle", label, icon: toggleIcon(row) });
  }
  if (row?.can.delete) {
    actions.push({ key: "delete", label: t.delete, icon: "trash-outline", destructive: true });
  }
  const choose = (key: string) => {
    // Closing first doesn't lose the row: `row` is a constant of this drawing and keeps its value
    // until the action below has used it.
    setOpened(null);
    if (!row) return;
    // Whatever isn't "toggle" deletes, so a further action in the menu needs a branch of its own
    // here.
    if (key === "toggle") toggle(row);
    else void remove(row);
  };
  const element = (
    <ContextMenu
      target={opened?.target ?? null}
      actions={actions}
      onAction={choose}
      onClose={() => setOpened(null)}
    />
  );
  // The caller must draw `element` as well as hand out `open`, or a long press would show nothing.
  return { open, element };
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: EDGE + 4, paddingTop: 16, paddingBottom: 8, fontSize: 17, fontWeight: "600" },
  filter: { marginHorizontal: CARD_INSET, marginTop: 4, marginBottom: 8 },
});
