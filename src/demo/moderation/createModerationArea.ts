import type { Flag, FlagStatus, GroupInvite, GroupRule, Member, MemberPermissions } from "@/admin/records";
import { created, dataOf, done, list, missing, ok, refused } from "../answers";
import type { AreaHandler, DemoAnswer, DemoGroup, DemoRequest, DemoWorld } from "../area";
import { GARDEN, isNamed, readGroup } from "../groups";
import { firstMembers, NO_MEMBER_ACTIONS } from "../members";
import { demoPerson, isPersonId } from "../people";
import { firstOf, type Method, route } from "../route";
import { NO_SELLING } from "../rules";
import { DAY_MINUTES, minutesBefore, now } from "../times";
import { lower, textOf, textOrNull } from "../values";
import { type Desk, outsiders, sampleDesk } from "./samples";

const LAST_PAGE = { nextCursor: null, hasMore: false };

const VERDICTS: Record<string, FlagStatus> = {
  dismiss: "dismissed",
  "hide-post": "post_hidden",
  "delete-post": "post_deleted",
};

/**
 * The members and the moderation of the groups that the viewer runs. Only in the garden group is anything waiting.
 * `askLater` asks the areas after this one, which hold the rest of the garden group.
 */
export function createModerationArea(world: DemoWorld, askLater: AreaHandler): AreaHandler {
  const viewer = demoPerson(world, 1);
  const people = outsiders(world);
  const garden = sampleDesk(world, people);
  const desks = [garden];
  let nextInviteId = 402;
  let nextWordId = 803;
  let moderationMode: unknown = "flag_mode";

  function deskOf(reference: string): Desk | null {
    if (isGarden(reference)) return garden;
    const group = readGroup(world, reference);
    if (!group?.can.administer) return null;
    const known = desks.find(({ groupId }) => groupId === group.id);
    if (known) return known;
    const nothing = { flags: [], reports: [], invites: [], inviteLink: null, words: [] };
    const desk: Desk = { groupId: group.id, members: firstMembers(world, group), ...nothing };
    desks.push(desk);
    return desk;
  }

  /** A route under the path of a group that the viewer runs. The same paths of other groups are not for this area. */
  const deskRoute = (
    method: Method,
    subPath: string,
    answer: (desk: Desk, request: Required<DemoRequest>) => DemoAnswer | null,
  ) =>
    route(method, `/groups/{group}${subPath}`, ({ group }, request) => {
      const desk = deskOf(group);
      return desk && answer(desk, request);
    });

  function readGarden(path: string): DemoAnswer | null {
    const answer = askLater({ method: "GET", path });
    const record = dataOf<DemoGroup>(answer);
    if (!record) return answer;
    const pendingCounts = record.pendingCounts && {
      requests: byStatus(garden.members, "pending").length,
      flags: byStatus(garden.flags, "pending").length,
      spamReports: byStatus(garden.reports, "pending").length,
    };
    return ok({ ...record, moderationMode, pendingCounts });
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
    route("GET", "/groups/{group}", ({ group }, { path }) => (isGarden(group) ? readGarden(path) : null)),
    route("PATCH", "/groups/{group}", ({ group }, { path, body }) => {
      if (!isGarden(group) || Object.keys(body).join() !== "moderationMode") return null;
      moderationMode = body.moderationMode;
      return readGarden(path);
    }),

    deskRoute("GET", "/members", ({ members }, { query }) => {
      const { status } = query;
      if (!status || status === "active") return null;
      const search = lower(textOf(query.q));
      const found = byStatus(members, status).filter(({ user }) => lower(user.name).includes(search));
      return list(found.map(withPermissions), LAST_PAGE);
    }),
    route("any", "/groups/{group}/members/{userId}", ({ group, userId }, { method, body }) => {
      const desk = deskOf(group);
      if (!desk) return null;
      const row = desk.members.find(({ user }) => user.id === userId);
      if (!row) return missing();
      if (method === "PATCH") {
        row.role = (["admin", "moderator", "member"] as const).find((role) => role === body.role) ?? row.role;
      }
      return ok(withPermissions(row));
    }),
    route("any", "/groups/{group}/members/{userId}/{action}", ({ group, userId, action }, request) => {
      const desk = deskOf(group);
      if (!desk || !["approve", "reject", "ban", "expel", "suspension"].includes(action)) return null;
      const row = desk.members.find(({ user }) => user.id === userId);
      if (!row) return missing();
      actOnMember(row, action, request);
      return ok(action === "suspension" && request.method === "DELETE" ? null : withPermissions(row));
    }),

    deskRoute("PATCH", "/membership", ({ members }, { body }) => {
      const own = members.find(({ user }) => user.id === viewer.id);
      if (!own || "isFavourite" in body) return null;
      if (typeof body.notifyOnFlags === "boolean") own.notifyOnFlags = body.notifyOnFlags;
      return ok(withPermissions(own));
    }),

    deskRoute("GET", "/flags", ({ flags }, { query }) => list(byStatus(flags, query.status), LAST_PAGE)),
    route("POST", "/flags/{id}/{verdict}", ({ id, verdict }, { body }) => {
      const status = VERDICTS[verdict];
      if (!status) return null;
      const flag = garden.flags.find((entry) => entry.id === id);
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

    deskRoute("any", "/banned-words", (desk, { method, body }) => {
      if (method === "GET") return list(desk.words, LAST_PAGE);
      const word = textOf(body.word).trim();
      if (desk.words.some((entry) => entry.word === word)) {
        return refused(409, "conflict", "Ordet står allerede på listen.");
      }
      const added = { id: nextWordId++, word, createdAt: now(world), can: { delete: true } };
      desk.words = [...desk.words, added].sort((a, b) => a.word.localeCompare(b.word, "da"));
      return created(added);
    }),
    route("DELETE", "/groups/{group}/banned-words/{id}", ({ group, id }) => {
      const desk = deskOf(group);
      if (!desk) return null;
      desk.words = desk.words.filter((word) => word.id !== id);
      return done();
    }),

    deskRoute("GET", "/dm-reports", ({ reports }, { query }) =>
      list(byStatus(reports, query.status), LAST_PAGE),
    ),
    route("PATCH", "/groups/{group}/dm-reports/{id}", ({ group, id }, { body }) => {
      const desk = deskOf(group);
      if (!desk) return null;
      const report = desk.reports.find((entry) => entry.id === id);
      if (!report) return missing();
      report.status = body.status === "dismissed" ? "dismissed" : "handled";
      report.note = textOrNull(body.note);
      report.handledBy = viewer;
      report.handledAt = now(world);
      report.can = { resolve: false };
      return ok(report);
    }),

    deskRoute("any", "/invites", (desk, { method, body }) => {
      if (method === "GET") return list(desk.invites, LAST_PAGE);
      const userId = Number(body.userId);
      const user =
        userId === people.nanna.id
          ? people.nanna
          : isPersonId(userId) && userId !== viewer.id
            ? demoPerson(world, userId)
            : null;
      if (user && desk.members.some((row) => row.user.id === user.id && row.status === "active")) {
        return refused(409, "conflict", `${user.name} er allerede medlem af gruppen.`);
      }
      const createdAt = now(world);
      const invite: GroupInvite = {
        id: nextInviteId++,
        groupId: desk.groupId,
        user,
        email: user ? null : textOf(body.email),
        invitedBy: viewer,
        createdAt,
        lastSentAt: createdAt,
      };
      desk.invites = [invite, ...desk.invites];
      return created(invite);
    }),
    route("DELETE", "/invites/{id}", ({ id }) => {
      const desk = desks.find(({ invites }) => invites.some((invite) => invite.id === id));
      if (!desk) return missing();
      desk.invites = desk.invites.filter((invite) => invite.id !== id);
      return done();
    }),
    route("POST", "/invites/{id}/{action}", ({ id, action }) => {
      const invite = desks.flatMap(({ invites }) => invites).find((entry) => entry.id === id);
      if (!invite) return missing();
      if (action === "link") return ok({ url: `${world.origin}/invitationer/nabo-${id}` });
      return action === "resend" ? ok(invite) : null;
    }),

    deskRoute("any", "/invite-link", (desk, { method }) => {
      const isSample = desk === garden;
      if (method === "POST") {
        desk.inviteLink ??= {
          id: isSample ? 1 : desk.groupId,
          groupId: desk.groupId,
          createdBy: viewer,
          createdAt: now(world),
          joinCount: isSample ? 3 : 0,
        };
      }
      return ok(desk.inviteLink);
    }),
    route("DELETE", "/invite-links/{id}", ({ id }) => {
      const desk = desks.find(({ inviteLink }) => inviteLink?.id === id);
      if (desk) desk.inviteLink = null;
      return done();
    }),
  ]);
}

const isGarden = (reference: string) => isNamed(GARDEN, reference);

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
