/*
 * Builds the calls around one group: its record and rules, members, the user's own membership,
 * chat, invite link, attachments, subgroups and emojis. Several calls share a path and differ only
 * in the request function, as joining, leaving and changing a membership do. A group's id or slug
 * passes through `seg` wherever it is part of a path. Calls made with `getMaybe` have null in
 * their type, and callers must handle it.
 */
import type { GroupInviteLink, GroupRule, Member, MembershipChange } from "@/admin/records";
import type {
  CustomEmoji,
  GalleryEntry,
  Group,
  GroupChange,
  GroupChatInfo,
  GroupMemberRow,
  GroupSummary,
  LeavePreview,
  MemberRole,
  ShortcodeCheck,
  WelcomeInfo,
} from "@/groups/records";
import type { IdOrSlug, Nothing, Requests, Searching } from "./requests";
import { seg } from "./seg";

/**
 * `sort` and `includeInherited` have one possible value each; to do without them, leave the field
 * out, since there is no "false" to pass.
 */
export type ActiveMembersQuery = {
  limit?: number;
  sort?: "avatarFirst";
  role?: MemberRole;
  includeInherited?: "true";
};

export function groupCalls({ get, getMaybe, post, put, patch, tell }: Requests) {
  return {
    group: (group: IdOrSlug) => get<Group>(`/groups/${seg(group)}`),
    updateGroup: (group: IdOrSlug, body: GroupChange) => patch<Group>(`/groups/${seg(group)}`, body),
    groupRules: (group: IdOrSlug) => get<GroupRule[]>(`/groups/${seg(group)}/rules`, { limit: 50 }),
    // The query is spread last and so wins over the default: `{ limit: 20 }` gives 20 in place of
    // 8. A `limit` that is present but undefined replaces the 8 too. The type has no `status`,
    // which keeps the list to active members.
    activeMembers: (group: IdOrSlug, query?: ActiveMembersQuery) =>
      get<GroupMemberRow[]>(`/groups/${seg(group)}/members`, { status: "active", limit: 8, ...query }),
    // Inherited members are asked for by default here, while `activeMembers` includes them only on
    // request.
    members: (group: IdOrSlug, query?: Searching) =>
      get<GroupMemberRow[]>(`/groups/${seg(group)}/members`, { includeInherited: "true", ...query }),
    /** The group's bot, as a list of one or none. */
    groupBotMember: (group: IdOrSlug) =>
      get<GroupMemberRow[]>(`/groups/${seg(group)}/members`, { bots: "only", limit: 1 }),

    /** `applicationAnswers` go by the text of each question. */
    joinGroup: (group: IdOrSlug, applicationAnswers?: Record<string, string>) =>
      tell.put<Nothing>(`/groups/${seg(group)}/membership`, applicationAnswers ? { applicationAnswers } : {}),
    leavePreview: (group: IdOrSlug) =>
      getMaybe<LeavePreview | null>(`/groups/${seg(group)}/membership/leave-preview`),
    // The membership has no id in the path: the same address serves to join, leave and change it.
    leaveGroup: (group: IdOrSlug) => tell.remove<Nothing>(`/groups/${seg(group)}/membership`),
    updateMembership: (group: IdOrSlug, body: MembershipChange) =>
      tell.patch<Member>(`/groups/${seg(group)}/membership`, body),

    // Null stands for no chat to show; `createGroupChat` then puts to the same path, without a
    // body.
    groupChat: (group: IdOrSlug) => getMaybe<GroupChatInfo | null>(`/groups/${seg(group)}/chat`),
    createGroupChat: (group: IdOrSlug) => put<GroupChatInfo>(`/groups/${seg(group)}/chat`),
    // May give null as well, in which case `createInviteLink` posts to the same path.
    inviteLink: (group: IdOrSlug) => getMaybe<GroupInviteLink | null>(`/groups/${seg(group)}/invite-link`),
    createInviteLink: (group: IdOrSlug) => post<GroupInviteLink>(`/groups/${seg(group)}/invite-link`),
    // Goes by the number of the link, not by the group, so the link must be known first.
    inviteLinkUrl: (link: number) => post<{ url: string }>(`/invite-links/${link}/link`),

    welcome: () => get<WelcomeInfo>("/me/welcome"),
    welcomeSeen: () => tell.post<Nothing>("/me/welcome/seen"),
    /** One of the user's groups, or none. */
    anyOfMyGroups: () => get<GroupSummary[]>("/groups", { member: "me", limit: 1 }),
    attachments: (group: IdOrSlug, cursor?: string | null) =>
      get<GalleryEntry[]>(`/groups/${seg(group)}/attachments`, { cursor }),
    /** `parent` is the slug of the group above. */
    subGroups: (parent: string, query?: Searching) =>
      get<GroupSummary[]>("/groups", { parent, sort: "newest", limit: 24, ...query }),

    // Takes no cursor, so a caller gets one page of at most 100.
    groupEmojis: (group: IdOrSlug) => get<CustomEmoji[]>(`/groups/${seg(group)}/emojis`, { limit: 100 }),
    /** Whether an emoji of the group may still have this name. */
    shortcode: (group: IdOrSlug, shortcode: string) =>
      get<ShortcodeCheck>(`/groups/${seg(group)}/emojis/${seg(shortcode)}`),
    // The picture is named by the id of its upload, so the upload has to be finished before this
    // call.
    createEmoji: (group: IdOrSlug, body: { uploadId: number; shortcode: string }) =>
      tell.post<Nothing>(`/groups/${seg(group)}/emojis`, body),
    deleteEmoji: (group: IdOrSlug, shortcode: string) =>
      tell.remove<Nothing>(`/groups/${seg(group)}/emojis/${seg(shortcode)}`),

    // Without `q` the first six members are asked for, with no name to narrow them.
    membersToMention: (group: IdOrSlug, q?: string) =>
      get<GroupMemberRow[]>(`/groups/${seg(group)}/members`, { q, limit: 6 }),
  };
}
