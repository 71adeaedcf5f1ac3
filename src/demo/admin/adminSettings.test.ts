/*
 * Tests creating, nesting, moving, changing and deleting groups, and editing their rules, by
 * sending requests to the demo's handler. Each test gets a new demo, so new ids start at 7400
 * again and changes don't carry over. The helpers send a request and unpack its data, and the
 * tests read back through further requests to check what was stored as well as what was answered.
 * Steps within a test build on each other, so their order matters.
 */
import type { GroupRule } from "@/admin/records";
import type { Group } from "@/groups/records";
import { dataOf } from "../answers";
import { createDemo } from "../createDemo";

let demo: ReturnType<typeof createDemo>;

beforeEach(() => {
  demo = createDemo({ storeShots: false });
});

const ask = (method: string, path: string, body?: Record<string, unknown>) =>
  demo.handle({ method, path, body });

const group = (slug: string) => dataOf<Group>(ask("GET", `/groups/${slug}`));
/**
 * Unpacks the data with a cast instead of dataOf, so that callers needn't handle undefined.
 */
const create = (body: Record<string, unknown>) => (ask("POST", "/groups", body).body as { data: Group }).data;

const change = (slug: string, body: Record<string, unknown>) => ask("PATCH", `/groups/${slug}`, body);

function subGroups(parent: string): number[] | undefined {
  const answer = demo.handle({ method: "GET", path: "/groups", query: { parent } });
  return dataOf<Group[]>(answer)?.map(({ id }) => id);
}

function myGroups(): number[] | undefined {
  const answer = demo.handle({ method: "GET", path: "/groups", query: { member: "me" } });
  return dataOf<Group[]>(answer)?.map(({ id }) => id);
}

test("a new group has the sub-groups and rules that were asked for, and is among the viewer's", () => {
  const made = create({
    name: "Gårdens kor",
    description: "Vi synger",
    parentGroupId: null,
    hiddenTabs: ["dokumenter", "undergrupper"],
    subGroups: [{ name: "Sopraner" }, { name: "Basser" }],
    rules: [{ title: "Syng med", body: null }],
  });
  // Groups and rules share one counter: the group takes 7400, its sub-groups 7401 and 7402, its
  // rule 7403. The tab "undergrupper" doesn't stay hidden, since sub-groups were asked for.
  expect(made).toMatchObject({
    id: 7400,
    slug: "gårdens-kor-7400",
    depth: 1,
    memberCount: 1,
    subGroupCount: 2,
    hiddenTabs: ["dokumenter"],
    descriptionBlocks: [{ type: "paragraph", content: [{ text: "Vi synger" }] }],
  });
  // Newest first, so the second one asked for leads.
  expect(subGroups(made.slug)).toEqual([7402, 7401]);
  expect(dataOf<GroupRule[]>(ask("GET", "/groups/7400/rules"))).toMatchObject([{ id: 7403, position: 1 }]);
  expect(myGroups()).toEqual(expect.arrayContaining([7400, 7401, 7402]));
  expect(group("gårdens-kor-7400")).toEqual(made);
});

test("sub-groups nest to the third level, and the last must go before their parent can", () => {
  expect(subGroups("klimagruppen")).toEqual([71, 72]);
  // 79 is the climate group at the top level, so these two land at depths 2 and 3.
  const child = create({ name: "Træer", parentGroupId: 79, privacyLevel: "public_group" });
  const grandchild = create({ name: "Lindetræer", parentGroupId: child.id });
  expect(child).toMatchObject({ depth: 2, ancestors: [{ id: 79, depth: 1 }], can: { createSubGroup: true } });
  expect(grandchild).toMatchObject({ depth: 3, can: { createSubGroup: false } });

  // Refused while the grandchild exists; the same request succeeds once that is gone.
  expect(ask("DELETE", `/groups/${child.slug}`).status).toBe(422);
  expect(ask("DELETE", `/groups/${grandchild.slug}`).status).toBe(200);
  expect(ask("DELETE", `/groups/${child.slug}`).status).toBe(200);
  expect(ask("GET", `/groups/${child.slug}`).status).toBe(404);
  expect(subGroups("klimagruppen")).toEqual([71, 72]);

  expect(ask("DELETE", "/groups/klimagruppen").status).toBe(422);
  // Group 71 sits under two groups at once, so its deletion must show in both: the climate group
  // counts one fewer, and groenne-naboer no longer lists it.
  ask("DELETE", "/groups/faelleshaven");
  expect(group("klimagruppen")?.subGroupCount).toBe(1);
  expect(subGroups("groenne-naboer")).toEqual([72, 73]);
  expect(myGroups()).toEqual([72, 74]);
});

test("a group that moves is counted where it is", () => {
  const choir = create({ name: "Kor", parentGroupId: null });
  const path = `/groups/${choir.slug}`;
  // A group can't go under itself.
  expect(ask("POST", `${path}/move`, { parentGroupId: choir.id }).status).toBe(422);
  const theatre = create({ name: "Teater", parentGroupId: null });
  const children = create({ name: "Børnekor", parentGroupId: choir.id });
  const targets = dataOf<Group[]>(ask("GET", `${path}/move-targets`));
  // Both are top-level groups. The choir itself is left out, and so is its child at depth 2.
  expect(targets?.map(({ id }) => id)).toEqual([79, theatre.id]);

  ask("POST", `${path}/move`, { parentGroupId: 79 });
  expect(group(choir.slug)).toMatchObject({ depth: 2, audience: "open", parentGroup: { id: 79 } });
  expect(subGroups("klimagruppen")).toEqual([choir.id, 71, 72]);
  expect(group("klimagruppen")?.subGroupCount).toBe(3);
  // Shows that ancestors carry present names, not those from the time of the move. The choir's
  // child has also gone from depth 2 to 3 without a request of its own, and so can't have
  // sub-groups.
  change("klimagruppen", { name: "Klima" });
  expect(group(children.slug)).toMatchObject({
    depth: 3,
    ancestors: [{ name: "Klima" }, { name: "Kor" }],
    can: { createSubGroup: false },
  });

  // A move to the top level can bring a new privacy level, and the climate group's count must drop
  // from 3 to 2 again.
  ask("POST", `${path}/move`, { parentGroupId: null, privacyLevel: "secret_group" });
  expect(group(choir.slug)).toMatchObject({ depth: 1, parentGroup: null, privacyLevel: "secret_group" });
  expect(group("klimagruppen")?.subGroupCount).toBe(2);

  ask("POST", "/groups/faelleshaven/move", { parentGroupId: choir.id });
  expect([subGroups(choir.slug), subGroups("groenne-naboer")]).toEqual([
    [children.id, 71],
    [72, 73],
  ]);
});

test("changed settings stay, and members are removed only with consent", () => {
  change("faelleshaven", { name: "Haven", description: "Ny tekst" });
  expect(group("71")).toMatchObject({ name: "Haven", description: "Ny tekst", memberCount: 48 });
  // The second change sends another field only, and the name from the first must survive it.
  change("faelleshaven", { moderationMode: "approval_mode" });
  expect(group("71")).toMatchObject({ name: "Haven", moderationMode: "approval_mode" });

  // The same change is sent twice: without consent it gets an error code, with confirmRemovals it
  // goes through.
  const restrict = { audience: "members_only" };
  expect(change("klimagruppen", restrict).body).toMatchObject({
    error: { code: "audienceChangeRemovesMembers" },
  });
  expect(change("klimagruppen", { ...restrict, confirmRemovals: true }).body).toMatchObject({
    data: restrict,
  });
  expect(change("cykelvaerkstedet", { name: "Mit" }).status).toBe(404);
});

test("rules keep their numbers in order, and there are never more than fifteen", () => {
  const rules = () =>
    dataOf<GroupRule[]>(ask("GET", "/groups/klimagruppen/rules"))?.map(({ id, position }) => [position, id]);

  // The sample's rules are 900, 901 and 902 in that order, so the last one moves to the front.
  ask("PATCH", "/groups/klimagruppen/rules/902", { position: 1 });
  expect(rules()).toEqual([
    [1, 902],
    [2, 900],
    [3, 901],
  ]);
  ask("DELETE", "/groups/klimagruppen/rules/900");
  expect(rules()).toEqual([
    [1, 902],
    [2, 901],
  ]);

  // Two rules are left, so thirteen more reach fifteen and the fourteenth is refused.
  const statuses = Array.from(
    { length: 14 },
    () => ask("POST", "/groups/klimagruppen/rules", { title: "Ny" }).status,
  );
  expect(statuses).toEqual([...Array.from({ length: 13 }, () => 201), 422]);
});
