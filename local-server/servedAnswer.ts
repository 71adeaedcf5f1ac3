import { done } from "@/demo/answers";
import type { DemoAnswer, DemoRequest } from "@/demo/area";
import { firstOf, route, type Method } from "@/demo/route";
import type { AnnouncedEvent, EventRecord } from "@/events/records";
import type { ApiEnvelope } from "@/session/api/records";
import { isRecord } from "@/session/isRecord";

/** So few that most lists of the sample take several pages. */
const PAGE = Number(process.env.PAGE ?? 4);
/** Who asks for fewer rows than this wants only those, and no pages. */
const FEWEST_PER_PAGE = 10;

/** The client reads no more than twenty pages of a thread. */
const COMMENTS_PER_PAGE = 20;

/** The lists that come page by page. The sample has pages of its own for notifications. */
const PAGED = [
  "/conversations",
  "/events",
  "/events/{id}/attendance-requests",
  "/events/{id}/posts",
  "/events/{id}/rsvps",
  "/feed",
  "/groups",
  "/groups/{group}/attachments",
  "/groups/{group}/banned-words",
  "/groups/{group}/dm-reports",
  "/groups/{group}/documents",
  "/groups/{group}/flags",
  "/groups/{group}/invites",
  "/groups/{group}/members",
  "/groups/{group}/posts",
  "/news",
  "/posts/{id}/comments",
  "/search",
];

/** The writes that are answered with nothing. */
const UNTOLD: Partial<Record<Method, readonly string[]>> = {
  POST: [
    "/conversations/{id}/accept",
    "/conversations/{id}/decline",
    "/conversations/{id}/leave",
    "/conversations/{id}/read",
    "/conversations/{id}/rejoin",
    "/events/{id}/posts",
    "/feedback",
    "/flags/{id}/delete-post",
    "/flags/{id}/dismiss",
    "/flags/{id}/hide-post",
    "/groups/{group}/banned-words",
    "/groups/{group}/documents",
    "/groups/{group}/emojis",
    "/groups/{group}/members/{id}/approve",
    "/groups/{group}/members/{id}/ban",
    "/groups/{group}/members/{id}/expel",
    "/groups/{group}/members/{id}/reject",
    "/groups/{group}/move",
    "/groups/{group}/posts",
    "/groups/{group}/rules",
    "/invites/{id}/resend",
    "/me/data-exports",
    "/me/identity-verification/app-flow/complete",
    "/notifications/delete",
    "/posts/read",
    "/posts/{id}/flags",
    "/posts/{id}/hide",
  ],
  PUT: [
    "/events/{id}/editors/{userId}",
    "/events/{id}/mute",
    "/groups/{group}/membership",
    "/me/blocks/{id}",
    "/me/group-order",
  ],
  PATCH: [
    "/conversations/{id}/participation",
    "/groups/{group}/dm-reports/{id}",
    "/groups/{group}/membership",
    "/groups/{group}/rules/{id}",
    "/me",
    "/me/invite-links/{id}",
    "/me/notification-preferences",
  ],
  DELETE: [
    "/documents/{id}",
    "/events/{id}",
    "/events/{id}/editors/{userId}",
    "/events/{id}/mute",
    "/groups/{group}",
    "/groups/{group}/banned-words/{id}",
    "/groups/{group}/emojis/{shortcode}",
    "/groups/{group}/members/{id}/suspension",
    "/groups/{group}/membership",
    "/groups/{group}/rules/{id}",
    "/invite-links/{id}",
    "/invites/{id}",
    "/me/blocks/{id}",
    "/me/identity-verification",
    "/me/invite-links/{id}",
    "/me/notification-preferences/groups/{group}",
    "/messages/{id}",
    "/posts/{id}",
  ],
};

/** The fields that the server may leave out, each with what it then stands for. */
const SPARED: Readonly<Record<string, unknown>> = {
  ancestors: [],
  applicationAnswers: null,
  audience: null,
  bioText: null,
  deletedParticipantCount: 0,
  editors: [],
  faq: [],
  firstName: null,
  flags: 0,
  formerParticipants: [],
  inDocuments: false,
  inviteOnly: false,
  lastName: null,
  links: [],
  myAttendanceRequest: null,
  requests: 0,
  sharedGroups: [],
  spamReports: 0,
  viewerMembership: null,
  voterCount: null,
};

const matches = (method: Method, paths: readonly string[]) =>
  firstOf(paths.map((path) => route(method, path, () => done())));
const isPaged = matches("GET", PAGED);
const METHODS: readonly Method[] = ["POST", "PUT", "PATCH", "DELETE"];
const isUntold = firstOf(METHODS.map((method) => matches(method, UNTOLD[method] ?? [])));

/**
 * The sample data answers whole. The server gives a page at a time, records with only the fields that belong where they
 * stand, and nothing where all that a client has to know is that it succeeded.
 */
export function servedAnswer(request: DemoRequest, answer: DemoAnswer): DemoAnswer {
  if (answer.status < 200 || answer.status >= 300) return answer;
  if (isUntold(request)) return done();
  if (!isRecord(answer.body)) return answer;
  const { data } = answer.body;
  const body = {
    ...answer.body,
    ...(Array.isArray(data) && isPaged(request) && onePage(data, request)),
  };
  return { ...answer, body: asSent(body) };
}

/** The cursor says where the last row stood, and which it was: others may have come or gone since. */
function onePage(
  rows: readonly unknown[],
  { path, query: { cursor, limit } = {} }: DemoRequest,
): Partial<ApiEnvelope<unknown[]>> {
  const [index = "-1", last] = String(cursor ?? "-1").split(/ (.*)/);
  const found = rows.findIndex((row) => nameOf(row) === last);
  const start = found < 0 ? Number(index) + (last === undefined ? 1 : 0) : found + 1;
  const most = path.endsWith("/comments") ? COMMENTS_PER_PAGE : PAGE;
  const end = start + (Number(limit) < FEWEST_PER_PAGE ? Number(limit) : most);
  const hasMore = end < rows.length;
  return {
    data: rows.slice(start, end),
    page: { hasMore, nextCursor: hasMore ? `${end - 1} ${nameOf(rows[end - 1])}` : null },
  };
}

/** Tells a row from the others of its list. Hits of different kinds may have one id. */
function nameOf(row: unknown): string {
  if (!isRecord(row)) return "";
  const { id, resultType, post, user } = row;
  if (id !== undefined) return `${String(resultType ?? "")}${String(id)}`;
  return nameOf(post ?? user);
}

/** Records without what may be left out. A post that announces an event has only what its card shows of it. */
function asSent(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(asSent);
  if (!isRecord(value)) return value;
  const fields = Object.entries(value).flatMap(([name, field]) => {
    if (name in SPARED && JSON.stringify(field) === JSON.stringify(SPARED[name])) return [];
    const isAnnounced = name === "event" && "topLevelCommentCount" in value && field;
    return [[name, asSent(isAnnounced ? announced(field as EventRecord) : field)]];
  });
  return Object.fromEntries(fields);
}

function announced(event: EventRecord): AnnouncedEvent {
  const { id, title, startsAt, endsAt, location, inviteOnly, coverUrl, rsvpSummary, myRsvp, can } = event;
  return {
    id,
    title,
    startsAt,
    endsAt,
    location,
    inviteOnly,
    coverUrl,
    rsvpSummary,
    myRsvp,
    can: { rsvp: can.rsvp, rsvpGoing: can.rsvpGoing },
  };
}
