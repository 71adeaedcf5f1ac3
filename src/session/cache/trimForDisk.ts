import { isRecord } from "@/session/isRecord";
import { isInbox, isThread, type QueryKey } from "./keys";

export const THREAD_ROWS = 40;
export const INBOX_ROWS = 20;

/** As much of a record as the next start shows at first. */
export function trimForDisk(key: QueryKey, data: unknown): unknown {
  if (isThread(key)) return Array.isArray(data) ? data.filter(isOnServer).slice(0, THREAD_ROWS) : data;
  if (isInbox(key)) return Array.isArray(data) ? data.slice(0, INBOX_ROWS) : data;
  if (isRecord(data) && Array.isArray(data.pages) && Array.isArray(data.pageParams)) {
    return { ...data, pages: data.pages.slice(0, 1), pageParams: data.pageParams.slice(0, 1) };
  }
  return data;
}

/** Comments that wait to be sent have ids below 0; their sending doesn't outlive the app. */
function isOnServer(row: unknown): boolean {
  return !(isRecord(row) && typeof row.id === "number" && row.id < 0);
}
