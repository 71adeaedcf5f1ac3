import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import type { ApiEnvelope } from "@/session/api/records";
import { groupKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { myGroupsKey } from "../keys";
import type { Group } from "../records";
import { updateGroup } from "./useUpdateGroup";

const GARDEN = { id: 71, slug: "haven", name: "Haven", memberCount: 3, can: {} } as Group;
/**
 * One group is cached under its slug, under its id, in a list of another group's sub-groups and in
 * the user's own groups.
 */
const PLACES = [groupKey("haven"), groupKey(71), groupKey("naboer", "subgroups"), myGroupsKey];

/** The name that each cached copy shows. */
const names = () =>
  PLACES.map((key) => [queryClient.getQueryData<Group | Group[]>(key)].flat()[0]?.name ?? null);
const everywhere = (name: string) => PLACES.map(() => name);
/**
 * Lets the promise callbacks that are already queued run before the test goes on.
 */
const settled = () => new Promise(setImmediate);

/** A server that answers when the test says so. */
function openServer() {
  let answer: { ok: (group: Group) => void; fail: () => void } | undefined;
  const api = {
    group: async () => ({ data: GARDEN, meta: {} }),
    updateGroup: () =>
      new Promise<ApiEnvelope<Group>>((resolve, reject) => {
        answer = { ok: (data) => resolve({ data, meta: {} }), fail: () => reject(new Error()) };
      }),
  };
  return {
    api,
    answer: async (name: string | null) => {
      await settled();
      if (name === null) answer?.fail();
      else answer?.ok({ ...GARDEN, name });
      await settled();
    },
  };
}

beforeEach(() => {
  forgetEverything();
  // A key of two parts holds the group itself, the others a list; myGroupsKey is named apart
  // because it holds a list whatever its length.
  for (const key of PLACES)
    queryClient.setQueryData(key, key.length === 2 && key !== myGroupsKey ? GARDEN : [GARDEN]);
});

test("a change shows in every copy of the group, and a refusal takes it back from all", async () => {
  const { api, answer } = openServer();
  const refused = updateGroup(api, "haven", { name: "Parken" }).catch(() => "refused");
  // Nothing was awaited since the call, so the new name shows before the server has answered.
  expect(names()).toEqual(everywhere("Parken"));
  await answer(null);
  expect(await refused).toBe("refused");
  expect(names()).toEqual(everywhere("Haven"));

  // Sent in lower case and answered with a capital, so the last check proves that the server's
  // version replaces the one sent.
  const saved = updateGroup(api, "haven", { name: "parken" });
  await answer("Parken");
  await saved;
  expect(names()).toEqual(everywhere("Parken"));
});

/** Reads the group, and gives the way to answer with what it was then. */
function beginReading() {
  let answer: (group: Group) => void = () => {};
  // With a staleTime of 0 the copy from beforeEach doesn't count as fresh, so a request really
  // goes out.
  void queryClient.fetchQuery({
    queryKey: groupKey("haven"),
    queryFn: () => new Promise<Group>((resolve) => (answer = resolve)),
    staleTime: 0,
  });
  return async () => {
    answer(GARDEN);
    await settled();
  };
}

test("a read that began before the change, or while it was on its way, doesn't bring the old settings back", async () => {
  const { api, answer } = openServer();
  const answerFirst = beginReading();
  const saved = updateGroup(api, "haven", { name: "Parken" });
  await answerFirst();
  expect(names()).toEqual(everywhere("Parken"));
  // This read starts while the change waits for its answer, and brings the old name only after the
  // change is saved.
  const answerLate = beginReading();
  await answer("Parken");
  await saved;
  await answerLate();
  expect(names()).toEqual(everywhere("Parken"));
});

test("an answer that comes after a sign-out isn't there for the next user", async () => {
  const { api, answer } = openServer();
  const ended = updateGroup(api, "haven", { name: "Parken" }).catch((reason: unknown) => reason);
  forgetEverything();
  // The next user has the group under its slug alone, so a late "Parken" would show there, or in a
  // place that should stay null.
  queryClient.setQueryData(groupKey("haven"), GARDEN);
  await answer("Parken");
  expect(names()).toEqual(["Haven", null, null, null]);
  expect(await ended).toBeInstanceOf(NoLongerWanted);
});
