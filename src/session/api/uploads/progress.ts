import type { ReportProgress } from "../records";

/** What every step of an upload is told: whom to report to, and when to give up. */
export interface StepOptions {
  onProgress?: ReportProgress;
  signal?: AbortSignal;
}

/** Reports the progress of one step as the part from `start` to `end` of the whole. */
export function stretch(report: ReportProgress | undefined, start: number, end: number): ReportProgress {
  return (fraction) => report?.(start + (end - start) * fraction);
}

/** Holds a progress that several attempts report at its highest, so that it never runs backwards. */
export function neverBack(report: ReportProgress | undefined): ReportProgress {
  let highest = 0;
  return (fraction) => {
    highest = Math.max(highest, fraction);
    report?.(highest);
  };
}
