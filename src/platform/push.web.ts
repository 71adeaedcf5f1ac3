import type { PushChannel, PushNotification, PushPermission } from "./push";

/** A browser gets no push and is never asked for it. Tests may put notifications here, or tap them. */
export const tray: PushNotification[] = [];

/** The tap that came before anybody listened. */
let waitingTap: PushNotification | null = null;
const tapListeners = new Set<(tapped: PushNotification) => void>();

/** The event `kavro:push`, with a notification's data as its detail, stands for a tap on it. */
globalThis.addEventListener?.("kavro:push", (event) => {
  if (!(event instanceof CustomEvent)) return;
  const tapped: PushNotification = { id: "", data: event.detail };
  if (tapListeners.size === 0) waitingTap = tapped;
  for (const listener of tapListeners) listener(tapped);
});

const PERMISSION: PushPermission = { status: "denied", granted: false, canAskAgain: false };

export function setUpPush(_channels: readonly PushChannel[]): void {}

export async function readPushPermission(): Promise<PushPermission> {
  return PERMISSION;
}

export async function askPushPermission(): Promise<PushPermission> {
  return PERMISSION;
}

export async function readPushToken(_projectId: string | null): Promise<string> {
  throw new Error("A browser has no push token");
}

export async function shownNotifications(): Promise<PushNotification[]> {
  return Array.from(tray);
}

export async function dismissNotification(id: string): Promise<void> {
  const at = tray.findIndex((notification) => notification.id === id);
  if (at >= 0) tray.splice(at, 1);
}

export async function setAppBadge(_count: number): Promise<void> {}

export function takeLastTap(): PushNotification | null {
  const tapped = waitingTap;
  waitingTap = null;
  return tapped;
}

export function onTap(listener: (tapped: PushNotification) => void): () => void {
  tapListeners.add(listener);
  return () => tapListeners.delete(listener);
}
