import { reportMessage } from "@/platform/crashReports";
import { isPhysicalDevice } from "@/platform/device";
import { nativeModule } from "@/platform/nativeModule";
import {
  askPushPermission,
  dismissNotification,
  readPushPermission,
  readPushToken,
  setUpPush,
  shownNotifications,
  type PushNotification,
} from "@/platform/push";
import { FIXTURES, PUSH_PROJECT_ID } from "./config";
import { pathOnServer } from "./pathOnServer";

/** The app's own handling of notifications, in builds that have it. */
interface KavroNotify {
  /** What it can do, named for the server. */
  pushCapabilities: string[];
  dismissConversation(conversationId: string): unknown;
  clearAll(): unknown;
}

const kavroNotify = nativeModule<KavroNotify>("KavroNotify");

setUpPush([
  { id: "default", name: "Notifikationer" },
  { id: "messages", name: "Beskeder" },
]);

export function pushCapabilities(): string[] {
  return kavroNotify?.pushCapabilities ?? [];
}

/** The token by which the server reaches this device, or null when it has none or the user wants no push. */
export async function getPushToken(): Promise<string | null> {
  if (!isPhysicalDevice) return null;
  let step = "permission";
  try {
    const before = await readPushPermission();
    const { status, granted } = before.granted || !before.canAskAgain ? before : await askPushPermission();
    if (!granted) {
      pushProblem(step, `permission ${status}`, { before: before.status, canAskAgain: before.canAskAgain });
      return null;
    }
    step = "token";
    return await readPushToken(PUSH_PROJECT_ID);
  } catch (error) {
    pushProblem(step, error instanceof Error ? error.message : String(error), {}, error);
    return null;
  }
}

/** Tells the people behind the app about a phone that push can't reach. */
export function pushProblem(
  step: string,
  message: string,
  extra: Record<string, unknown> = {},
  error?: unknown,
): void {
  reportMessage(`[push] ${step}: ${message}`, {
    level: step === "permission" ? "info" : "warning",
    tags: { "push.step": step },
    fingerprint: ["push", step, "android"],
    extra: {
      ...extra,
      platform: "android",
      error: error instanceof Error ? (error.stack ?? error.message) : error,
    },
  });
}

/** The app path of what a notification is about, when that is a page of this server. */
export function tappedPath({ data }: PushNotification): string | null {
  return typeof data.url === "string" ? pathOnServer(data.url) : null;
}

export function dismissConversationNotifications(conversationId: number): void {
  if (FIXTURES) return;
  void quietly(() => kavroNotify?.dismissConversation(String(conversationId)));
  void dismissWhere((shown) => tappedPath(shown) === `/beskeder/${conversationId}`);
}

/** Private messages don't stay in the tray of a phone whose user has signed out. */
export function forgetDmNotifications(): void {
  if (FIXTURES) return;
  void quietly(() => kavroNotify?.clearAll());
  void dismissWhere((shown) => /^\/beskeder\/\d+$/.test(tappedPath(shown) ?? ""));
}

export function dismissReadNotifications(notificationIds: readonly (number | string)[]): void {
  if (FIXTURES || notificationIds.length === 0) return;
  const read = new Set(notificationIds.map(Number));
  void dismissWhere(({ data }) => read.has(Number(data.notification_id)));
}

async function dismissWhere(matches: (shown: PushNotification) => boolean): Promise<void> {
  await quietly(async () => {
    const found = (await shownNotifications()).filter(matches);
    await Promise.all(found.map(({ id }) => quietly(() => dismissNotification(id))));
  });
}

/** A notification that stays in the tray is never worth an error. */
async function quietly(work: () => unknown): Promise<void> {
  try {
    await work();
  } catch {
    // Nothing to do about it.
  }
}
