import type { Member, MemberPermissions } from "@/admin/records";
import type { GroupReference, MemberRole } from "@/groups/records";
import type { Person } from "@/session/records";
import type { DemoGroup, DemoWorld } from "./area";
import { GARDEN } from "./groups";
import { demoPerson } from "./people";
import { DAY_MINUTES, minutesBefore } from "./times";

export const NO_MEMBER_ACTIONS: MemberPermissions = {
  approve: false,
  reject: false,
  ban: false,
  suspend: false,
  liftSuspension: false,
  expel: false,
  changeRole: false,
  readApplicationAnswers: false,
};

export function memberRow(
  world: DemoWorld,
  groupId: number,
  user: Person,
  role: MemberRole,
  fields: Partial<Member> = {},
): Member {
  const joinedAt = minutesBefore(world, 90 * DAY_MINUTES);
  return {
    id: user.id * 100 + groupId,
    groupId,
    user,
    role,
    status: "active",
    isInherited: false,
    inheritedFrom: null,
    joinedAt,
    createdAt: joinedAt,
    applicationAnswers: null,
    banReason: null,
    bannedUntil: null,
    suspendedUntil: null,
    suspensionReason: null,
    notifyOnFlags: false,
    can: NO_MEMBER_ACTIONS,
    ...fields,
  };
}

/** The viewer, when they are a member, and their neighbours: no more of them than the group has members. */
export function activeMembers(world: DemoWorld, group: DemoGroup, others: Person[] = []): Member[] {
  const { viewerMembership } = group;
  const viewer =
    viewerMembership?.status === "active"
      ? [memberRow(world, group.id, demoPerson(world, 1), viewerMembership.role)]
      : [];
  const members = ([3, 4, 5, 6] as const).map((id) => demoPerson(world, id));
  return [
    ...viewer,
    memberRow(world, group.id, demoPerson(world, 2), group.id === GARDEN.id ? "moderator" : "admin"),
    ...[...members, ...others].map((user) => memberRow(world, group.id, user, "member")),
  ].slice(0, group.memberCount);
}

/** A row for somebody whose role in a group above counts here too. */
export function inheritedMember(
  world: DemoWorld,
  groupId: number,
  user: Person,
  { id, slug, name }: GroupReference,
): Member {
  return memberRow(world, groupId, user, "admin", {
    id: null,
    isInherited: true,
    inheritedFrom: { id, slug, name },
  });
}
