import type {
  GroupNotificationOverride,
  GroupOverrideDraft,
  NotificationPreferences,
} from "@/notifications/records";

/** What a group follows where its own settings say nothing. */
interface AccountGroupDefaults {
  posts: boolean;
  comments: boolean;
  events: boolean;
  digest: boolean;
}

interface EffectiveGroupNotifications extends AccountGroupDefaults {
  aboutMe: boolean;
}

/** One word for a group's notifications: only what concerns the user, none, or a choice of the user's own. */
export type NotificationPreset = "mig" | "lydloes" | "tilpasset";

type SwitchField =
  "postsOverride" | "commentsOverride" | "eventsOverride" | "digestOverride" | "aboutMeOverride";

/** The switches for when to notify, in their order, with what each is called. */
export const SWITCHES = [
  { field: "postsOverride", key: "posts" },
  { field: "commentsOverride", key: "comments" },
  { field: "eventsOverride", key: "events" },
  { field: "aboutMeOverride", key: "aboutMe" },
] as const;

export const INHERIT: GroupOverrideDraft = {
  muted: false,
  postsOverride: null,
  commentsOverride: null,
  eventsOverride: null,
  digestOverride: null,
  aboutMeOverride: null,
  pushOverride: null,
  emailOverride: null,
};

export function accountDefaults(account: NotificationPreferences | undefined): AccountGroupDefaults {
  if (!account) return { posts: false, comments: false, events: false, digest: true };
  const posts = account.pushPosts || account.emailPosts;
  return { posts, comments: posts, events: false, digest: account.dailyDigest };
}

/** The part of a group's settings that can be changed. */
export function draftFrom(override: GroupNotificationOverride | undefined): GroupOverrideDraft {
  if (!override) return INHERIT;
  const { muted, postsOverride, commentsOverride, eventsOverride, digestOverride } = override;
  const { aboutMeOverride, pushOverride, emailOverride } = override;
  const when = { postsOverride, commentsOverride, eventsOverride, digestOverride, aboutMeOverride };
  return { muted, ...when, pushOverride, emailOverride };
}

/** A muted group is one with every switch off. */
function unmuted(draft: GroupOverrideDraft): GroupOverrideDraft {
  if (!draft.muted) return draft;
  const off = { postsOverride: false, commentsOverride: false, eventsOverride: false };
  return { ...draft, ...off, muted: false, digestOverride: false, aboutMeOverride: false };
}

/** How a group's settings turn out with those of the account. */
export function resolve(
  draft: GroupOverrideDraft,
  defaults: AccountGroupDefaults,
): EffectiveGroupNotifications {
  const own = unmuted(draft);
  return {
    posts: own.postsOverride ?? defaults.posts,
    comments: own.commentsOverride ?? defaults.comments,
    events: own.eventsOverride ?? defaults.events,
    digest: own.digestOverride ?? defaults.digest,
    aboutMe: own.aboutMeOverride !== false,
  };
}

export function summaryOf(draft: GroupOverrideDraft, defaults: AccountGroupDefaults): NotificationPreset {
  const { posts, comments, events, aboutMe } = resolve(draft, defaults);
  if (posts || comments || events) return "tilpasset";
  return aboutMe ? "mig" : "lydloes";
}

export function withSwitch(draft: GroupOverrideDraft, field: SwitchField, on: boolean): GroupOverrideDraft {
  // What concerns the user is on unless a group says otherwise.
  return { ...unmuted(draft), [field]: field === "aboutMeOverride" && on ? null : on };
}

/** Such settings needn't be kept. */
export function saysNothing({ muted, ...overrides }: GroupOverrideDraft): boolean {
  return !muted && Object.values(overrides).every((value) => value === null);
}
