/*
 * Checks the order that `WriteChain` keeps and the states that `Polling` names, with mocked
 * requests in place of a server.
 */
import { Polling } from "./Polling";
import { WriteChain } from "./WriteChain";

test("writes go out one after another, also past a failure, and only the last one is the newest", async () => {
  const chain = new WriteChain();
  const sent: string[] = [];
  const first = chain.add(async () => {
    sent.push("first");
    throw new Error("offline");
  });
  const second = chain.add(async () => {
    sent.push("second");
    return 2;
  });
  await expect(first.answer).rejects.toThrow("offline");
  // `second` has been added by now, so `first` is no longer the newest, whether or not it went
  // through.
  expect(first.isNewest()).toBe(false);
  expect(await second.answer).toBe(2);
  expect([sent, second.isNewest()]).toEqual([["first", "second"], true]);
});

test("a poll names the state it has, keeps the cached record when nothing changed, and follows the server's interval", async () => {
  const polling = new Polling(5000);
  let cached: string[] | undefined;
  const ask = jest.fn();
  const poll = async () => {
    cached = await polling.read(
      "",
      () => cached,
      ask,
      ({ data }: { data: string[] | null }) => data ?? [],
    );
    return cached;
  };

  ask.mockResolvedValueOnce({ data: ["a"], meta: { state: "s1", pollAfterMs: 8000 } });
  const rows = await poll();
  ask.mockResolvedValueOnce({ data: null, meta: { unchanged: true } });
  // The very same array, not an equal one. Building the record from this answer's null data would
  // give an empty list.
  expect(await poll()).toBe(rows);
  expect(ask.mock.calls).toEqual([[undefined], ["s1"]]);
  expect(polling.intervalMs).toBe(8000);

  // The record leaves the cache while the answer is on its way.
  ask.mockImplementationOnce(async () => {
    cached = undefined;
    return { data: null, meta: { unchanged: true } };
  });
  // With the cached record gone, "unchanged" leaves nothing to show, so the same read asks a
  // second time, without a state, and gets the rows in full.
  ask.mockResolvedValueOnce({ data: ["b"], meta: {} });
  expect(await poll()).toEqual(["b"]);
  expect(ask.mock.calls.slice(2)).toEqual([["s1"], [undefined]]);
});
