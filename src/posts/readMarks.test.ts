/*
 * Runs markSeen on a fake clock and checks the batches it passes to the request. Marks and timer
 * live in the module, so they outlast a call, and every test starts from a wipe.
 */
import { forgetEverything } from "@/session/cache/wipe";
import { markSeen } from "./readMarks";

const api = { markPostsRead: jest.fn() };
const sent = () => api.markPostsRead.mock.calls.map(([marks]) => marks);
const at = (minute: number) => `2026-01-01T12:0${minute}:00.000Z`;

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetAllMocks();
  forgetEverything();
});

test("marks go out together, the newest of each post, and none that says nothing new", async () => {
  markSeen(api, 1, at(1));
  markSeen(api, 2, at(1));
  await jest.advanceTimersByTimeAsync(1500);
  // The first mark's timer keeps running, so 1500 and 500 ms complete its 2000. The older time
  // that follows is dropped.
  markSeen(api, 1, at(2));
  markSeen(api, 1, at(1));
  await jest.advanceTimersByTimeAsync(500);
  expect(sent()).toEqual([
    [
      { id: 1, seenAt: at(2) },
      { id: 2, seenAt: at(1) },
    ],
  ]);

  // Post 1 is already reported at this time and adds nothing. Post 3 waits until the urgent mark
  // of post 2 takes it along.
  markSeen(api, 1, at(2));
  markSeen(api, 3, at(1));
  markSeen(api, 2, at(3), true);
  expect(sent()[1]).toEqual([
    { id: 3, seenAt: at(1) },
    { id: 2, seenAt: at(3) },
  ]);
  // The urgent send also cleared the timer that post 3 had started, so no empty third request
  // follows.
  await jest.advanceTimersByTimeAsync(5000);
  expect(sent()).toHaveLength(2);
});

test("a failed mark is sent again when the post is next seen, unless a newer one is on its way", async () => {
  let fail: (error: Error) => void = () => {};
  api.markPostsRead.mockReturnValueOnce(new Promise((_, reject) => (fail = reject)));
  markSeen(api, 1, at(1), true);
  markSeen(api, 2, at(1));
  markSeen(api, 1, at(2), true);
  fail(new Error("offline"));
  await jest.advanceTimersByTimeAsync(0);
  // The failure takes back only marks that still stand. Post 1 has moved on to minute 2, so this
  // repeat is dropped.
  markSeen(api, 1, at(2), true);
  expect(sent()).toHaveLength(2);

  api.markPostsRead.mockRejectedValueOnce(new Error("offline"));
  markSeen(api, 3, at(1), true);
  await jest.advanceTimersByTimeAsync(0);
  markSeen(api, 3, at(1), true);
  expect(sent()).toHaveLength(4);
});

test("a sign-out forgets what waits", async () => {
  markSeen(api, 1, at(1));
  forgetEverything();
  await jest.advanceTimersByTimeAsync(5000);
  expect(sent()).toEqual([]);
});
