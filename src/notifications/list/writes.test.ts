/*
 * Runs the writes against a real query cache and a server whose answers the test gives by hand.
 * That makes two moments visible: what the lists show right after a press, and what is left once
 * the server has marked, skipped or refused. Each test starts a write without awaiting it, lets
 * the request go out with `settle`, and then calls `answer`.
 */
import { queryClient } from "@/session/cache/queryClient";
import type { Pages } from "@/session/cache/usePages";
import { forgetEverything } from "@/session/cache/wipe";
import { notificationsKey, unreadNotificationsKey } from "../keys";
import type { NotificationResults, NotificationRow } from "../records";
import { testNotification } from "../testing/testNotification";
import { deleteNotification, markAllNotificationsRead, markNotification } from "./writes";

type Status = NotificationResults["results"][number]["status"];

/** Answers wait until the test gives them, in the order of the requests. */
const answers: ((statuses: Status[] | null) => Promise<void>)[] = [];
/**
 * One mock stands for all three requests, so a call count covers them together.
 */
const ask = jest.fn(
  (body: unknown) =>
    new Promise<never>((resolve, reject) => {
      // Marking read sends an object with `ids`, while marking unread and deleting send the bare
      // array. `{ all: true }` has neither and gives an empty list.
      const ids = Array.isArray(body) ? body : ((body as { ids?: number[] }).ids ?? []);
      answers.push(async (statuses) => {
        // Statuses are paired with the requested ids by position, so a shorter list leaves the
        // last ids without a result. `null` makes the request fail instead.
        const results = statuses?.map((status, index) => ({ id: ids[index] ?? index, status }));
        if (results) resolve({ data: { results, okCount: 0, failedCount: 0 }, meta: {} } as never);
        else reject(new Error("offline"));
        // Lets the write deal with the answer before the test looks at the lists.
        await settle();
      });
    }),
);
const api = { markNotificationsRead: ask, markNotificationsUnread: ask, deleteNotifications: ask };
/**
 * `setImmediate` runs after the promise callbacks that are already waiting, so those steps of a
 * write are done by then.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));
const answer = (statuses: Status[] | null) => answers.shift()?.(statuses);

/** Three in one row, two of them unread. */
const grouped = testNotification(5, { groupedIds: [5, 4, 3], notificationCount: 3, unreadCount: 2 });
/**
 * Its own rights say that it can't be marked read, which lets a test see that marking it unread
 * grants that.
 */
const read = testNotification(1, {
  groupedIds: [1, 90, 91, 92],
  notificationCount: 4,
  unreadCount: 0,
  isRead: true,
  can: { markRead: false, delete: true },
});

const listOf = (...rows: NotificationRow[]): Pages<NotificationRow> => ({
  pages: [{ rows, next: null }],
  pageParams: [null],
});
const rowsOf = (key: readonly unknown[]) =>
  queryClient.getQueryData<Pages<NotificationRow>>(key)?.pages.flatMap(({ rows }) => rows) ?? [];
const countOf = (id: number) => rowsOf(notificationsKey).find((row) => row.id === id)?.unreadCount;

beforeEach(() => {
  forgetEverything();
  // Emptied in place, because `ask` pushes into this same array.
  answers.length = 0;
  queryClient.setQueryData(notificationsKey, listOf(testNotification(9), grouped, read));
  // The read row is missing here, as it would be under the filter. The group stands second in both
  // lists, which is why the tests look at index 1.
  queryClient.setQueryData(unreadNotificationsKey, listOf(testNotification(9), grouped));
});

// The group starts with 2 unread and sends 3 ids. Three results that are marked or already read
// leave 0; a single "marked" leaves 2 - 1 = 1; a refusal brings back 2.
test.each<[string, Status[] | null, number]>([
  ["nothing when all were", ["marked", "already_read", "marked"], 0],
  ["nothing when the opened post was quicker", ["already_read", "already_read", "already_read"], 0],
  ["what the server didn't mark", ["marked"], 1],
  ["all that was, when the server refuses", null, 2],
])("a row that is marked read has nothing unread at once, and then %s", async (_, statuses, left) => {
  void markNotification(api, grouped, true);
  // Looked at before any waiting, so this is the change made ahead of the server.
  expect([countOf(5), rowsOf(unreadNotificationsKey)[1]?.isRead]).toEqual([0, true]);
  await settle();
  expect(ask).toHaveBeenLastCalledWith({ ids: [5, 4, 3] });
  await answer(statuses);
  expect(countOf(5)).toBe(left);
  expect(rowsOf(unreadNotificationsKey)[1]).toMatchObject({ unreadCount: left, isRead: left === 0 });
});

test("a read row can be marked unread as a whole, and the latest of two quick presses counts", async () => {
  void markNotification(api, read, false);
  expect(rowsOf(notificationsKey)[2]).toMatchObject({
    unreadCount: 4,
    isRead: false,
    can: { markRead: true },
  });
  // The row passed is still the old one with 0 unread. The write starts from the cached 4 instead
  // and shows 4 - 4 = 0.
  void markNotification(api, read, true);
  await settle();
  // The second request waits in the chain until the first is answered.
  expect(ask).toHaveBeenCalledTimes(1);
  await answer(["marked", "marked", "marked", "marked"]);
  // The first answer would set 4, but the row no longer shows what the first press had shown, so
  // the second press stands.
  expect(countOf(1)).toBe(0);
  await answer(null);
  // The refused second press goes back to where it started, which is 4 and not the 0 of the very
  // beginning.
  expect(countOf(1)).toBe(4);
});

test("all are read at once, and back as they were when the server refuses", async () => {
  const before = rowsOf(notificationsKey);
  void markAllNotificationsRead(api);
  expect(rowsOf(notificationsKey).map(({ isRead }) => isRead)).toEqual([true, true, true]);
  await settle();
  await answer(null);
  expect(rowsOf(notificationsKey)).toEqual(before);
  expect(rowsOf(unreadNotificationsKey)).toEqual(before.slice(0, 2));
});

test("a deleted row goes from both lists, and comes back to its place when the server refuses", async () => {
  void deleteNotification(api, grouped);
  expect([countOf(5), rowsOf(unreadNotificationsKey).length]).toEqual([undefined, 1]);
  await settle();
  await answer(null);
  expect(rowsOf(notificationsKey).map(({ id }) => id)).toEqual([9, 5, 1]);
  expect(rowsOf(unreadNotificationsKey).map(({ id }) => id)).toEqual([9, 5]);
});
