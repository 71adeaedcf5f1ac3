/*
 * Checks the demo's account endpoints by sending requests through demo.handle, with a clock that
 * the tests move themselves. A new demo is made before each test. The expected numbers are mostly
 * ids from the sample data, so a change to the sample can require a change here.
 */
import type { DataExport } from "@/account/records";
import type { PersonalInviteLink, Profile } from "@/profile/records";
import type { Group } from "@/groups/records";
import { dataOf } from "../answers";
import { createDemo } from "../createDemo";

const START = Date.parse("2026-05-01T12:00:00Z");
/**
 * The demo reads this through a closure at each call of now, so raising it lets time pass without
 * waiting.
 */
let time: number;
let demo: ReturnType<typeof createDemo>;

beforeEach(() => {
  time = START;
  demo = createDemo({ storeShots: false, now: () => time });
});

const ask = (method: string, path: string, body?: Record<string, unknown>) =>
  demo.handle({ method, path, body });

const profile = (id: number) => dataOf<Profile>(ask("GET", `/users/${id}`));

const groups = (query: Record<string, unknown>) =>
  dataOf<Group[]>(demo.handle({ method: "GET", path: "/groups", query }))?.map(({ id }) => id);

const newestExport = () => dataOf<DataExport[]>(ask("GET", "/me/data-exports"))?.[0];
const orderExport = () => ask("POST", "/me/data-exports", { include: {} }).status;

// The order of the ids is part of what is expected. Under "newest", 76 comes first and 75 last,
// being 5 and 900 days old.
test.each([
  [{}, [71, 72, 70, 73, 74, 75, 76]],
  [{ member: "me" }, [71, 72, 74]],
  [{ sort: "largest" }, [70, 75, 76, 71, 72, 73, 74]],
  [{ sort: "newest" }, [76, 74, 71, 72, 70, 73, 75]],
  [{ q: "VESTERBRO" }, [75]],
  [{ location: "postnummer:2300" }, [76]],
])("the groups for %j", (query, ids) => {
  expect(groups(query)).toEqual(ids);
});

// Groups that the order leaves out follow in their usual sequence: 74 and 71 come first, then 72,
// 70, 73, 75, 76. The group joined afterwards, 75, has no place either and comes last.
test("the viewer's order of their groups, and a group they join", () => {
  ask("PUT", "/me/group-order", { groupIds: [74, 71] });
  expect(groups({ sort: "personal" })).toEqual([74, 71, 72, 70, 73, 75, 76]);
  ask("PUT", "/groups/bogklubben-vesterbro/membership");
  expect(groups({ member: "me", sort: "personal" })).toEqual([74, 71, 72, 75]);
});

// Without names, the profile falls back to a numbered one, and a link without a scheme gains one.
// The second request pairs a valid text with a broken link: it must be refused as a whole, leaving
// the text unchanged.
test("the viewer changes their own profile", () => {
  ask("PATCH", "/me", { firstName: null, lastName: null, links: [{ url: "kavro.example", label: null }] });
  expect(profile(1)).toMatchObject({
    name: "Bruger 1",
    bioText: expect.any(String),
    links: [{ url: "https://kavro.example/", label: null }],
    can: { edit: true, message: false },
  });
  expect(ask("PATCH", "/me", { bioText: "Ny", links: [{ url: "http://[" }] }).status).toBe(422);
  expect(profile(1)?.bioText).not.toBe("Ny");
});

test("a blocked person can't be written to until they are unblocked", () => {
  ask("PUT", "/me/blocks/3");
  expect(profile(3)?.can).toEqual({ edit: false, message: false, block: false, unblock: true });
  ask("DELETE", "/me/blocks/3");
  expect(profile(3)?.can).toEqual({ edit: false, message: true, block: true, unblock: false });
});

// The viewer belongs to 71 but not to 73, and one such id refuses the request. That refusal uses
// up no id, so the next link follows the samples 900 to 902 with 903. Its blank label becomes
// null.
test("an invitation link recommends only the viewer's own groups", () => {
  const links = () => dataOf<PersonalInviteLink[]>(ask("GET", "/me/invite-links"))?.map(({ id }) => id);

  expect(ask("POST", "/me/invite-links", { groupIds: [71, 73] }).status).toBe(422);
  expect(ask("POST", "/me/invite-links", { groupIds: [71], label: " " }).body).toMatchObject({
    data: { id: 903, label: null, groups: [{ slug: "faelleshaven" }], notifySignups: true },
  });
  expect(links()).toEqual([903, 900, 901, 902]);
  ask("DELETE", "/me/invite-links/900");
  expect(links()).toEqual([903, 901, 902]);
  expect(ask("POST", "/me/invite-links/900/link").status).toBe(404);
});

// The wait is over only after more than 6000 ms: at exactly 6000 the copy is still pending, one
// millisecond later it is ready.
test("a copy of the account's data is ready after a while, and only then can another be ordered", () => {
  expect(orderExport()).toBe(200);
  time += 6000;
  expect(newestExport()).toMatchObject({ id: 3, status: "pending" });
  expect(orderExport()).toBe(409);
  time += 1;
  expect(newestExport()).toMatchObject({ id: 3, status: "ready", completedAt: new Date(time).toISOString() });
  expect(orderExport()).toBe(200);
  expect(newestExport()?.id).toBe(4);
});
