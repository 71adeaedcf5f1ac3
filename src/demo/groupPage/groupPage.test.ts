/*
 * Checks documents, custom emojis and inherited members by sending requests to a whole demo, as
 * the app would. The helpers wrap demo.handle: `ask` gives the full answer, `get` just its data.
 * The steps inside a test build on each other, so their order matters.
 */
import type { DocumentFolder, GroupDocument, GroupMemberRow, ShortcodeCheck } from "@/groups/records";
import { dataOf } from "../answers";
import type { DemoRequest } from "../area";
import { createDemo } from "../createDemo";

let demo: ReturnType<typeof createDemo>;

beforeEach(() => {
  // A fresh demo for each test keeps deletions and uploads from leaking into the next one, and the
  // fixed clock keeps times the same on every run.
  demo = createDemo({ storeShots: false, now: () => Date.parse("2026-10-12T12:00:00Z") });
});

const ask = (method: string, path: string, body?: DemoRequest["body"]) => demo.handle({ method, path, body });
const get = <Data>(path: string, query?: DemoRequest["query"]) =>
  dataOf<Data>(demo.handle({ method: "GET", path, query }));
/**
 * Comparing ids alone checks both which rows come back and their order.
 */
const ids = (rows: { id: number }[] | null) => rows?.map(({ id }) => id);

test("documents: folders, loose files and new ones", () => {
  const documents = (query?: DemoRequest["query"]) =>
    ids(get<GroupDocument[]>("/groups/faelleshaven/documents", query));
  expect(documents()).toEqual([804, 803, 802, 801, 800]);
  // An empty folderId asks for loose files, while leaving it out, as above, gives all five.
  expect(documents({ folderId: "" })).toEqual([804, 803]);
  expect(documents({ folderId: 61 })).toEqual([801, 800]);
  expect(
    ask("POST", "/groups/faelleshaven/documents", { uploadId: 1, title: "Kort.v2.png", folderId: 62 }),
  ).toMatchObject({
    status: 201,
    body: { data: { id: 805, title: "Kort.v2", extension: "png", filename: "kort-v2.png" } },
  });
  ask("DELETE", "/documents/800");
  const folders = get<DocumentFolder[]>("/groups/faelleshaven/documents/folders");
  // Folder 61 has lost 800 and keeps 801; folder 62 holds 802 and the new 805.
  expect(folders?.map(({ documentCount }) => documentCount)).toEqual([1, 2]);
});

const conflict = (name: string) => get<ShortcodeCheck>(`/groups/faelleshaven/emojis/${name}`)?.conflict;

test("custom emojis and their settings", () => {
  // One name for each outcome: an ordinary emoji, a sample of the group and a free name.
  expect(["heart", "tomat", "rive"].map(conflict)).toEqual(["standard", "group", null]);
  ask("DELETE", "/groups/faelleshaven/emojis/tomat");
  expect(conflict("tomat")).toBeNull();
  // The viewer is a plain member of the second group, where the emoji settings can be changed all
  // the same.
  for (const group of ["faelleshaven", "cykelvaerkstedet"]) {
    ask("PATCH", `/groups/${group}`, { customEmojisEnabled: false });
    expect(get(`/groups/${group}`)).toMatchObject({ customEmojisEnabled: false });
  }
});

test("a sub-group's members begin with the administrator of the group above", () => {
  const rows = get<GroupMemberRow[]>("/groups/cykelvaerkstedet/members", { includeInherited: "true" });
  // Person 7 comes from the group above, 1 to 6 are the group's active members, and 8 is added
  // last.
  expect(rows?.map(({ user, role }) => [user.id, role])).toEqual([
    [7, "admin"],
    [1, "member"],
    [2, "admin"],
    ...[3, 4, 5, 6, 8].map((id) => [id, "member"]),
  ]);
  expect(rows?.[0]).toMatchObject({ isInherited: true, inheritedFrom: { slug: "groenne-naboer" } });
});
