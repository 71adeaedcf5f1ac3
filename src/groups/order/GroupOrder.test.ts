/*
 * Runs saves against the shared query client and a server worked by hand: a test starts a save,
 * takes the waiting request with `next`, answers it with `ok` or `fail`, then checks the cached
 * list. Calls of `invalidateQueries` show whether the list would be read again.
 */
import { queryClient } from "@/session/cache/queryClient";
import { myGroupsKey } from "../keys";
import { GroupOrder } from "./GroupOrder";

const shown = () => queryClient.getQueryData<{ id: number }[]>(myGroupsKey)?.map(({ id }) => id);
const lists = (...ids: number[]) => ids.map((id) => ({ id }));

/** A server that answers each save when the test says so. */
function server() {
  const answers: { ids: number[]; ok: () => void; fail: () => void }[] = [];
  const send = (ids: number[]) =>
    new Promise((ok, fail) => {
      answers.push({ ids, ok: () => ok(null), fail: () => fail(new Error("offline")) });
    });
  const next = async () => {
    // Lets pending promise callbacks run first, as a save is not sent within the call that asks
    // for it.
    await new Promise(setImmediate);
    const answer = answers.shift();
    if (!answer) throw new Error("No save was sent.");
    return answer;
  };
  return { send, next, answers };
}

const sayFailed = jest.fn();
const reads = jest.spyOn(queryClient, "invalidateQueries");
beforeEach(() => queryClient.clear());

test("the order shows at once and is sent, with groups that aren't listed left out", async () => {
  const order = new GroupOrder();
  const { send, next, answers } = server();
  // The cache is empty here, so the save returns before it sends anything.
  await order.save([1], send, sayFailed);
  expect(answers).toEqual([]);

  queryClient.setQueryData(myGroupsKey, lists(1, 2, 3));
  const saved = order.save([3, 9, 1], send, sayFailed);
  // 9 isn't in the cached list and 2 isn't in the new order, so neither shows; the ids still go
  // out unchanged.
  expect(shown()).toEqual([3, 1]);
  const first = await next();
  expect(first.ids).toEqual([3, 9, 1]);
  first.ok();
  await saved;
  expect(reads).not.toHaveBeenCalled();
});

test("saves go one by one; after a failure among them, the list is read again once the last is answered", async () => {
  const order = new GroupOrder();
  const { send, next, answers } = server();
  queryClient.setQueryData(myGroupsKey, lists(1, 2, 3));
  const first = order.save([3, 2, 1], send, sayFailed);
  const second = order.save([2, 1, 3], send, sayFailed);
  const sent = await next();
  expect(answers).toEqual([]);
  sent.fail();
  await first;
  expect(sayFailed).toHaveBeenCalledTimes(1);
  // The failed save isn't the newest, so it leaves the later order on show and puts off reading.
  expect(shown()).toEqual([2, 1, 3]);
  expect(reads).not.toHaveBeenCalled();

  (await next()).ok();
  await second;
  expect(reads).toHaveBeenCalledTimes(1);

  // The reading has cleared the earlier failure, so this save causes no further one.
  const third = order.save([1, 2, 3], send, sayFailed);
  (await next()).ok();
  await third;
  expect(reads).toHaveBeenCalledTimes(1);
});

test("a list that was read during the save is read again, as it may be from before", async () => {
  const order = new GroupOrder();
  const { send, next } = server();
  queryClient.setQueryData(myGroupsKey, lists(1, 2));
  const saved = order.save([2, 1], send, sayFailed);
  const sent = await next();
  // Puts another array in the cache than the one the save left there, which is how a read in
  // between is noticed.
  queryClient.setQueryData(myGroupsKey, lists(1, 2));
  sent.ok();
  await saved;
  expect(reads).toHaveBeenCalledTimes(1);
});
