/*
 * Checks paging, polling, marking and deleting by sending requests to a whole demo, not by calling
 * the notification area directly. The expected ids come from the order of the sample rows, which
 * are numbered from 9000, so a sample added or moved near the top changes these numbers.
 */
import type { NotificationResults, NotificationRow } from "@/notifications/records";
import { createDemo } from "../createDemo";

let demo: ReturnType<typeof createDemo>;

beforeEach(() => {
  // The writes change rows in memory, so each test needs a fresh demo.
  demo = createDemo({ storeShots: false });
});

interface ListBody {
  data: NotificationRow[] | null;
  meta: { state: string; unchanged?: boolean };
  page?: { nextCursor: string | null; hasMore: boolean };
}

const list = (query = {}) => demo.handle({ method: "GET", path: "/notifications", query }).body as ListBody;

const row = (id: number) => demo.handle({ method: "GET", path: `/notifications/${id}` });

function write(action: string, body: Record<string, unknown>): NotificationResults {
  const answer = demo.handle({ method: "POST", path: `/notifications/${action}`, body });
  return (answer.body as { data: NotificationResults }).data;
}

test("pages of twenty, and a list of the unread", () => {
  const first = list();
  expect(first.data?.map(({ id }) => id)).toEqual(Array.from({ length: 20 }, (_, index) => 9000 + index));
  expect(first.page).toMatchObject({ nextCursor: "20", hasMore: true });
  const second = list({ cursor: "20" });
  // The samples make 33 rows: 20 on the first page and 13 here.
  expect(second.data).toHaveLength(13);
  expect(second.page).toMatchObject({ nextCursor: null, hasMore: false });
  expect(list({ unreadOnly: "true" }).data?.map(({ id }) => id)).toEqual([9000, 9001, 9002, 9007]);
});

test("a poll brings rows only after the viewer has changed something", () => {
  const { state } = list().meta;
  expect(list({ ifChanged: state })).toMatchObject({ data: null, meta: { state, unchanged: true } });
  // Any write moves the state on, so the old state no longer matches and the rows are sent again.
  write("read", { ids: [9000] });
  const changed = list({ ifChanged: state });
  expect(changed.data?.[0]).toMatchObject({ id: 9000, isRead: true });
  expect(changed.meta.state).not.toBe(state);
});

test("a row for several notifications is read when all of them are", () => {
  // Row 9001 groups 9001, 180011, 180012 and 180013.
  const ids = (list().data ?? [])[1]?.groupedIds ?? [];
  expect(ids).toHaveLength(4);

  expect(write("read", { ids: ids.slice(0, 1) }).okCount).toBe(1);
  expect(row(9001).body).toMatchObject({ data: { isRead: false, unreadCount: 3 } });
  expect(write("read", { ids: ids.slice(1) }).okCount).toBe(3);
  expect(row(9001).body).toMatchObject({ data: { isRead: true, unreadCount: 0 } });

  // The first id turns the read row unread with a count of 1. The other three then find it unread
  // already and change nothing.
  const back = write("unread", { ids });
  expect(back.results.map(({ status }) => status)).toEqual(["marked", ...Array(3).fill("already_unread")]);
  expect(row(9001).body).toMatchObject({ data: { isRead: false, unreadCount: 1 } });
});

// Rows 9000 and 9001 carry post id 3000. Row 9002 links to the same post but has no post id, so it
// stays unread.
test.each([
  ["all of them", { all: true }, []],
  ["those about an opened post", { postId: 3000 }, [9002, 9007]],
])("marks %s read", (_, selection, stillUnread) => {
  write("read", selection);
  expect(list({ unreadOnly: "true" }).data?.map(({ id }) => id)).toEqual(stillUnread);
});

test("any one of its notifications deletes a whole row", () => {
  // The second id of row 9005 is 180051, which differs from the row's own id. Id 1 belongs to no
  // row.
  const second = (list().data ?? [])[5]?.groupedIds[1] ?? 0;
  expect(write("delete", { ids: [second, 1] })).toEqual({
    results: [
      { id: second, status: "deleted" },
      { id: 1, status: "not_found" },
    ],
    okCount: 1,
    failedCount: 0,
  });
  expect(row(9005).status).toBe(404);
});
