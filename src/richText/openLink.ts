import { openInBrowser, openSystemBrowser } from "@/platform/pages/browser";
import { KAVRO_URL } from "@/session/config";
import { externalUrl, ownPath } from "./linkTargets";

/** Opens a link of the server's content where it belongs: in the app, in a browser, or in the phone's mail or calls. */
export function openLink(link: string, onOpenPath: (path: string) => void): void {
  const path = ownPath(link, KAVRO_URL);
  if (path !== null) return onOpenPath(path);
  const url = externalUrl(link, KAVRO_URL);
  if (url !== null) openInBrowser(url).catch(() => {});
  else if (/^(?:mailto|tel):/i.test(link)) openSystemBrowser(link).catch(() => {});
}
