import type { PolledEnvelope } from "@/session/api/records";
import type { QueryKey } from "@/session/cache/keys";
import { usePages, type PagedRows } from "@/session/cache/usePages";
import { refused } from "./refused";
import { useLeaveWhen } from "./useLeaveWhen";

/**
 * A list of an administration page, page by page; see `AdminList`. A refusal of any of them takes the viewer away. It
 * is off until `useAdminGroup` has given the page its group.
 */
export function usePaged<Row>(
  key: QueryKey,
  ask: (cursor: string | undefined) => Promise<PolledEnvelope<Row[]>>,
  enabled = true,
): PagedRows<Row> {
  const list = usePages({ key, ask: ({ cursor }) => ask(cursor), enabled });
  useLeaveWhen(refused(list.error));
  return list;
}
