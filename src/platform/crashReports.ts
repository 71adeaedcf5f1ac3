/*
 * Passes errors and messages on to Sentry, once `startCrashReports` has set it up. Screenshots,
 * the view hierarchy and default personal data are kept out of reports, and each breadcrumb goes
 * through the caller's filter first.
 */
import * as Sentry from "@sentry/react-native";

export interface CrashReportSettings {
  /** The address that reports go to; without one nothing is sent. */
  dsn: string | null;
  /**
   * Counts only together with a `dsn`: with that null, reporting is off even if this is true.
   */
  enabled: boolean;
  environment: string | null;
  /** Sees each recorded step before it is kept, and returns what to keep. */
  filterStep: (step: CrashReportStep) => CrashReportStep;
}

interface CrashReportStep {
  data?: Record<string, unknown>;
}

export interface CrashReportDetails {
  level: "info" | "warning" | "error";
  tags?: Record<string, string>;
  /**
   * Sentry groups events with the same fingerprint into one issue.
   */
  fingerprint?: string[];
  extra?: Record<string, unknown>;
}

export function startCrashReports(settings: CrashReportSettings): void {
  Sentry.init({
    dsn: settings.dsn ?? undefined,
    enabled: settings.enabled && settings.dsn !== null,
    environment: settings.environment ?? undefined,
    sendDefaultPii: false,
    attachScreenshot: false,
    attachViewHierarchy: false,
    // The filter's result is laid over the step, so a field it leaves out stays as it was. To drop
    // `data`, it has to return `{ data: undefined }`, not `{}`.
    beforeBreadcrumb: (step) => ({ ...step, ...settings.filterStep(step) }),
  });
}

export const wrapWithCrashReports: <P extends Record<string, unknown>>(
  component: React.ComponentType<P>,
) => React.ComponentType<P> = Sentry.wrap;

/** `extra` says where it happened. */
export function reportError(error: unknown, extra: Record<string, unknown>): void {
  Sentry.captureException(error, { extra });
}

export function reportMessage(text: string, details: CrashReportDetails): void {
  // The scope lasts for this one message, so its tags and extras don't stick to later reports.
  Sentry.withScope((scope) => {
    if (details.tags) scope.setTags(details.tags);
    if (details.fingerprint) scope.setFingerprint(details.fingerprint);
    if (details.extra) scope.setExtras(details.extra);
    Sentry.captureMessage(text, details.level);
  });
}
