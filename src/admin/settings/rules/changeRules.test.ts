/*
 * Tests that moves and deletions of rules show at once, go to the server in order, and are taken
 * back when refused. The tests put a list into the shared query client, start writes against a
 * fake server, and then let it accept or refuse them one by one. What is checked is the cached
 * list, the requests sent and how often the list is read again.
 */
import type { GroupRule, RuleChange } from "@/admin/records";
import { groupRulesKey } from "@/posts/keys";
import type { ApiEnvelope } from "@/session/api/records";
import { queryClient } from "@/session/cache/queryClient";
import { forgetEverything } from "@/session/cache/wipe";
import { deleteRule, moveRule, type RuleApi } from "./changeRules";

const GROUP = { id: 79, slug: "klima" };
const KEY = groupRulesKey(GROUP.id);

/** The rules by their letters, which are their titles: "abc" stands for three. */
const rules = (titles: string) =>
  [...titles].map((title, index) => ({ id: title.charCodeAt(0), position: index + 1, title }) as GroupRule);
/**
 * Also checks in passing that the positions run from 1 without a gap.
 */
const shown = () => {
  const list = queryClient.getQueryData<GroupRule[]>(KEY) ?? [];
  expect(list.map(({ position }) => position)).toEqual(list.map((_, index) => index + 1));
  return list.map(({ title }) => title).join("");
};
const id = (title: string) => title.charCodeAt(0);
/**
 * Lets the promise callbacks that are already queued run first.
 */
const settled = () => new Promise(setImmediate);

/** A server that answers the requests in their turn, when the test says so. */
function openServer() {
  const sent: string[] = [];
  const waiting: ((accepts: boolean) => void)[] = [];
  const answerLater = <Data>(request: string, data: Data) => {
    sent.push(request);
    return new Promise<ApiEnvelope<Data>>((resolve, reject) =>
      waiting.push((accepts) => (accepts ? resolve({ data, meta: {} }) : reject(new Error()))),
    );
  };
  // The answers hold no real rule, as the writer keeps the list it worked out itself and ignores
  // what the request gives.
  const api: RuleApi = {
    updateRule: (_, rule, change: RuleChange) =>
      answerLater(
        `${String.fromCharCode(rule)} to ${"position" in change && change.position}`,
        {} as GroupRule,
      ),
    deleteRule: (_, rule) => answerLater(`no ${String.fromCharCode(rule)}`, null),
  };
  const answer = async (...accepted: boolean[]) => {
    for (const accepts of accepted) {
      // The next request goes out only after the one before is answered, so its entry in `waiting`
      // may not exist until the callbacks have run.
      await settled();
      waiting.shift()?.(accepts);
    }
    await settled();
  };
  return { api, sent, answer };
}

/**
 * A spy without a replacement: the calls are counted and still carried out.
 */
const reads = jest.spyOn(queryClient, "invalidateQueries");
beforeEach(() => {
  forgetEverything();
  reads.mockClear();
});

test("three quick moves of which the second is refused: in order, each to where it was seen, then one reading", async () => {
  const { api, sent, answer } = openServer();
  queryClient.setQueryData(KEY, rules("abcd"));
  const moves = [1, 2, 3].map(() => moveRule(api, GROUP, id("a"), 1).catch(() => "refused"));
  expect(shown()).toBe("bcda");
  await answer(true, false);
  expect(shown()).toBe("bcda");
  expect(reads).not.toHaveBeenCalled();
  await answer(true);
  expect(await Promise.all(moves)).toEqual([undefined, "refused", undefined]);
  // Positions are absolute and counted from the list as shown, so the refused "a to 3" doesn't
  // spoil the last move: "a" still ends fourth.
  expect(sent).toEqual(["a to 2", "a to 3", "a to 4"]);
  expect(shown()).toBe("bcda");
  expect(reads).toHaveBeenCalledTimes(1);
});

test("what is refused goes back, also when the list can't be read again", async () => {
  const { api, sent, answer } = openServer();
  queryClient.setQueryData(KEY, rules("abc"));
  const deletion = deleteRule(api, GROUP, id("a"));
  const move = moveRule(api, GROUP, id("c"), -1).catch(() => "refused");
  // Without "a" the list is "bc", and "c" moved up gives "cb". Refusing the move alone leaves
  // "bc".
  expect(shown()).toBe("cb");
  await answer(true, false);
  await deletion;
  expect(await move).toBe("refused");
  expect(sent).toEqual(["no a", "c to 1"]);
  expect(shown()).toBe("bc");
});

test("nothing is sent of a move beyond an end, or of a rule that is gone", async () => {
  const { api, sent } = openServer();
  queryClient.setQueryData(KEY, rules("ab"));
  // The server never answers here, so a request sent by mistake would also keep this waiting.
  await Promise.all([
    moveRule(api, GROUP, id("a"), -1),
    moveRule(api, GROUP, id("b"), 1),
    moveRule(api, GROUP, id("x"), 1),
  ]);
  expect(sent).toEqual([]);
});
