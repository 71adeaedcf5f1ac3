import { buildSettings as settings } from "@/platform/buildConfig";
import { apiLevel, buildNumber, installedVersion, updateCreatedAt, updateId } from "@/platform/device";
import { pageServer } from "@/platform/pages/pageServer";
import { serverUrl } from "./serverUrl";

/** Where the server is, without a trailing slash. */
export const KAVRO_URL = serverUrl(settings.kavroUrl ?? pageServer, settings.webHost);
export const KAVRO_ORIGIN = new URL(KAVRO_URL).origin;

/** The service's production web host: the one whose links the app opens, whatever server it talks to. */
export const WEB_HOST = settings.webHost;
/** The site that presents the service to people who have no account yet. */
export const SITE_URL = settings.siteUrl;
export const CRASH_REPORT_URL = settings.crashReportUrl ?? null;
export const PUSH_PROJECT_ID = settings.pushProjectId ?? null;

export const USER_AGENT_SUFFIX = "KavroApp/1";

const installed = `${installedVersion ?? "?"} (${buildNumber ?? "?"})`;
const update = updateId?.slice(0, 8) ?? null;

/** One line that tells the people behind the service what a report was written on. */
export const APP_CLIENT_INFO = [`Android API ${apiLevel}`, `app ${installed}`, update]
  .filter((part) => part !== null)
  .join(" · ");

export const APP_VERSION = { version: installed, update, builtAt: updateCreatedAt };

/** The app runs on built-in sample data, without a server. */
export const FIXTURES = process.env.EXPO_PUBLIC_KAVRO_FIXTURES === "1";
/** The sample data is trimmed for store screenshots. */
export const STORE_SHOTS = process.env.EXPO_PUBLIC_KAVRO_STORE_SHOTS === "1";

/**
 * Whether a web view of the app may show an address, or whether it belongs in the phone's browser. Those of the
 * server and of the identity check stay; of the broker's domains only the sub-domains do.
 */
export function staysInApp(address: string): boolean {
  if (/^(about|data|blob):/.test(address)) return true;
  let url: URL;
  try {
    url = new URL(address);
  } catch {
    return false;
  }
  const { brokerDomains, identityDomain } = settings;
  return (
    url.origin === KAVRO_ORIGIN ||
    url.hostname === identityDomain ||
    [identityDomain, ...brokerDomains].some((domain) => url.hostname.endsWith(`.${domain}`))
  );
}
