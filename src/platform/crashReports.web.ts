import type { CrashReportDetails, CrashReportSettings } from "./crashReports";

/** Nothing leaves a browser: what would have been reported is kept here for tests to read. */
export const reportedMessages: { text: string; details: CrashReportDetails }[] = [];

export function startCrashReports(_settings: CrashReportSettings): void {}

export function wrapWithCrashReports<P extends Record<string, unknown>>(
  component: React.ComponentType<P>,
): React.ComponentType<P> {
  return component;
}

export function reportError(error: unknown, extra: Record<string, unknown>): void {
  reportMessage(String(error), { level: "error", extra });
}

export function reportMessage(text: string, details: CrashReportDetails): void {
  reportedMessages.push({ text, details });
}
