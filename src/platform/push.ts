import * as Notifications from "expo-notifications";

export interface PushChannel {
  id: string;
  name: string;
}

export interface PushPermission {
  status: string;
  granted: boolean;
  canAskAgain: boolean;
}

/** A notification as the server sent it, shown in the phone's tray or tapped there. */
export interface PushNotification {
  id: string;
  data: Record<string, unknown>;
}

/**
 * Sets how notifications arrive: in channels of high importance, and while the app is open only as a new count on
 * its icon.
 */
export function setUpPush(channels: readonly PushChannel[]): void {
  Notifications.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: false,
      shouldShowList: false,
      shouldPlaySound: false,
      shouldSetBadge: true,
    }),
  });
  for (const { id, name } of channels) {
    Notifications.setNotificationChannelAsync(id, {
      name,
      importance: Notifications.AndroidImportance.HIGH,
    }).catch(() => {});
  }
}

export async function readPushPermission(): Promise<PushPermission> {
  return Notifications.getPermissionsAsync();
}

/** Shows the system's question, as often as the phone allows it. */
export async function askPushPermission(): Promise<PushPermission> {
  return Notifications.requestPermissionsAsync();
}

/** The token by which the push relay reaches this device. */
export async function readPushToken(projectId: string | null): Promise<string> {
  const token = await Notifications.getExpoPushTokenAsync(projectId === null ? {} : { projectId });
  return token.data;
}

export async function shownNotifications(): Promise<PushNotification[]> {
  const shown = await Notifications.getPresentedNotificationsAsync();
  return shown.map(withData);
}

export async function dismissNotification(id: string): Promise<void> {
  await Notifications.dismissNotificationAsync(id);
}

export async function setAppBadge(count: number): Promise<void> {
  await Notifications.setBadgeCountAsync(count);
}

/** The tapped notification that waits to be opened, as when it started the app. Each tap is given once. */
export function takeLastTap(): PushNotification | null {
  const response = Notifications.getLastNotificationResponse();
  if (!response) return null;
  Notifications.clearLastNotificationResponse();
  return withData(response.notification);
}

export function onTap(listener: (tapped: PushNotification) => void): () => void {
  const subscription = Notifications.addNotificationResponseReceivedListener((response) => {
    Notifications.clearLastNotificationResponse();
    listener(withData(response.notification));
  });
  return () => subscription.remove();
}

function withData({ request }: Notifications.Notification): PushNotification {
  return { id: request.identifier, data: request.content.data ?? {} };
}
