/*
 * Ties one lasting PageWishes to a session that changes: its callbacks read the session when they
 * are called, not when they are made.
 */
import { useState } from "react";
import { useAuthMaybe } from "@/session/useAuth";
import type { MitidWebPage } from "@/shell/mitid/MitidFlow";
import type { OpenRequest } from "@/shell/openingSteps";
import { useLatest } from "@/ui/useLatest";
import { PageWishes } from "./PageWishes";

interface Options {
  open: (request: OpenRequest) => void;
  token: string | null;
  ownProfile: string | undefined;
  startMitid: (web: MitidWebPage) => void;
}

/** Answers every web page of a signed-in run. It stays the same, and always knows the newest session. */
export function usePageWishes({ open, token, ownProfile, startMitid }: Options): PageWishes {
  const auth = useAuthMaybe();
  const now = useLatest(() => ({ auth, token, ownProfile, startMitid }));
  // The initialiser runs at the first render only, so the object keeps its identity. `open` is
  // passed directly, so the first render's function stays in use, unlike the values read through
  // `now()`.
  const [messages] = useState(
    () =>
      new PageWishes({
        open,
        token: () => now().token,
        ownProfile: () => now().ownProfile,
        signOut: (notice) => now().auth?.logout(notice),
        accountDeleted: () => now().auth?.accountDeleted(),
        startMitid: (web) => now().startMitid(web),
      }),
  );
  return messages;
}
