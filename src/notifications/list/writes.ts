/*
 * Marks notifications read or unread and deletes them, showing each change in the cached lists
 * before the server has answered. A write first patches or drops the rows, then sends its request
 * through `notificationWrites` and the chain in `turns`, and finally corrects the rows by the
 * answer or undoes the change. The hooks at the end bind the writes to the session's api and
 * refresh the account's counts afterwards.
 */
import { useApi } from "@/session/api/ApiContext";
import type { Api } from "@/session/api/createApi";
import { dropEverywhere, patchEverywhere } from "@/session/cache/everywhere";
import type { QueryKey } from "@/session/cache/keys";
import { knownInLists } from "@/session/cache/knownInLists";
import { ListWrites } from "@/session/cache/ListWrites";
import { WriteChain } from "@/session/cache/WriteChain";
import { onWipe } from "@/session/cache/wipe";
import { dismissReadNotifications } from "@/session/push";
import { useAuthMaybe } from "@/session/useAuth";
import { notificationsKey } from "../keys";
import type { NotificationResults, NotificationRow } from "../records";
import { idsOf, isNotification, isRow, markedIds, setUnreadCount } from "./rows";

// Each change shows at once in every list. What the server refuses goes back without a word: the row itself says so.

type WriteApi = Pick<Api, "markNotificationsRead" | "markNotificationsUnread" | "deleteNotifications">;

/**
 * `useNotifications` passes its answers through this same object, so it must stay the only one for
 * these lists.
 */
export const notificationWrites = new ListWrites<NotificationRow>(notificationsKey);
/** One after another: a row that is marked read and unread again must end unread on the server too. */
let turns = new WriteChain();
// After a wipe, new writes start a chain of their own and don't wait behind those from before it.
onWipe(() => {
  turns = new WriteChain();
});

/**
 * Only the first part of the key is compared, so the patches reach the full list and the unread
 * one alike.
 */
const isList = (key: QueryKey) => key[0] === notificationsKey[0];

/**
 * Marks every notification that the row stands for. The new count shows at once; the answer then
 * replaces it with the count that the server's results bear out, and a failed request restores the
 * row. It doesn't reject when the server refuses, so callers needn't catch that.
 */
export async function markNotification(api: WriteApi, row: NotificationRow, read: boolean): Promise<void> {
  const { id } = row;
  const ids = [...idsOf(row)];
  // The cached row goes before the passed one, which may be older, as after two quick presses. The
  // passed row serves when no list holds it.
  const before = knownInLists(notificationsKey, isRow(id))?.row ?? row;
  // `setUnreadCount` keeps the sum between 0 and the row's total. A group of 3 with 2 unread gives
  // 2 - 3 = -1, so 0, when read, and 2 + 3 = 5, so 3, when unread.
  const shown = setUnreadCount(before, before.unreadCount + (read ? -ids.length : ids.length));
  const undo = patchEverywhere(isRow(id), () => shown, isList);
  try {
    const { data } = await notificationWrites.send(
      (known) => (known.id === id ? { ...known, ...shown } : known),
      () =>
        turns.add(() => (read ? api.markNotificationsRead({ ids }) : api.markNotificationsUnread(ids)))
          .answer,
    );
    const count = countAfter(data, before.unreadCount, ids, read);
    // Corrects only a row that still shows this write's count. If a later press has changed it,
    // that press decides, and this answer leaves it alone.
    patchEverywhere(
      (value): value is NotificationRow => isRow(id)(value) && value.unreadCount === shown.unreadCount,
      () => setUnreadCount(before, count),
      isList,
    );
    // Comes after the answer, so a refused write dismisses nothing.
    if (read) dismissReadNotifications(ids);
  } catch {
    undo();
  }
}

/** How many of a row are unread after the server's answer: less or more only by what it has marked. */
function countAfter(
  answer: NotificationResults | null,
  before: number,
  ids: readonly number[],
  read: boolean,
): number {
  // Of a group with 2 unread and 3 ids, one "marked" and no other result gives 2 - 1 = 1.
  const marked = markedIds(answer).length;
  if (!read) return before + marked;
  // The post that was opened with the row may have marked them first.
  const areRead = (answer?.results ?? []).filter(({ status }) => status !== "not_found").length;
  // Ids that were already read count too: three times "already_read" gives 0, though nothing was
  // marked and the subtraction would leave 2.
  return areRead >= ids.length ? 0 : before - marked;
}

export async function markAllNotificationsRead(api: WriteApi): Promise<void> {
  // The unread rows as they were, by id. Filled while patching, and needed again only if the
  // request fails.
  const before = new Map<number, NotificationRow>();
  const isUnread = (value: object): value is NotificationRow =>
    isNotification(value) && value.unreadCount > 0;
  patchEverywhere(
    isUnread,
    (row) => {
      before.set(row.id, row);
      return { unreadCount: 0, isRead: true };
    },
    isList,
  );
  try {
    const { data } = await notificationWrites.send(
      (row) => (isUnread(row) ? { ...row, unreadCount: 0, isRead: true } : row),
      () => turns.add(() => api.markNotificationsRead({ all: true })).answer,
    );
    // The request names no ids, so those to dismiss are taken from the answer.
    dismissReadNotifications(markedIds(data));
  } catch {
    // Goes back only for rows that this write had changed and that are still read; one that was
    // marked unread meanwhile keeps its newer count.
    patchEverywhere(
      (value): value is NotificationRow => isNotification(value) && value.isRead && before.has(value.id),
      ({ id }) => ({ unreadCount: before.get(id)?.unreadCount, isRead: false }),
      isList,
    );
  }
}

export async function deleteNotification(api: WriteApi, row: NotificationRow): Promise<void> {
  // The row leaves all the lists at once, and `undo` puts it back in its place if the server
  // refuses.
  const undo = dropEverywhere(isRow(row.id), isList);
  try {
    // `null` stands for a row that is to go; other rows pass unchanged.
    await notificationWrites.send(
      (known) => (known.id === row.id ? null : known),
      () => turns.add(() => api.deleteNotifications([...idsOf(row)])).answer,
    );
  } catch {
    undo();
  }
}

/** Runs a write, and has the account's counts follow it. */
function useWrite<Args extends unknown[]>(
  write: (api: WriteApi, ...args: Args) => Promise<void>,
): (...args: Args) => Promise<void> {
  const api = useApi();
  const refreshMe = useAuthMaybe()?.refreshMe;
  return async (...args) => {
    // The writes catch a refusal themselves, so the refresh below follows refused writes as well
    // as accepted ones.
    await write(api, ...args);
    void refreshMe?.();
  };
}

export function useMarkNotification() {
  return useWrite(markNotification);
}

export function useMarkAllNotificationsRead() {
  return useWrite(markAllNotificationsRead);
}

export function useDeleteNotification() {
  return useWrite(deleteNotification);
}
