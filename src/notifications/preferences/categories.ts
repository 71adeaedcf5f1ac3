import type { NotificationChannel, NotificationTopic } from "../records";

/** What the user is told about, in the order of the settings. The ids stand in the routes. */
export const CATEGORIES = [
  { id: "aktivitet", key: "Activity" },
  { id: "reaktioner", key: "Reactions" },
  { id: "omtaler", key: "Mentions" },
  { id: "beskeder", key: "Messages" },
  { id: "opslag", key: "Posts" },
  { id: "grupper", key: "Groups" },
  { id: "begivenheder", key: "Events" },
  { id: "moderering", key: "Moderation" },
  { id: "invitationer", key: "Invites" },
] as const satisfies readonly { id: string; key: NotificationTopic }[];

export type NotificationCategory = (typeof CATEGORIES)[number];
export type CategoryId = NotificationCategory["id"];

/** The switch of the account's preferences for a category and a way to be told. */
export function fieldOf({ key }: NotificationCategory, channel: NotificationChannel) {
  return `${channel}${key}` as const;
}
