/*
 * Fakes the clock and a fetch that settles only on abort, to check that a silent connection ends
 * in status 0.
 */
import { fetchInTime } from "./fetchInTime";

test("a connection that stays silent counts as none after a while", async () => {
  jest.useFakeTimers();
  jest.spyOn(globalThis, "fetch").mockImplementation(
    (_url, options) =>
      new Promise((_answer, fail) => {
        options?.signal?.addEventListener("abort", () => fail(new Error("aborted")));
      }),
  );
  const answer = fetchInTime("/me");
  jest.advanceTimersByTime(60_000);
  expect(await answer).toMatchObject({ status: 0 });
});
