import type {
  BannedWord,
  DmReport,
  DmReportStatus,
  Flag,
  FlagStatus,
  GroupInvite,
  Member,
} from "@/admin/records";
import type { LeavePreview, MemberRole } from "@/groups/records";
import type { GroupRef, Nothing, Paging, Requests, Searching } from "./requests";
import { seg } from "./seg";

export type AdminMembersQuery = Searching & { status: "pending" | "all"; limit?: number };

/** Members, reports and invitations. A 409 on any decision here means that somebody else was first. */
export function adminCalls({ get, post, patch, remove }: Requests) {
  return {
    adminMembers: (group: GroupRef, query: AdminMembersQuery) =>
      get<Member[]>(`/groups/${seg(group)}/members`, { limit: 30, bots: "include", ...query }),
    member: (group: GroupRef, user: number) => get<Member>(`/groups/${seg(group)}/members/${user}`),
    approve: (group: GroupRef, user: number) => post<Member>(`/groups/${seg(group)}/members/${user}/approve`),
    reject: (group: GroupRef, user: number) =>
      post<Member>(`/groups/${seg(group)}/members/${user}/reject`, { reason: null }),
    /** Shuts the person out for `untilDays` days, or for good when it is null. */
    ban: (group: GroupRef, user: number, reason: string, untilDays: number | null) =>
      post<Member>(`/groups/${seg(group)}/members/${user}/ban`, { reason, untilDays }),
    liftSuspension: (group: GroupRef, user: number) =>
      remove<Nothing>(`/groups/${seg(group)}/members/${user}/suspension`),
    expel: (group: GroupRef, user: number, reason: string) =>
      post<Member>(`/groups/${seg(group)}/members/${user}/expel`, { reason }),
    /** The sub-groups that the person would leave as well. */
    removalPreview: (group: GroupRef, user: number) =>
      get<LeavePreview>(`/groups/${seg(group)}/members/${user}/removal-preview`),
    setRole: (group: GroupRef, user: number, role: MemberRole) =>
      patch<Member>(`/groups/${seg(group)}/members/${user}`, { role }),

    flags: (group: GroupRef, query: Paging & { status: FlagStatus | "all" }) =>
      get<Flag[]>(`/groups/${seg(group)}/flags`, { limit: 20, ...query }),
    dismissFlag: (flag: number, note: string | null) => post<Flag>(`/flags/${flag}/dismiss`, { note }),
    hideFlagged: (flag: number, note: string | null, ruleId: number | null) =>
      post<Flag>(`/flags/${flag}/hide-post`, { note, ruleId }),
    deleteFlagged: (flag: number, note: string | null, ruleId: number | null) =>
      post<Flag>(`/flags/${flag}/delete-post`, { note, ruleId }),

    bannedWords: (group: GroupRef, query?: Paging) =>
      get<BannedWord[]>(`/groups/${seg(group)}/banned-words`, { limit: 100, ...query }),
    addBannedWord: (group: GroupRef, word: string) =>
      post<BannedWord>(`/groups/${seg(group)}/banned-words`, { word }),
    removeBannedWord: (group: GroupRef, word: number) =>
      remove<Nothing>(`/groups/${seg(group)}/banned-words/${word}`),

    dmReports: (group: GroupRef, query: Paging & { status: DmReportStatus | "all" }) =>
      get<DmReport[]>(`/groups/${seg(group)}/dm-reports`, { limit: 20, ...query }),
    resolveDmReport: (
      group: GroupRef,
      report: number,
      status: Exclude<DmReportStatus, "pending">,
      note: string | null,
    ) => patch<DmReport>(`/groups/${seg(group)}/dm-reports/${report}`, { status, note }),

    invites: (group: GroupRef, query?: Paging) =>
      get<GroupInvite[]>(`/groups/${seg(group)}/invites`, { limit: 30, ...query }),
    invite: (group: GroupRef, body: { userId: number } | { email: string }) =>
      post<GroupInvite>(`/groups/${seg(group)}/invites`, body),
    inviteUrl: (invite: number) => post<{ url: string }>(`/invites/${invite}/link`),
    resendInvite: (invite: number) => post<Nothing>(`/invites/${invite}/resend`),
    revokeInvite: (invite: number) => remove<Nothing>(`/invites/${invite}`),
    revokeInviteLink: (link: number) => remove<Nothing>(`/invite-links/${link}`),
    /** Succeeds when the group has a bot that the user may administer. */
    groupBot: (group: GroupRef) => get<Nothing>(`/groups/${seg(group)}/bot`),
  };
}
