import { KAVRO_ORIGIN, KAVRO_URL, staysInApp } from "@/session/config";
import { isServerFile } from "@/session/isServerFile";
import { isAccountPage, isWebMitidStart, loginToken } from "@/shell/links";

/** What becomes of an address that a page goes to. */
type NavigationAnswer = "load" | "leaveApp" | { open: string };

const EXPORT_DOWNLOAD = /\/api\/v1\/me\/data-exports\/\d+\/download$/;

export function answerNavigation(address: string, topFrame: boolean): NavigationAnswer {
  // A web view can't keep files: exports are downloaded in the settings.
  if (EXPORT_DOWNLOAD.test(address.split("?", 1)[0] ?? "")) return { open: "/indstillinger/privatliv" };
  if (topFrame && isServerFile(address)) return "leaveApp";
  const path = serverPath(address);
  if (loginToken(path) !== null || (topFrame && isWebMitidStart(path))) return { open: path };
  return (staysInApp(address) && !isAccountPage(path)) || !topFrame ? "load" : "leaveApp";
}

/** The path of an address on the server, also of one with a name before its host; empty for others. */
function serverPath(address: string): string {
  try {
    const { origin, pathname, search, hash } = new URL(address);
    return origin === KAVRO_ORIGIN ? pathname + search + hash : "";
  } catch {
    return "";
  }
}

/** Where a page begins that is asked for by its path. A web view asks only about the addresses that come after it. */
export function firstPath(path: string | undefined): string {
  return path?.startsWith("/") && answerNavigation(KAVRO_URL + path, true) === "load" ? path : "/";
}
