import { createContext, useContext } from "react";
import type { Session, SessionView } from "./Session";

/** What screens may know and do about the session. */
export interface Auth
  extends
    SessionView,
    Pick<
      Session,
      | "login"
      | "requestCode"
      | "loginWithCode"
      | "logout"
      | "expired"
      | "deleteAccount"
      | "accountDeleted"
      | "retry"
      | "refreshMe"
      | "registerPush"
    > {}

export const AuthContext = createContext<Auth | null>(null);

export function useAuth(): Auth {
  const auth = useAuthMaybe();
  if (!auth) throw new Error("AuthProvider missing");
  return auth;
}

/** For screens that are also shown with sample data, where nobody is signed in. */
export function useAuthMaybe(): Auth | null {
  return useContext(AuthContext);
}

export function useOffline(): boolean {
  return useAuthMaybe()?.offline ?? false;
}
