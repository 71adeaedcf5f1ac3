import type { DataExport } from "@/account/records";

export interface DataExportState {
  /** How it goes with the one that was ordered last; null when none was. */
  latest: DataExport["status"] | null;
  /** The newest that can be fetched. While another is being made, that is an older one. */
  ready: DataExport | null;
}

/** What the user's orders come to, newest first as the server lists them. */
export function exportState(exports: readonly DataExport[] | undefined, now: number): DataExportState {
  const ready = exports?.find(
    ({ status, expiresAt }) => status === "ready" && expiresAt !== null && Date.parse(expiresAt) > now,
  );
  return { latest: exports?.[0]?.status ?? null, ready: ready ?? null };
}

/** " (5,5 MB)", to stand after a text; nothing where the size isn't known. */
export function exportSize(bytes: number | null | undefined, tag = "da-DK"): string {
  if (bytes === null || bytes === undefined) return "";
  const size = bytes / 1024 / 1024;
  if (size < 1) return " (under 1 MB)";
  const digits = size < 10 ? 1 : 0;
  return ` (${size.toLocaleString(tag, { maximumFractionDigits: digits })} MB)`;
}
