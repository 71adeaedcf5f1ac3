import type { Instant } from "@/session/records";
import type { Member } from "../records";
import type { memberPageMessages } from "./memberPageMessages";

/** The parts of the member list, in their order: who belongs, who may come to, who had to go. */
export const MEMBER_SECTIONS = ["active", "waiting", "removed"] as const;
export type MemberSection = (typeof MEMBER_SECTIONS)[number];

export function memberSection({ status }: Pick<Member, "status">): MemberSection {
  if (status === "invited" || status === "pending") return "waiting";
  return status === "banned" || status === "expelled" ? "removed" : "active";
}

/** What a member is to the group, in a word or two. A ban with an end is called a suspension, too. */
export function memberLabel(
  { user, status, role, bannedUntil, suspendedUntil }: Member,
  texts: (typeof memberPageMessages)["da"],
): string {
  if (user.isBot) return texts.bot;
  if (status === "invited") return texts.statusInvited;
  if (status === "pending") return texts.statusPending;
  if (status === "expelled") return texts.statusExpelled;
  if (status === "banned") return bannedUntil ? texts.statusSuspended : texts.statusBanned;
  return suspendedUntil ? texts.statusSuspended : texts.role(role);
}

/** Until when somebody is kept out or silent, and why. */
export function sanctionOf(member: Member): { until: Instant | null; reason: string | null } {
  return {
    until: member.suspendedUntil || member.bannedUntil,
    reason: member.suspensionReason || member.banReason,
  };
}

/** The same on one line; empty when there is nothing to tell. `untilText` puts the end into words. */
export function memberHint(member: Member, untilText: (end: Instant) => string): string {
  const { until, reason } = sanctionOf(member);
  return [until && untilText(until), reason].filter(Boolean).join(" · ");
}
