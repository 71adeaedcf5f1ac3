/*
 * Lists the members on a group's desk and carries out what the viewer decides about them. A
 * decision changes the row itself, and the desk's count of added members is adjusted by comparing
 * the row's status before and after. Permissions aren't kept on the row but worked out for each
 * answer, so they always fit its current state. Routes return null where they leave a request to
 * others, and missing() where the desk has no such member.
 */
import type { Member, MemberPermissions } from "@/admin/records";
import { list, missing, ok } from "../answers";
import type { AreaHandler, DemoRequest, DemoWorld } from "../area";
import { NO_MEMBER_ACTIONS } from "../members";
import { route } from "../route";
import { DAY_MINUTES, minutesBefore, now } from "../times";
import { lower, textOf, textOrNull } from "../values";
import { byStatus, type Desks, LAST_PAGE } from "./Desks";

/** Everybody who is in a group, wants to be or was thrown out, and what is decided about them. */
export function memberRoutes(world: DemoWorld, desks: Desks): AreaHandler[] {
  return [
    desks.route("GET", "/members", ({ members }, { query }) => {
      const { status } = query;
      // The ordinary member list isn't answered here, just the lists by another status and "all".
      if (!status || status === "active") return null;
      const search = lower(textOf(query.q));
      const found = byStatus(members, status).filter(({ user }) => lower(user.name).includes(search));
      return list(found.map(withPermissions), LAST_PAGE);
    }),
    route("any", "/groups/{group}/members/{userId}", ({ group, userId }, { method, body }) => {
      const desk = desks.of(group);
      if (!desk) return null;
      const row = desk.members.find(({ user }) => user.id === userId);
      if (!row) return missing();
      if (method === "PATCH") {
        // An unknown role, or none, leaves the present one.
        row.role = (["admin", "moderator", "member"] as const).find((role) => role === body.role) ?? row.role;
      }
      return ok(withPermissions(row));
    }),
    route("any", "/groups/{group}/members/{userId}/{action}", ({ group, userId, action }, request) => {
      const desk = desks.of(group);
      if (!desk || !["approve", "reject", "ban", "expel", "suspension"].includes(action)) return null;
      const row = desk.members.find(({ user }) => user.id === userId);
      if (!row) return missing();
      // Read before decide() changes the row, since the difference is needed afterwards.
      const wasMember = row.status === "active";
      decide(world, row, action, request);
      // Approving somebody who waits adds 1, expelling or banning an active member takes 1 away. A
      // suspended member stays active, so the count doesn't move.
      desk.addedMembers += Number(row.status === "active") - Number(wasMember);
      return ok(action === "suspension" && request.method === "DELETE" ? null : withPermissions(row));
    }),

    desks.route("PATCH", "/membership", ({ members }, { body }) => {
      const own = members.find(({ user }) => user.id === 1);
      // Anything but true or false is turned away, so a missing value can't change the setting.
      if (!own || typeof body.notifyOnFlags !== "boolean") return null;
      own.notifyOnFlags = body.notifyOnFlags;
      return ok(withPermissions(own));
    }),
  ];
}

/**
 * Changes the row in place. The two kinds of ban are told apart by untilDays, so the branch that
 * tests it must come before the plain one.
 */
function decide(world: DemoWorld, row: Member, action: string, request: Required<DemoRequest>): void {
  const { method, body } = request;
  const reason = textOrNull(body.reason);
  if (action === "suspension" && method === "DELETE") {
    row.suspendedUntil = null;
    row.suspensionReason = null;
  } else if (action === "approve") {
    row.status = "active";
    row.joinedAt = now(world);
  } else if (action === "reject" || action === "expel") {
    row.status = "expelled";
    row.banReason = reason;
  } else if (action === "ban" && body.untilDays) {
    // Negative minutes before now lie in the future: 14 days from 12 October is 26 October at the
    // same time. The status is left alone, so a suspended person is still a member.
    row.suspendedUntil = minutesBefore(world, -Number(body.untilDays) * DAY_MINUTES);
    row.suspensionReason = reason;
  } else if (action === "ban") {
    // Reached when untilDays is null, 0 or absent: a ban without an end.
    row.status = "banned";
    row.banReason = reason;
    row.bannedUntil = null;
  }
}

function withPermissions(row: Member): Member {
  // A copy, so that the permissions don't end up on the desk's own row.
  return { ...row, can: memberPermissions(row) };
}

/** What the viewer may do about a member of a group that they run. */
function memberPermissions({ user, role, status, suspendedUntil }: Member): MemberPermissions {
  // Comes first, so that neither the viewer nor a bot can be acted on, whatever their status.
  if (user.id === 1 || user.isBot) return NO_MEMBER_ACTIONS;
  if (status === "pending") {
    return { ...NO_MEMBER_ACTIONS, approve: true, reject: true, ban: true, readApplicationAnswers: true };
  }
  if (status !== "active") return NO_MEMBER_ACTIONS;
  const suspended = suspendedUntil !== null;
  // Somebody suspended keeps their role until that is lifted, and moderators and admins can't be
  // suspended before they are made ordinary members.
  return {
    ...NO_MEMBER_ACTIONS,
    ban: true,
    expel: true,
    suspend: role === "member",
    liftSuspension: suspended,
    changeRole: !suspended,
  };
}
