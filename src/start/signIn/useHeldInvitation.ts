import { useEffect, useSyncExternalStore } from "react";
import { steadyNow } from "@/platform/steadyClock";
import { KAVRO_URL } from "@/session/config";
import { heldLink, holdLink, isEventSignup, isForBrowser, isInvitation, onHeldLink } from "@/shell/links";
import { openPage } from "./openPage";

const REOPEN_MS = 5000;
let lastOpened: { path: string; at: number } | null = null;

const heldPath = () => heldLink.path;

/**
 * The invitation that brought somebody here, if one did: it opens after the sign-in. An event's sign-up page needs
 * no account, and neither does what belongs to the browser, such as a new password: they open at once.
 */
export function useHeldInvitation(): string | null {
  const path = useSyncExternalStore(onHeldLink, heldPath, heldPath);
  useEffect(() => {
    if (path === null || !(isEventSignup(path) || isForBrowser(path))) return;
    holdLink(null);
    openOnce(path);
  }, [path]);
  return path !== null && isInvitation(path) ? path : null;
}

/** The phone may deliver a link twice. */
function openOnce(path: string): void {
  const now = steadyNow();
  if (lastOpened?.path === path && now - lastOpened.at < REOPEN_MS) return;
  lastOpened = { path, at: now };
  openPage(KAVRO_URL + path);
}
