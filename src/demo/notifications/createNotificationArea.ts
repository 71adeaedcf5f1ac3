/*
 * Serves the viewer's notifications from one list in memory, and lets the viewer mark or delete
 * them. A row can stand for several notifications, and any of its grouped ids finds it. Each write
 * raises a version number, which is sent along as the state; a poll that sends the same state back
 * gets no rows.
 */
import type { NotificationResults, NotificationRow } from "@/notifications/records";
import { list, missing, ok } from "../answers";
import type { AreaHandler, DemoWorld } from "../area";
import { firstOf, route } from "../route";
import { numbersOf, textOf } from "../values";
import { sampleNotifications } from "./sampleNotifications";

const PAGE_SIZE = 20;

/** The viewer's notifications. Only the viewer changes them: nothing arrives while the demo runs. */
export function createNotificationArea(world: DemoWorld): AreaHandler {
  let rows = sampleNotifications(world);
  /** Names the state of the list, so that a poll need not send it again. */
  let version = 1;
  const meta = () => ({ state: `n${version}`, pollAfterMs: 5000 });
  const find = (id: number) => rows.find(({ groupedIds }) => groupedIds.includes(id));

  function answerResults(results: NotificationResults["results"]) {
    const okCount = results.filter(({ status }) => status === "marked" || status === "deleted").length;
    return ok({ results, okCount, failedCount: 0 } satisfies NotificationResults, meta());
  }

  function mark(id: number, asRead: boolean): NotificationResults["results"][number] {
    const row = find(id);
    if (!row) return { id, status: "not_found" };
    if (row.isRead === asRead) return { id, status: asRead ? "already_read" : "already_unread" };
    // Each id moves the count by one, kept between 0 and the row's total. A row of four unread
    // goes to 3 and stays unread until the fourth step. Going back, 0 becomes 1, and further ids
    // then get already_unread.
    row.unreadCount = Math.min(Math.max(row.unreadCount + (asRead ? -1 : 1), 0), row.notificationCount);
    row.isRead = row.unreadCount === 0;
    return { id, status: "marked" };
  }

  const markAs =
    (asRead: boolean) =>
    (_: unknown, { body }: { body: Record<string, unknown> }) => {
      // Raised before the answer is built, because answerResults reads the version and must send
      // the new state.
      version += 1;
      if (body.all === true) {
        for (const row of rows) Object.assign(row, { isRead: true, unreadCount: 0 });
        return answerResults([]);
      }
      // Explicit ids win; without them the body names the post or event that was opened.
      const ids = "ids" in body ? numbersOf(body.ids) : unreadAbout(rows, body);
      return answerResults(ids.map((id) => mark(id, asRead)));
    };

  return firstOf([
    route("GET", "/notifications", (_, { query }) => {
      if (query.ifChanged === meta().state) return ok(null, { ...meta(), unchanged: true });
      // The cursor is an offset into the filtered rows. With 33 rows, cursor 20 returns the last
      // 13 and no next cursor.
      const start = Number(query.cursor ?? 0);
      const wanted = query.unreadOnly === "true" ? rows.filter(({ isRead }) => !isRead) : rows;
      const end = start + PAGE_SIZE;
      const hasMore = end < wanted.length;
      return list(
        wanted.slice(start, end),
        { nextCursor: hasMore ? String(end) : null, prevCursor: null, hasMore },
        meta(),
      );
    }),
    route("GET", "/notifications/{id}", ({ id }) => {
      const row = find(id);
      return row ? ok(row, meta()) : missing();
    }),
    route("POST", "/notifications/read", markAs(true)),
    route("POST", "/notifications/unread", markAs(false)),
    route("POST", "/notifications/delete", (_, { body }) => {
      version += 1;
      const ids = numbersOf(body.ids);
      // Collected before the rows are replaced, since the results below still need to know which
      // ids were found.
      const deleted = rows.filter(({ groupedIds }) => groupedIds.some((id) => ids.includes(id)));
      rows = rows.filter((row) => !deleted.includes(row));
      return answerResults(
        ids.map((id) => ({
          id,
          status: deleted.some(({ groupedIds }) => groupedIds.includes(id)) ? "deleted" : "not_found",
        })),
      );
    }),
  ]);
}

/** What is unread about the post or the event that the viewer has opened. */
function unreadAbout(rows: NotificationRow[], { postId, eventId }: Record<string, unknown>): number[] {
  const page = `/begivenheder/${textOf(eventId)}`;
  // Lists every grouped id, so that mark can count the row down to zero. If one of four was read
  // before, three are marked and the last gets already_read.
  return rows
    .filter((row) => !row.isRead && (postId ? row.postId === postId : row.href === page))
    .flatMap(({ groupedIds }) => groupedIds);
}
