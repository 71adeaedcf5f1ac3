import { useEffect, useSyncExternalStore } from "react";
import { steadyNow } from "@/platform/steadyClock";
import { KAVRO_URL } from "@/session/config";
import { heldLink, holdLink, isEventSignup, isInvitation, onHeldLink } from "@/shell/links";
import { openPage } from "./openPage";

const SIGNUP_REOPEN_MS = 5000;
let lastSignupOpen: { path: string; at: number } | null = null;

const heldPath = () => heldLink.path;

/**
 * The invitation that brought somebody here, if one did: it opens after the sign-in. An event's sign-up page needs
 * no account, so it opens at once.
 */
export function useHeldInvitation(): string | null {
  const path = useSyncExternalStore(onHeldLink, heldPath, heldPath);
  useEffect(() => {
    if (path === null || !isEventSignup(path)) return;
    holdLink(null);
    openSignup(path);
  }, [path]);
  return path !== null && isInvitation(path) ? path : null;
}

/** The phone may deliver a link twice. */
function openSignup(path: string): void {
  const now = steadyNow();
  if (lastSignupOpen?.path === path && now - lastSignupOpen.at < SIGNUP_REOPEN_MS) return;
  lastSignupOpen = { path, at: now };
  openPage(KAVRO_URL + path);
}
