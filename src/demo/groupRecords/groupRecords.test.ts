/*
 * Checks that a group has one record behind its own page and the lists, and that membership and
 * settings live apart. Requests go through a whole demo, in an order where later steps rely on
 * earlier ones.
 */
import type { Group } from "@/groups/records";
import { dataOf } from "../answers";
import type { DemoRequest } from "../area";
import { createDemo } from "../createDemo";

let demo: ReturnType<typeof createDemo>;

beforeEach(() => {
  // Both tests change the garden group, so each needs a demo of its own.
  demo = createDemo({ storeShots: false });
});

const ask = (method: string, path: string, body?: DemoRequest["body"]) => demo.handle({ method, path, body });
const group = (slug: string) => dataOf<Group>(ask("GET", `/groups/${slug}`));
/**
 * Finds a group's row in a list; undefined means that the list doesn't have it.
 */
const listed = (query: DemoRequest["query"], slug: string) =>
  dataOf<Group[]>(demo.handle({ method: "GET", path: "/groups", query }))?.find((row) => row.slug === slug);

test("whatever is changed about a group stands in its one record, and in every list", () => {
  // The new group gets the id 7400, which ends its slug, and 79 places it under the climate group.
  ask("POST", "/groups", { name: "Kor", privacyLevel: "public_group", parentGroupId: 79 });
  for (const slug of ["faelleshaven", "kor-7400"]) {
    const changes = { name: "Nyt navn", moderationMode: "approval_mode", customEmojisEnabled: false };
    // Each field goes in a request of its own. Renaming leaves the slug alone, so the same path
    // keeps working.
    for (const [field, value] of Object.entries(changes)) ask("PATCH", `/groups/${slug}`, { [field]: value });
    ask("PATCH", `/groups/${slug}/membership`, { isFavourite: true });

    expect(group(slug)).toMatchObject({ ...changes, isFavourite: true });
    expect(listed({ member: "me" }, slug)).toEqual(group(slug));
    // The garden group is listed here too, since the book counts it under the climate group as
    // well.
    expect(listed({ parent: "klimagruppen" }, slug)).toEqual(group(slug));
  }
});

test("whoever leaves a group loses what came with it, and the group keeps its settings", () => {
  ask("PATCH", "/groups/faelleshaven", { moderationMode: "approval_mode", requiresApproval: true });
  ask("DELETE", "/groups/faelleshaven/membership");
  // Without a membership the viewer no longer administers the group, and a name isn't among the
  // settings open to everyone.
  expect(ask("PATCH", "/groups/faelleshaven", { name: "Min" }).status).toBe(404);
  // Approval was switched on before leaving, so joining again only yields a pending application.
  ask("PUT", "/groups/faelleshaven/membership");
  expect(group("faelleshaven")).toMatchObject({
    moderationMode: "approval_mode",
    viewerMembership: { status: "pending", role: "member" },
    can: { administer: false, withdraw: true },
  });
  // The viewer is this group's founder and can't leave it.
  expect(ask("DELETE", "/groups/klimagruppen/membership").status).toBe(404);
});
