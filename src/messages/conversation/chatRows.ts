import type { Instant } from "@/session/records";
import type { Locale } from "@/ui/text/locales";
import { systemLine } from "../names";
import type { Message } from "../records";
import type { ChatRow, RunPosition } from "../viewRecords";

const MINUTE = 60_000;
/** After a longer pause the time stands between two messages. */
const PAUSE = 45 * MINUTE;
/** Messages that follow each other sooner stand together. */
const RUN = 3 * MINUTE;

interface RowOptions {
  isGroup: boolean;
  /** The newest message that the viewer had read; null when they have read none. */
  lastReadId: number | null;
  locale: Locale;
}

/** A conversation as it is read: its messages, oldest first, with what stands between them. */
export function buildRows(
  messages: readonly Message[],
  { isGroup, lastReadId, locale }: RowOptions,
): ChatRow[] {
  const rows: ChatRow[] = [];
  const isBreak = breakFinder();
  let marked = lastReadId === null;
  let joinsBefore = false;

  messages.forEach((message, index) => {
    const key = String(message.id);
    const before = messages[index - 1];
    const after = messages[index + 1];
    if (!before || isBreak(before.createdAt, message.createdAt)) {
      rows.push({ kind: "time", key: `t${key}`, at: message.createdAt });
    }
    const isFirstUnread = !marked && isUnread(message, lastReadId);
    if (isFirstUnread) {
      rows.push({ kind: "unread", key: `u${key}` });
      marked = true;
    }
    if (message.kind !== "regular") {
      rows.push({ kind: "system", key: `s${key}`, text: systemLine(message, locale) });
      joinsBefore = false;
      return;
    }
    const joinsAfter =
      after !== undefined &&
      isRun(message, after) &&
      !isBreak(message.createdAt, after.createdAt) &&
      (marked || !isUnread(after, lastReadId));
    rows.push({
      kind: "message",
      key: `m${key}`,
      message,
      pos: runPosition(joinsBefore, joinsAfter),
      showName: isGroup && !message.isMine && !joinsBefore,
      showAvatar: !message.isMine && !joinsAfter,
    });
    joinsBefore = joinsAfter;
  });
  return rows;
}

function isUnread({ id, isMine }: Message, lastReadId: number | null): boolean {
  return !isMine && lastReadId !== null && id > lastReadId;
}

/**
 * Gives the function that tells whether the time stands between two messages. By the phone's own midnights, for which
 * it is asked once a day: it takes long to answer.
 */
function breakFinder(): (before: Instant, after: Instant) => boolean {
  let [dawn, midnight] = [0, 0];
  const dayOf = (time: number) => {
    if (time < dawn || time >= midnight) {
      const date = new Date(time);
      dawn = date.setHours(0, 0, 0, 0);
      midnight = date.setDate(date.getDate() + 1);
    }
    return dawn;
  };
  return (before, after) => {
    const [a, b] = [Date.parse(before), Date.parse(after)];
    return b - a > PAUSE || dayOf(a) !== dayOf(b);
  };
}

function isRun(before: Message, after: Message): boolean {
  return (
    after.kind === "regular" &&
    before.author?.id === after.author?.id &&
    (before.importedAuthorName ?? null) === (after.importedAuthorName ?? null) &&
    Date.parse(after.createdAt) - Date.parse(before.createdAt) < RUN
  );
}

function runPosition(joinsBefore: boolean, joinsAfter: boolean): RunPosition {
  if (joinsBefore) return joinsAfter ? "middle" : "last";
  return joinsAfter ? "first" : "single";
}
