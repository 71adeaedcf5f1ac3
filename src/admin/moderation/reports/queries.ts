/*
 * Reads the group's queue of direct message reports and settles them. The reading goes through
 * useQueue, which gives back the rows of the chosen tab. Settling goes through useDecide: cached
 * reports are patched first, then the answer is sent, and the patch is undone if that fails.
 */
import { useApi } from "@/session/api/ApiContext";
import { patchEverywhere } from "@/session/cache/everywhere";
import type { DmReport, DmReportStatus } from "../../records";
import { useDecide } from "../useDecide";
import { useQueue } from "../useQueue";
import type { ReportTab } from "./dmReportMessages";

export const SPAM_TABS: readonly ReportTab[] = ["pending", "handled", "dismissed", "all"];

/** The group's reports about people who write direct messages. */
export function useDmReports(slug: string, tab: ReportTab, enabled: boolean) {
  const api = useApi();
  return useQueue<DmReport, ReportTab>({
    slug,
    name: "spam",
    tab,
    ask: (query) => api.dmReports(slug, query),
    enabled,
  });
}

export type Settlement = Exclude<DmReportStatus, "pending">;

/** Gives the end of a report, with the moderator's note. */
export function useSettleReport(slug: string) {
  const api = useApi();
  const decide = useDecide(slug);
  return (id: number, status: Settlement, note: string | null) =>
    decide({
      // With "handled", the report drops out of the "pending" tab at once, because useQueue
      // filters rows by status, but it stays under "all". Clearing `resolve` keeps it from being
      // offered for a decision again.
      show: () => patchEverywhere(isReport(id), () => ({ status, can: { resolve: false } })),
      send: () => api.resolveDmReport(slug, id, status, note),
    });
}

function isReport(id: number) {
  // The id alone would not do: flags and banned words have numeric ids too. Only records with
  // `reportedUser` are taken for reports.
  return (value: object): value is DmReport => "reportedUser" in value && "id" in value && value.id === id;
}
