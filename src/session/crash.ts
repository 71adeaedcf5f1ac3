import { startCrashReports, wrapWithCrashReports } from "@/platform/crashReports";
import { updateChannel } from "@/platform/device";
import { CRASH_REPORT_URL, FIXTURES } from "./config";
import { stepWithoutQuery } from "./stepWithoutQuery";

// Runs as this module loads, before any other module of the app does work of its own.
startCrashReports({
  dsn: CRASH_REPORT_URL,
  enabled: !FIXTURES,
  environment: updateChannel,
  filterStep: stepWithoutQuery,
});

export const wrapRoot = wrapWithCrashReports;
