import { KAVRO_URL, staysInApp } from "@/session/config";
import { pathOnServer } from "@/session/pathOnServer";
import { readPath } from "@/session/readPath";
import { isForBrowser, isWebMitidStart, loginToken } from "@/shell/links";

/** What becomes of an address that a page goes to. */
type NavigationAnswer = "load" | "leaveApp" | { open: string };

const EXPORT_DOWNLOAD = /^\/api\/v1\/me\/data-exports\/\d+\/download$/;

export function answerNavigation(address: string, topFrame: boolean): NavigationAnswer {
  const path = pathOnServer(address);
  if (path === null) return !topFrame || staysInApp(address) ? "load" : "leaveApp";
  // A web view can't keep files: exports are downloaded in the settings.
  if (EXPORT_DOWNLOAD.test(readPath(path) ?? "")) return { open: "/indstillinger/privatliv" };
  if (loginToken(path) !== null || (topFrame && isWebMitidStart(path))) return { open: path };
  return topFrame && isForBrowser(path) ? "leaveApp" : "load";
}

/** Where a page begins that is asked for by its path. A web view asks only about the addresses that come after it. */
export function firstPath(path: string | undefined): string {
  return path?.startsWith("/") && answerNavigation(KAVRO_URL + path, true) === "load" ? path : "/";
}
