import { useAuthMaybe } from "@/session/useAuth";
import { sessionCookie } from "./pageCommands";

/** What a view of the server's pages asks for its first one with; null when nobody is signed in. */
export function useSessionCookie(): string | null {
  const session = useAuthMaybe()?.state;
  return session?.status === "signedIn" ? sessionCookie(session.token) : null;
}
