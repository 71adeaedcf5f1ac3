/*
 * Puts the page header with its buttons above the notification list and lets the header hide as
 * the list scrolls. The account's unread count decides here whether "mark all as read" is offered,
 * and goes down to the list as `hasUnread`, so that its filter can show even when no unread row is
 * loaded.
 */
import { useRef } from "react";
import { useScrollToTop } from "expo-router";
import { useMe, useShell } from "@/shell/useShell";
import { HeaderIconButton } from "@/ui/headers/HeaderIconButton";
import { HidingHeader, type ScrollTarget } from "@/ui/headers/HidingHeader";
import { PAGE_HEADER_H } from "@/ui/headers/measures";
import { PageHeader } from "@/ui/headers/PageHeader";
import { useT } from "@/ui/text/localisation";
import { NotificationList } from "./NotificationList";
import { notificationMessages } from "./notificationMessages";
import { useMarkAllNotificationsRead } from "./writes";

/** The first screen of the notifications tab: what has happened to the user's own things and around them. */
export function NotificationsScreen() {
  const t = useT(notificationMessages);
  const { openPath } = useShell();
  // Without a loaded user the count is 0: the button is absent and the list is told of nothing
  // unread.
  const unread = useMe()?.badges.unreadNotificationCount ?? 0;
  const markAllRead = useMarkAllNotificationsRead();
  // One ref serves both sides: `HidingHeader` receives it as `scrollRef`, and `useScrollToTop`
  // scrolls whatever it holds.
  const list = useRef<ScrollTarget>(null);
  useScrollToTop(list);
  const header = (
    <PageHeader title={t.title}>
      {unread > 0 && (
        <HeaderIconButton
          icon="checkmark-done-outline"
          label={t.markAllRead}
          onPress={() => void markAllRead()}
        />
      )}
      <HeaderIconButton
        icon="settings"
        label={t.settings}
        onPress={() => openPath("/indstillinger/notifikationer")}
      />
    </PageHeader>
  );
  return (
    <HidingHeader header={header} height={PAGE_HEADER_H} scrollRef={list}>
      <NotificationList hasUnread={unread > 0} />
    </HidingHeader>
  );
}
