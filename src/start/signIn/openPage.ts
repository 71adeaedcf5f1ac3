import { openInBrowser } from "@/platform/pages/browser";

/** A page that can't be opened is no reason to stop anybody from signing in. */
export function openPage(url: string): void {
  openInBrowser(url).catch(() => {});
}
