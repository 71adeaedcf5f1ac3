/*
 * Checks how requests end, against a `fetch` that never answers and fails only when its signal
 * aborts. One request is ended by its caller, one by the wipe, and a third comes too late to
 * leave; all three resolve with status 0 instead of rejecting.
 */
import { forgetEverything } from "./cache/wipe";
import { createSessionTransport } from "./sessionTransport";

const settled = () => new Promise((done) => setTimeout(done));

test("a sign-out ends what its session still asks, and the old token's refusal is no longer news", async () => {
  const signals: (AbortSignal | null | undefined)[] = [];
  const fetch = jest.spyOn(globalThis, "fetch").mockImplementation(
    (_url, options) =>
      new Promise((_answer, fail) => {
        signals.push(options?.signal);
        options?.signal?.addEventListener("abort", () => fail(new Error("aborted")));
      }),
  );
  const expired = jest.fn();
  const { request } = createSessionTransport("t", expired);
  const caller = new AbortController();
  const left = request({ method: "GET", path: "/feed", signal: caller.signal });
  const running = request({ method: "GET", path: "/conversations" });
  caller.abort();
  expect(await left).toMatchObject({ status: 0 });
  // Gives both requests the time to reach `fetch`, so that two signals are there to compare.
  await settled();
  expect(signals.map((signal) => signal?.aborted)).toEqual([true, false]);

  forgetEverything();
  expect(await running).toMatchObject({ status: 0 });
  expect(await request({ method: "POST", path: "/posts" })).toMatchObject({ status: 0 });
  expect(fetch).toHaveBeenCalledTimes(2);

  // A 401 under a new transport is reported, since the wipe closed only the one for "t".
  fetch.mockImplementation(async () => new Response(null, { status: 401 }));
  await createSessionTransport("t2", expired).request({ method: "GET", path: "/feed" });
  expect(expired).toHaveBeenCalledTimes(1);
});
