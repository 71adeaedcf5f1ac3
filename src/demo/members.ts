import type { Member, MemberPermissions } from "@/admin/records";
import type { MemberRole } from "@/groups/records";
import type { Person } from "@/session/records";
import { dataOf } from "./answers";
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

/** The server sends these too, but no screen reads them. */
const UNUSED = { viaEvent: null, isFavourite: false };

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
    ...UNUSED,
    ...fields,
  };
}

/** The viewer, when they are a member, and their neighbours: no more of them than the group has members. */
export function firstMembers(world: DemoWorld, group: DemoGroup): Member[] {
  const { viewerMembership } = group;
  const viewer =
    viewerMembership?.status === "active"
      ? [memberRow(world, group.id, demoPerson(world, 1), viewerMembership.role)]
      : [];
  const role = group.id === GARDEN.id ? "moderator" : "admin";
  return [
    ...viewer,
    memberRow(world, group.id, demoPerson(world, 2), role),
    ...([3, 4, 5, 6] as const).map((id) => memberRow(world, group.id, demoPerson(world, id), "member")),
  ].slice(0, group.memberCount);
}

/** The members as everybody sees them. In a group that the viewer runs, they follow from what was decided there. */
export function activeMembers(world: DemoWorld, group: DemoGroup): Member[] {
  if (!group.can.administer) return firstMembers(world, group);
  const path = `/groups/${group.id}/members`;
  const held = dataOf<Member[]>(world.handle({ method: "GET", path, query: { status: "all" } })) ?? [];
  return held
    .filter(({ status, user }) => status === "active" && !user.isBot)
    .sort((a, b) => (a.joinedAt ?? "").localeCompare(b.joinedAt ?? ""))
    .map(({ user, role, suspendedUntil }) => memberRow(world, group.id, user, role, { suspendedUntil }));
}
