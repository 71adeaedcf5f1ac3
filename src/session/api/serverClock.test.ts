/*
 * Checks that the clock takes the time of the newest answer that is no page, and then runs on
 * apart from the phone's own clock.
 */
import { apiFetch } from "./transport";
import { serverTime } from "./serverClock";

const SENT = Date.parse("2030-01-01T12:00:00Z");

test("the server's time comes with its own answers, and runs on whatever the phone's clock says", async () => {
  jest.useFakeTimers();
  const server = jest.spyOn(globalThis, "fetch");
  const answer = async (text: string, time: number) => {
    const headers = { Date: new Date(time).toUTCString() };
    server.mockImplementationOnce(async () => new Response(text, { headers }));
    await apiFetch("/me");
  };
  // Of somebody on the way.
  await answer("<h1>Welcome to our hotel</h1>", SENT + 5_000_000);
  expect(serverTime()).toBeNull();
  // One of the server's machines is an hour ahead.
  await answer("{}", SENT + 3_600_000);
  await answer("{}", SENT);
  jest.advanceTimersByTime(60_000);
  jest.setSystemTime(0);
  // The hour that the earlier answer was ahead is gone, and `setSystemTime(0)` has moved only the
  // phone's date.
  expect(serverTime()).toBeCloseTo(SENT + 60_000);
  jest.useRealTimers();
});
