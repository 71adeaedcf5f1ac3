/*
 * Creates one Session and hands its view and methods to the app as context. Its effects start the
 * session and retry what the server hasn't heard, register pushes and refresh the account while
 * there is a token, and clean up once the state is signedOut.
 */
import { useEffect, useState, useSyncExternalStore, type ReactNode } from "react";
import { takeLoginLinks } from "@/shell/links";
import { apiFetch } from "./api/transport";
import { getPushToken } from "./push";
import { refreshWhileOpen } from "./refreshWhileOpen";
import { Session } from "./Session";
import { AuthContext } from "./useAuth";

/** Owns the session for as long as the app runs. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const [session] = useState(() => new Session({ fetch: apiFetch, getPushToken }));
  const { state, offline, linkOpening } = useSyncExternalStore(session.subscribe, session.view, session.view);
  const token = state.status === "signedIn" ? state.token : null;

  useEffect(() => {
    void session.start();
    session.tellServerAgain();
    return refreshWhileOpen(session.tellServerAgain);
  }, [session]);

  // Depends on the token, not the account, so a changed name doesn't register pushes again.
  useEffect(() => {
    if (token === null) return;
    session.registerPush();
    return refreshWhileOpen(session.refreshMe);
  }, [session, token]);

  useEffect(() => {
    if (state.status !== "signedOut") return;
    // Waits for this effect because the cleanups of the signed-in screens, which may still write,
    // run before it.
    session.forgetUser();
    const stopHiding = refreshWhileOpen(session.hideNotifications);
    const stopTaking = takeLoginLinks((linkToken) => void session.loginWithLink(linkToken));
    return () => {
      stopHiding();
      stopTaking();
    };
  }, [session, state.status]);

  // Spreading copies own properties but no prototype methods, so what consumers call has to be a
  // field of Session.
  return <AuthContext value={{ ...session, state, offline, linkOpening }}>{children}</AuthContext>;
}
