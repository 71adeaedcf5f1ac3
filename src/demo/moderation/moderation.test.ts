/*
 * Checks the moderation routes through a whole demo: what a decision changes on the desk, and how
 * the group's counts and permissions follow. Each test begins with a new demo whose clock stands
 * still, so dates can be compared exactly. Within a test the steps build on each other, and their
 * order matters. The numbers expected come from the garden group's sample desk, apart from the
 * last test, which makes a group of its own.
 */
import type { BannedWord, GroupInvite, Member } from "@/admin/records";
import { dataOf } from "../answers";
import type { DemoRequest } from "../area";
import { createDemo } from "../createDemo";

const START = Date.parse("2026-10-12T12:00:00Z");
let demo: ReturnType<typeof createDemo>;

beforeEach(() => {
  demo = createDemo({ storeShots: false, now: () => START });
});

const GROUP = "/groups/faelleshaven";
const ask = (method: string, path: string, body?: DemoRequest["body"]) => demo.handle({ method, path, body });
const get = <Data>(path: string, query?: DemoRequest["query"]) =>
  dataOf<Data>(demo.handle({ method: "GET", path, query }));
const member = (id: number) => get<Member>(`${GROUP}/members/${id}`);
/**
 * The names of the actions that are allowed. They keep the order of the keys in NO_MEMBER_ACTIONS,
 * because overriding a key after a spread doesn't move it; "suspend" therefore comes before
 * "expel" in the lists below.
 */
const allowed = (id: number) =>
  Object.entries(member(id)?.can ?? {}).flatMap(([action, may]) => (may ? [action] : []));

test("what waits is counted as it is decided", () => {
  // 49 is the count after the approval; only the first check comes before it and passes 48.
  const waiting = (requests: number, flags: number, spamReports: number, memberCount = 49) =>
    expect(get(GROUP)).toMatchObject({ memberCount, pendingCounts: { requests, flags, spamReports } });
  waiting(2, 3, 1, 48);
  // One fewer waits and one more is a member, both from the same row.
  ask("POST", `${GROUP}/members/21/approve`);
  waiting(1, 3, 1);
  ask("POST", "/flags/601/dismiss", { note: null });
  waiting(1, 2, 1);
  ask("PATCH", `${GROUP}/dm-reports/701`, { status: "handled", note: null });
  waiting(1, 2, 0);
  ask("PATCH", GROUP, { moderationMode: "approval_mode" });
  expect(get(GROUP)).toMatchObject({ moderationMode: "approval_mode" });
});

test("members: their lists, and what can be done about them", () => {
  const people = (query: DemoRequest["query"]) =>
    get<Member[]>(`${GROUP}/members`, query)?.map(({ user }) => user.id);
  expect(people({ status: "pending" })).toEqual([21, 22]);
  expect(people({ status: "banned" })).toEqual([24, 25]);
  // "all" includes those who wait and those who are banned or expelled.
  expect(people({ status: "all" })).toHaveLength(12);
  expect(people({ status: "all", q: "HOLM" })).toEqual([1]);

  ask("POST", `${GROUP}/members/21/approve`);
  expect(allowed(21)).toEqual(["ban", "suspend", "expel", "changeRole"]);
  ask("POST", `${GROUP}/members/22/reject`, { reason: null });
  expect(member(22)).toMatchObject({ status: "expelled", banReason: null });
  expect(allowed(22)).toEqual([]);

  ask("POST", `${GROUP}/members/3/ban`, { reason: "Spam", untilDays: 14 });
  // A ban with a number of days is a suspension: 14 days after the fixed start, and the status
  // stays active.
  expect(member(3)).toMatchObject({ status: "active", suspendedUntil: "2026-10-26T12:00:00.000Z" });
  // While suspended, the role can't be changed; lifting the suspension takes that action's place
  // in the list.
  expect(allowed(3)).toEqual(["ban", "suspend", "liftSuspension", "expel"]);
  expect(ask("DELETE", `${GROUP}/members/3/suspension`)).toMatchObject({ status: 200, body: { data: null } });
  expect(allowed(3)).toEqual(["ban", "suspend", "expel", "changeRole"]);
  // The same action without days is a lasting ban.
  ask("POST", `${GROUP}/members/4/ban`, { reason: "Spam", untilDays: null });
  expect(member(4)).toMatchObject({ status: "banned", bannedUntil: null });
  // Nobody with id 99 is on the desk.
  expect(ask("POST", `${GROUP}/members/99/approve`).status).toBe(404);

  // By now 21 has been approved and 4 banned, so the one has joined the list and the other is
  // gone. Asking for inherited members adds 7 and 8.
  expect(people({ includeInherited: "true" })).toEqual([7, 1, 2, 3, 5, 6, 21, 8]);
  expect(people({ status: "active" })).toEqual([1, 2, 3, 5, 6, 21]);

  ask("PATCH", `${GROUP}/membership`, { notifyOnFlags: false });
  expect(member(1)?.notifyOnFlags).toBe(false);
});

test("a report is decided once, by the rule that was named", () => {
  // The rule is named by its id, 902, and comes back as the rule in position 3.
  expect(ask("POST", "/flags/601/hide-post", { note: "Tak", ruleId: 902 })).toMatchObject({
    body: {
      data: { status: "post_hidden", reviewedBy: { id: 1 }, rule: { position: 3 }, can: { dismiss: false } },
    },
  });
  // 601 was decided just above, while 604 is already decided in the samples. Both are refused,
  // also when another decision is asked for.
  expect(ask("POST", "/flags/601/dismiss", {}).status).toBe(409);
  expect(ask("POST", "/flags/604/delete-post", {})).toMatchObject({
    status: 409,
    body: { error: { message: "Anmeldelsen er allerede behandlet." } },
  });
});

test("banned words stay sorted and are listed once", () => {
  // The spaces around the word are dropped before comparing, so it is found to be there already.
  expect(ask("POST", `${GROUP}/banned-words`, { word: " kursus " }).status).toBe(409);
  for (const word of ["åben butik", "æbler", "casino"]) ask("POST", `${GROUP}/banned-words`, { word });
  ask("DELETE", `${GROUP}/banned-words/801`);
  const words = get<BannedWord[]>(`${GROUP}/banned-words`)?.map(({ word }) => word);
  // The order is the Danish one, with æ and å after z, and doesn't follow the order of adding. The
  // word with id 801 is gone.
  expect(words).toEqual(["billigt", "casino", "kursus", "æbler", "åben butik"]);
});

test("invitations and the group's link", () => {
  expect(ask("POST", `${GROUP}/invites`, { userId: 3 })).toMatchObject({
    status: 409,
    body: { error: { message: "Amina Rasmussen er allerede medlem af gruppen." } },
  });
  ask("POST", `${GROUP}/invites`, { email: "ny@kavro.example" });
  ask("DELETE", "/invites/400");
  // The new invitation gets 402 and stands first; 400 was deleted.
  expect(get<GroupInvite[]>(`${GROUP}/invites`)?.map(({ id }) => id)).toEqual([402, 401]);

  const link = () => get(`${GROUP}/invite-link`);
  // A group has no link until one is asked for with POST.
  expect(link()).toBeNull();
  ask("POST", `${GROUP}/invite-link`);
  expect(link()).toMatchObject({ id: 1, joinCount: 3 });
  ask("DELETE", "/invite-links/1");
  expect(link()).toBeNull();
  expect(ask("GET", "/groups/cykelvaerkstedet/flags").status).toBe(404);
});

test("a group that the viewer has made can be run as well", () => {
  // The new group's slug ends in its id, 7400.
  const made = "/groups/ny-7400";
  ask("POST", "/groups", { name: "Ny", parentGroupId: null });
  expect(get(`${made}/members/1`)).toMatchObject({ role: "admin", groupId: 7400 });
  expect(get(`${made}/flags`)).toEqual([]);
  // 3 is a member of the garden group, but membership is checked on this group's desk alone, so
  // the invitation goes through.
  expect(ask("POST", `${made}/invites`, { userId: 3 }).status).toBe(201);
  ask("POST", `${made}/invite-link`);
  // No desk holds link 1 here: the garden's was never made and the new group's has id 7400. The
  // last check shows that it survives.
  ask("DELETE", "/invite-links/1");
  // The ids run on across groups, while each desk lists just its own invitations.
  expect([get<GroupInvite[]>(`${made}/invites`), get(`${GROUP}/invites`)]).toMatchObject([
    [{ id: 402, groupId: 7400 }],
    [{ id: 400 }, { id: 401 }],
  ]);
  expect(get(`${made}/invite-link`)).toMatchObject({ groupId: 7400, joinCount: 0 });
});
