/*
 * Checks how a copy's size is worded, and which of several copies is on offer at a given moment.
 */
import type { DataExport } from "@/account/records";
import { exportSize, exportState } from "./dataExports";

const MB = 1024 * 1024;
/**
 * A fixed moment, so that the bound can be tested: `expired` ends exactly now and no longer
 * counts, `good` ends a second later and does.
 */
const NOW = Date.parse("2026-05-01T12:00:00Z");

// Below 10 MB one decimal is kept, with the language's own mark. Above that it goes: 48,300,000
// bytes are about 46.06 MB, told as 46.
test.each([
  [null, undefined, ""],
  [MB - 1, undefined, " (under 1 MB)"],
  [5.5 * MB, undefined, " (5,5 MB)"],
  [5.5 * MB, "en-GB", " (5.5 MB)"],
  [48_300_000, undefined, " (46 MB)"],
])("%j bytes, in %s, are told as%j", (bytes, tag, text) => {
  expect(exportSize(bytes, tag)).toBe(text);
});

test("a copy can be fetched until it expires, also while the next one is being made", () => {
  const copy = (id: number, status: DataExport["status"], expiresAt: string | null = null): DataExport => ({
    id,
    status,
    expiresAt,
    filesize: null,
    requestedAt: "2026-04-30T12:00:00Z",
    completedAt: null,
  });
  // Ready, but without an expiry, and therefore never on offer.
  const endless = copy(3, "ready");
  const expired = copy(2, "ready", "2026-05-01T12:00:00Z");
  const good = copy(1, "ready", "2026-05-01T12:00:01Z");
  expect(exportState([copy(4, "pending"), endless, expired, good], NOW)).toEqual({
    latest: "pending",
    ready: good,
  });
  // `latest` is the first entry's status, even where that copy can't be fetched.
  expect(exportState([expired, endless], NOW)).toEqual({ latest: "ready", ready: null });
  expect(exportState(undefined, NOW)).toEqual({ latest: null, ready: null });
});
