/*
 * Builds the calls with which administrators look after a group's members, reports, banned words
 * and invitations, each made of a method, an address and at times a body. The functions that send
 * come in as the argument and nothing is kept between calls, so answers and failures pass straight
 * to the caller. Lists put their own defaults before the caller's query. Decisions may carry an
 * idempotency key, and a POST without one still leaves with a key that is made for it.
 */
import type {
  BannedWord,
  DmReport,
  DmReportStatus,
  Flag,
  FlagStatus,
  GroupInvite,
  Invitee,
  Member,
} from "@/admin/records";
import type { LeavePreview, MemberRole } from "@/groups/records";
import type { IdOrSlug, Nothing, Paging, Requests, Searching } from "./requests";
import { seg } from "./seg";

/**
 * The status is required because `adminMembers` has no default for it, as it has for the page
 * size.
 */
export type AdminMembersQuery = Searching & { status: "pending" | "all"; limit?: number };

/** Members, reports and invitations. A 409 on any decision here means that somebody else was first. */
export function adminCalls({ get, getMaybe, post, patch, tell }: Requests) {
  // A slug goes through `seg` so that a slash or a space in it can't change the path; ids are
  // numbers and need no escaping.
  return {
    // The query is spread last, so a caller's `limit: 50` wins over 30. A `limit` that is present
    // but undefined would wipe out the default too.
    adminMembers: (group: IdOrSlug, query: AdminMembersQuery) =>
      get<Member[]>(`/groups/${seg(group)}/members`, { limit: 30, bots: "include", ...query }),
    member: (group: IdOrSlug, user: number) => get<Member>(`/groups/${seg(group)}/members/${user}`),
    approve: (group: IdOrSlug, user: number) =>
      tell.post<Member>(`/groups/${seg(group)}/members/${user}/approve`),
    reject: (group: IdOrSlug, user: number) =>
      tell.post<Member>(`/groups/${seg(group)}/members/${user}/reject`, { reason: null }),
    /** Shuts the person out for `untilDays` days, or for good when it is null. */
    ban: (group: IdOrSlug, user: number, reason: string, untilDays: number | null, key?: string) =>
      tell.post<Member>(`/groups/${seg(group)}/members/${user}/ban`, { reason, untilDays }, key),
    liftSuspension: (group: IdOrSlug, user: number) =>
      tell.remove<Nothing>(`/groups/${seg(group)}/members/${user}/suspension`),
    expel: (group: IdOrSlug, user: number, reason: string, key?: string) =>
      tell.post<Member>(`/groups/${seg(group)}/members/${user}/expel`, { reason }, key),
    /** The sub-groups that the person would leave as well. */
    removalPreview: (group: IdOrSlug, user: number) =>
      get<LeavePreview>(`/groups/${seg(group)}/members/${user}/removal-preview`),
    setRole: (group: IdOrSlug, user: number, role: MemberRole) =>
      patch<Member>(`/groups/${seg(group)}/members/${user}`, { role }),

    flags: (group: IdOrSlug, query: Paging & { status: FlagStatus | "all" }) =>
      get<Flag[]>(`/groups/${seg(group)}/flags`, { limit: 20, ...query }),
    dismissFlag: (flag: number, note: string | null, key?: string) =>
      tell.post<Flag>(`/flags/${flag}/dismiss`, { note }, key),
    // A missing note or rule is sent as null and not left out, so the body has the same two fields
    // each time.
    hideFlagged: (flag: number, note: string | null, ruleId: number | null, key?: string) =>
      tell.post<Flag>(`/flags/${flag}/hide-post`, { note, ruleId }, key),
    deleteFlagged: (flag: number, note: string | null, ruleId: number | null, key?: string) =>
      tell.post<Flag>(`/flags/${flag}/delete-post`, { note, ruleId }, key),

    bannedWords: (group: IdOrSlug, query?: Paging) =>
      get<BannedWord[]>(`/groups/${seg(group)}/banned-words`, { limit: 100, ...query }),
    addBannedWord: (group: IdOrSlug, word: string, key?: string) =>
      tell.post<BannedWord>(`/groups/${seg(group)}/banned-words`, { word }, key),
    // Takes the number of the record, not the text that `addBannedWord` takes.
    removeBannedWord: (group: IdOrSlug, word: number) =>
      tell.remove<Nothing>(`/groups/${seg(group)}/banned-words/${word}`),

    dmReports: (group: IdOrSlug, query: Paging & { status: DmReportStatus | "all" }) =>
      get<DmReport[]>(`/groups/${seg(group)}/dm-reports`, { limit: 20, ...query }),
    // The type keeps a report from being set back to pending through this call.
    resolveDmReport: (
      group: IdOrSlug,
      report: number,
      status: Exclude<DmReportStatus, "pending">,
      note: string | null,
    ) => tell.patch<DmReport>(`/groups/${seg(group)}/dm-reports/${report}`, { status, note }),

    invites: (group: IdOrSlug, query?: Paging) =>
      get<GroupInvite[]>(`/groups/${seg(group)}/invites`, { limit: 30, ...query }),
    invite: (group: IdOrSlug, body: Invitee, key?: string) =>
      post<GroupInvite>(`/groups/${seg(group)}/invites`, body, key),
    inviteUrl: (invite: number) => post<{ url: string }>(`/invites/${invite}/link`),
    resendInvite: (invite: number) => tell.post<Nothing>(`/invites/${invite}/resend`),
    revokeInvite: (invite: number) => tell.remove<Nothing>(`/invites/${invite}`),
    // Expects the number of an invite link, which has an address of its own; `revokeInvite`
    // expects that of an invitation.
    revokeInviteLink: (link: number) => tell.remove<Nothing>(`/invite-links/${link}`),
    /** Succeeds when the group has a bot that the user may administer. */
    groupBot: (group: IdOrSlug) => getMaybe<Nothing>(`/groups/${seg(group)}/bot`),
  };
}
