import type { PolledEnvelope } from "@/session/api/records";
import type { PagedRows } from "@/session/cache/usePages";
import { adminKey } from "../frame/adminKey";
import { usePaged } from "../frame/usePaged";

interface QueueOptions<Row, Tab> {
  slug: string;
  /** What the group calls this queue in its keys. */
  name: "flags" | "spam";
  /** The rows of one status, or of "all". */
  tab: Tab;
  ask: (query: { status: Tab; cursor: string | undefined }) => Promise<PolledEnvelope<Row[]>>;
  enabled: boolean;
}

/** What moderators have to decide, or have decided. A row whose status changes leaves its tab at once. */
export function useQueue<Row extends { status: string }, Tab extends string>({
  slug,
  name,
  tab,
  ask,
  enabled,
}: QueueOptions<Row, Tab>): PagedRows<Row> {
  const list = usePaged<Row>(adminKey(slug, name, tab), (cursor) => ask({ status: tab, cursor }), enabled);
  // Until this tab's first page is there, the rows are another tab's.
  if (tab === "all" || list.previous) return list;
  return { ...list, rows: list.rows?.filter(({ status }) => status === tab) };
}
