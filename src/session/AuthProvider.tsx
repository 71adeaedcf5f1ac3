import { useEffect, useState, useSyncExternalStore, type ReactNode } from "react";
import { takeLoginLinks } from "@/shell/links";
import { forgetEverything } from "./cache/wipe";
import { fetchInTime } from "./fetchInTime";
import { forgetDmNotifications, getPushToken } from "./push";
import { refreshWhileOpen } from "./refreshWhileOpen";
import { Session } from "./Session";
import { AuthContext } from "./useAuth";

/** Owns the session for as long as the app runs. */
export function AuthProvider({ children }: { children: ReactNode }) {
  const [session] = useState(() => new Session({ fetch: fetchInTime, getPushToken }));
  const { state, offline } = useSyncExternalStore(session.subscribe, session.view, session.view);
  const token = state.status === "signedIn" ? state.token : null;

  useEffect(() => {
    void session.start();
  }, [session]);

  useEffect(() => {
    if (token === null) return;
    session.registerPush();
    return refreshWhileOpen(session.refreshMe);
  }, [session, token]);

  useEffect(() => {
    if (state.status !== "signedOut") return;
    if (!session.tokenUnread()) {
      // Here the signed-in screens are gone, and with them everything that they save as they close.
      forgetEverything();
      forgetDmNotifications();
    }
    return takeLoginLinks((linkToken) => void session.loginWithLink(linkToken));
  }, [session, state.status]);

  return <AuthContext value={{ ...session, state, offline }}>{children}</AuthContext>;
}
