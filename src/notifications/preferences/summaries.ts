/*
 * Picks the short texts of the settings rows from messages that are already in the user's
 * language. The account's switches and hours are read as they are passed in, while a group's text
 * comes from its own settings weighed against the account's defaults. Nothing is fetched or kept
 * here.
 */
import type { GroupNotificationOverride, NotificationPreferences } from "../records";
import { fieldOf, type NotificationCategory } from "./categories";
import { accountDefaults, draftFrom, summaryOf } from "./groupOverride";
import type { notificationSettingsMessages } from "./notificationSettingsMessages";

// What the rows of the settings say of what is behind them, in a word or two.

type Texts = (typeof notificationSettingsMessages)["da"];

const twoDigits = (hour: number) => String(hour).padStart(2, "0");

export function hourLabel(hour: number, t: Texts): string {
  return t.hour(twoDigits(hour));
}

export function categorySummary(
  account: NotificationPreferences,
  category: NotificationCategory,
  t: Texts,
): string {
  // Both channels are looked up first, so that four cases remain: both, push alone, email alone,
  // or off.
  const push = account[fieldOf(category, "push")];
  const email = account[fieldOf(category, "email")];
  if (push && email) return t.pushAndEmail;
  if (push) return t.push;
  return email ? t.email : t.off;
}

export function quietSummary({ quietHoursStart, quietHoursEnd }: NotificationPreferences, t: Texts): string {
  // Compared with null, since hour 0 is midnight and a real bound. One missing end means off.
  if (quietHoursStart === null || quietHoursEnd === null) return t.off;
  // From 22 to 7 reads "22–07".
  return `${twoDigits(quietHoursStart)}–${twoDigits(quietHoursEnd)}`;
}

export function digestSummary({ dailyDigest, digestHour }: NotificationPreferences, t: Texts): string {
  return dailyDigest ? hourLabel(digestHour, t) : t.off;
}

/** What the user hears from a group. */
export function presetLabel(
  override: GroupNotificationOverride | undefined,
  account: NotificationPreferences | undefined,
  t: Texts,
): string {
  return t.preset(summaryOf(draftFrom(override), accountDefaults(account)));
}
