/*
 * Builds notification settings for the demo from literals: one record for a whole account, and one
 * for a single group that starts out with nothing overridden. Both functions make a new object on
 * each call, so changing one result doesn't reach into another.
 */
import type { GroupNotificationOverride, NotificationPreferences } from "@/notifications/records";
import type { GroupReference } from "@/groups/records";

/**
 * Most channels are on; email is off for reactions, posts and invites. Both ends of the quiet
 * hours are null together.
 */
export function samplePreferences(): NotificationPreferences {
  return {
    pushActivity: true,
    pushReactions: true,
    pushMentions: true,
    pushGroups: true,
    pushEvents: true,
    pushModeration: true,
    pushMessages: true,
    pushPosts: true,
    pushInvites: true,
    emailActivity: true,
    emailReactions: false,
    emailMentions: true,
    emailGroups: true,
    emailEvents: true,
    emailModeration: true,
    emailMessages: true,
    emailPosts: false,
    emailInvites: false,
    dailyDigest: true,
    digestHour: 7,
    quietHoursStart: null,
    quietHoursEnd: null,
    timezone: "Europe/Copenhagen",
    groupOverrides: [],
    can: { update: true },
  };
}

/** A group's own notification settings before anything in them is changed. */
export function groupOverride(group: GroupReference): GroupNotificationOverride {
  // `group` is the caller's own object, not a copy.
  return {
    groupId: group.id,
    group,
    muted: false,
    pushOverride: null,
    emailOverride: null,
    postsOverride: null,
    commentsOverride: null,
    eventsOverride: null,
    digestOverride: null,
    aboutMeOverride: null,
    can: { update: true, remove: true },
  };
}
