import { isRecord } from "@/session/isRecord";
import { isInbox, isThread, type QueryKey } from "./keys";

export const THREAD_ROWS = 40;
export const INBOX_ROWS = 20;

/** As much of a record as the next start shows at first. */
export function trimForDisk(key: QueryKey, data: unknown): unknown {
  if (isThread(key)) return Array.isArray(data) ? data.filter(isOnServer).slice(0, THREAD_ROWS) : data;
  if (isRecord(data) && Array.isArray(data.pages) && Array.isArray(data.pageParams)) {
    const first = data.pages.slice(0, 1);
    const pages = isInbox(key) ? first.map(topOfInbox) : first;
    return { ...data, pages, pageParams: data.pageParams.slice(0, 1) };
  }
  return data;
}

/** The next page follows the rows that are left out, so there is none until the inbox has been read again. */
function topOfInbox(page: unknown): unknown {
  if (!isRecord(page) || !Array.isArray(page.rows) || page.rows.length <= INBOX_ROWS) return page;
  return { rows: page.rows.slice(0, INBOX_ROWS), next: null };
}

/** Comments that wait to be sent have ids below 0; their sending doesn't outlive the app. */
function isOnServer(row: unknown): boolean {
  return !(isRecord(row) && typeof row.id === "number" && row.id < 0);
}
