import { KAVRO_URL, staysInApp } from "@/session/config";
import { isServerFile } from "@/session/isServerFile";
import { isWebMitidStart } from "@/shell/links";

/** What becomes of an address that a page goes to. */
type NavigationAnswer = "load" | "leaveApp" | { open: string };

const EXPORT_DOWNLOAD = /\/api\/v1\/me\/data-exports\/\d+\/download$/;

export function answerNavigation(address: string, topFrame: boolean): NavigationAnswer {
  // A web view can't keep files: exports are downloaded in the settings.
  if (EXPORT_DOWNLOAD.test(address.split("?", 1)[0] ?? "")) return { open: "/indstillinger/privatliv" };
  if (topFrame && isServerFile(address)) return "leaveApp";
  const path = address.startsWith(KAVRO_URL) ? address.slice(KAVRO_URL.length) : "";
  if (topFrame && isWebMitidStart(path)) return { open: path };
  return staysInApp(address) || !topFrame ? "load" : "leaveApp";
}
