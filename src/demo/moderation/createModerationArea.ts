import type {
  Flag,
  FlagStatus,
  GroupInvite,
  GroupInviteLink,
  GroupRule,
  Member,
  MemberPermissions,
} from "@/admin/records";
import { created, dataOf, done, list, missing, ok, refused } from "../answers";
import type { AreaHandler, DemoAnswer, DemoGroup, DemoRequest, DemoWorld } from "../area";
import { GARDEN } from "../groups";
import { NO_MEMBER_ACTIONS } from "../members";
import { demoPerson, isPersonId } from "../people";
import { firstOf, type Method, route } from "../route";
import { NO_SELLING } from "../rules";
import { DAY_MINUTES, minutesBefore, now } from "../times";
import { lower, textOf, textOrNull } from "../values";
import { outsiders, sampleFlags, sampleInvites, sampleMembers, sampleReports, sampleWords } from "./samples";

const LAST_PAGE = { nextCursor: null, hasMore: false };

const VERDICTS: Record<string, FlagStatus> = {
  dismiss: "dismissed",
  "hide-post": "post_hidden",
  "delete-post": "post_deleted",
};

/**
 * The members and the moderation of the garden group, the one that the viewer administers. `askLater` asks the
 * areas after this one, which hold the rest of the group.
 */
export function createModerationArea(world: DemoWorld, askLater: AreaHandler): AreaHandler {
  const people = outsiders(world);
  const viewer = demoPerson(world, 1);
  const members = sampleMembers(world, people);
  const flags = sampleFlags(world);
  const reports = sampleReports(world, people);
  let invites = sampleInvites(world, people);
  let nextInviteId = 402;
  let inviteLink: GroupInviteLink | null = null;
  let words = sampleWords(world);
  let nextWordId = 803;
  let moderationMode: unknown = "flag_mode";

  function readGarden(path: string): DemoAnswer | null {
    const answer = askLater({ method: "GET", path });
    const garden = dataOf<DemoGroup>(answer);
    if (!garden) return answer;
    const pendingCounts = garden.pendingCounts && {
      requests: byStatus(members, "pending").length,
      flags: byStatus(flags, "pending").length,
      spamReports: byStatus(reports, "pending").length,
    };
    return ok({ ...garden, moderationMode, pendingCounts });
  }

  function actOnMember(row: Member, action: string, { method, body }: Required<DemoRequest>): void {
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
      row.suspendedUntil = minutesBefore(world, -Number(body.untilDays) * DAY_MINUTES);
      row.suspensionReason = reason;
    } else if (action === "ban") {
      row.status = "banned";
      row.banReason = reason;
      row.bannedUntil = null;
    }
  }

  return firstOf([
    gardenRoute("GET", "", ({ path }) => readGarden(path)),
    gardenRoute("PATCH", "", ({ path, body }) => {
      if (Object.keys(body).join() !== "moderationMode") return null;
      moderationMode = body.moderationMode;
      return readGarden(path);
    }),

    gardenRoute("GET", "/members", ({ query }) => {
      const { status } = query;
      if (!status || status === "active") return null;
      const found = members.filter(
        (row) =>
          (status === "all" || row.status === status) &&
          lower(row.user.name).includes(lower(textOf(query.q))),
      );
      return list(found.map(withPermissions), LAST_PAGE);
    }),
    route("any", "/groups/{group}/members/{userId}", ({ group, userId }, { method, body }) => {
      if (!isGarden(group)) return null;
      const row = members.find(({ user }) => user.id === userId);
      if (!row) return missing();
      if (method === "PATCH") {
        row.role = (["admin", "moderator", "member"] as const).find((role) => role === body.role) ?? row.role;
      }
      return ok(withPermissions(row));
    }),
    route("any", "/groups/{group}/members/{userId}/{action}", ({ group, userId, action }, request) => {
      if (!isGarden(group) || !["approve", "reject", "ban", "expel", "suspension"].includes(action))
        return null;
      const row = members.find(({ user }) => user.id === userId);
      if (!row) return missing();
      actOnMember(row, action, request);
      return ok(action === "suspension" && request.method === "DELETE" ? null : withPermissions(row));
    }),

    gardenRoute("PATCH", "/membership", ({ body }) => {
      const own = members.find(({ user }) => user.id === viewer.id);
      if (!own || typeof body.notifyOnFlags !== "boolean") return null;
      own.notifyOnFlags = body.notifyOnFlags;
      return ok(withPermissions(own));
    }),

    gardenRoute("GET", "/flags", ({ query }) => list(byStatus(flags, query.status), LAST_PAGE)),
    route("POST", "/flags/{id}/{verdict}", ({ id, verdict }, { body }) => {
      const status = VERDICTS[verdict];
      if (!status) return null;
      const flag = flags.find((entry) => entry.id === id);
      if (!flag) return missing();
      if (flag.status !== "pending") return refused(409, "conflict", "Anmeldelsen er allerede behandlet.");
      flag.status = status;
      flag.reviewNote = textOrNull(body.note);
      flag.reviewedBy = viewer;
      flag.reviewedAt = now(world);
      flag.rule = body.ruleId ? citedRule(world, Number(body.ruleId)) : null;
      flag.can = { dismiss: false, hidePost: false, deletePost: false };
      return ok(flag);
    }),

    gardenRoute("any", "/banned-words", ({ method, body }) => {
      if (method === "GET") return list(words, LAST_PAGE);
      const word = textOf(body.word).trim();
      if (words.some((entry) => entry.word === word)) {
        return refused(409, "conflict", "Ordet står allerede på listen.");
      }
      const added = { id: nextWordId, word, createdAt: now(world), can: { delete: true } };
      nextWordId += 1;
      words = [...words, added].sort((a, b) => a.word.localeCompare(b.word, "da"));
      return created(added);
    }),
    route("DELETE", "/groups/{group}/banned-words/{id}", ({ group, id }) => {
      if (!isGarden(group)) return null;
      words = words.filter((word) => word.id !== id);
      return done();
    }),

    gardenRoute("GET", "/dm-reports", ({ query }) => list(byStatus(reports, query.status), LAST_PAGE)),
    route("PATCH", "/groups/{group}/dm-reports/{id}", ({ group, id }, { body }) => {
      if (!isGarden(group)) return null;
      const report = reports.find((entry) => entry.id === id);
      if (!report) return missing();
      report.status = body.status === "dismissed" ? "dismissed" : "handled";
      report.note = textOrNull(body.note);
      report.handledBy = viewer;
      report.handledAt = now(world);
      report.can = { resolve: false };
      return ok(report);
    }),

    gardenRoute("any", "/invites", ({ method, body }) => {
      if (method === "GET") return list(invites, LAST_PAGE);
      const userId = Number(body.userId);
      const user =
        userId === people.nanna.id
          ? people.nanna
          : isPersonId(userId) && userId !== viewer.id
            ? demoPerson(world, userId)
            : null;
      if (user && members.some((row) => row.user.id === user.id && row.status === "active")) {
        return refused(409, "conflict", `${user.name} er allerede medlem af gruppen.`);
      }
      const createdAt = now(world);
      const invite: GroupInvite = {
        id: nextInviteId,
        groupId: GARDEN.id,
        user,
        email: user ? null : textOf(body.email),
        invitedBy: viewer,
        createdAt,
        lastSentAt: createdAt,
      };
      nextInviteId += 1;
      invites = [invite, ...invites];
      return created(invite);
    }),
    route("DELETE", "/invites/{id}", ({ id }) => {
      if (!invites.some((invite) => invite.id === id)) return missing();
      invites = invites.filter((invite) => invite.id !== id);
      return done();
    }),
    route("POST", "/invites/{id}/link", ({ id }) =>
      invites.some((invite) => invite.id === id)
        ? ok({ url: `${world.origin}/invitationer/haven${id}` })
        : missing(),
    ),
    route("POST", "/invites/{id}/resend", ({ id }) => {
      const invite = invites.find((entry) => entry.id === id);
      return invite ? ok(invite) : missing();
    }),

    gardenRoute("any", "/invite-link", ({ method }) => {
      if (method === "POST") {
        inviteLink ??= { id: 1, groupId: GARDEN.id, createdBy: viewer, createdAt: now(world), joinCount: 3 };
      }
      return ok(inviteLink);
    }),
    route("DELETE", "/invite-links/1", () => {
      inviteLink = null;
      return done();
    }),
  ]);
}

/** A route under the garden group's own path. The same paths of other groups are not for this area. */
function gardenRoute(
  method: Method,
  subPath: string,
  answer: (request: Required<DemoRequest>) => DemoAnswer | null,
): AreaHandler {
  return route(method, `/groups/{group}${subPath}`, ({ group }, request) =>
    isGarden(group) ? answer(request) : null,
  );
}

function isGarden(reference: string): boolean {
  return reference === GARDEN.slug || reference === String(GARDEN.id);
}

/** The rows of one status: those that wait unless another is asked for. */
function byStatus<Row extends { status: string }>(rows: Row[], status: unknown): Row[] {
  return rows.filter((row) => status === "all" || row.status === (status || "pending"));
}

function withPermissions(row: Member): Member {
  return { ...row, can: memberPermissions(row) };
}

/** What the viewer may do about a member of the garden group. */
function memberPermissions({ user, role, status, suspendedUntil }: Member): MemberPermissions {
  if (user.id === 1 || user.isBot) return NO_MEMBER_ACTIONS;
  if (status === "pending") {
    return { ...NO_MEMBER_ACTIONS, approve: true, reject: true, ban: true, readApplicationAnswers: true };
  }
  if (status !== "active") return NO_MEMBER_ACTIONS;
  const suspended = suspendedUntil !== null;
  return {
    ...NO_MEMBER_ACTIONS,
    ban: true,
    expel: true,
    suspend: role === "member",
    liftSuspension: suspended,
    changeRole: !suspended,
  };
}

/** A rule of the garden group, as a verdict names it. */
function citedRule(world: DemoWorld, ruleId: number): Flag["rule"] {
  const path = `/groups/${GARDEN.slug}/rules`;
  const rule = dataOf<GroupRule[]>(world.handle({ method: "GET", path }))?.find(({ id }) => id === ruleId);
  return rule ? { id: rule.id, position: rule.position, title: rule.title } : NO_SELLING;
}
