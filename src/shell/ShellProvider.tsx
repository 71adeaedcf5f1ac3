import { useEffect, useMemo, useRef, useState, useSyncExternalStore, type ReactNode } from "react";
import { router, useSegments } from "expo-router";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { Me } from "@/session/records";
import { useAuthMaybe } from "@/session/useAuth";
import { useLatest } from "@/ui/useLatest";
import { dockSpace } from "./dockSpace";
import { takeOverPattern } from "./paths";
import { ShellNavigator } from "./ShellNavigator";
import { useArrivingLinks } from "./useArrivingLinks";
import { useBadges } from "./useBadges";
import { useKeyboardUp } from "./useKeyboardUp";
import { useMitidFlow } from "./useMitidFlow";
import { usePushTaps } from "./usePushTaps";
import { ShellContext, ShellPathsContext, type Shell } from "./useShell";
import { WebPages } from "./WebPages";

interface Props {
  me: Me | null;
  /** Null where sample data stands in for a session. */
  token: string | null;
  children: ReactNode;
}

/**
 * The hub of a signed-in run: it decides where server paths open, answers the server's pages, and takes what comes
 * from outside the app.
 */
export function ShellProvider({ me, token, children }: Props) {
  const ownProfile = me ? `/profil/${me.id}` : undefined;
  const signedIn = token !== null;
  const welcome = me?.welcome ?? false;

  const keyboardUp = useKeyboardUp();
  const [navigator] = useState(() => new ShellNavigator(router));
  const { busy, start } = useMitidFlow(me, navigator.openWeb);
  useEffect(() => navigator.takeMitidStarts((path) => start({ path, reload: () => {} })), [navigator, start]);
  const segments: readonly string[] = useSegments();
  useEffect(() => navigator.moved(segments, ownProfile), [navigator, segments, ownProfile]);

  const welcomed = useRef(false);
  useEffect(() => {
    if (!welcome || welcomed.current) return;
    welcomed.current = true;
    navigator.openPath("/velkommen");
  }, [navigator, welcome]);
  useArrivingLinks(navigator.openPath, welcome);
  usePushTaps(signedIn, navigator.open);
  useBadges(me, signedIn);

  const auth = useAuthMaybe();
  const now = useLatest(() => ({ auth, token, ownProfile, start }));
  const [pages] = useState(
    () =>
      new WebPages({
        open: navigator.open,
        token: () => now().token,
        ownProfile: () => now().ownProfile,
        signOut: (notice) => void now().auth?.logout(notice),
        accountDeleted: () => now().auth?.accountDeleted(),
        startMitid: (web) => now().start(web),
      }),
  );

  const room = dockSpace(useSafeAreaInsets().bottom);
  const takeOver = useMemo(() => takeOverPattern(ownProfile), [ownProfile]);
  // By hand, because screens' effects depend on this record and its members.
  const shell = useMemo<Shell>(
    () => ({
      me,
      dockSpace: room,
      keyboardUp,
      takeOver,
      registerStack: navigator.registerStack,
      openPath: navigator.openPath,
      openWeb: navigator.openWeb,
      returnToOpener: navigator.returnToOpener,
      onWebMessage: pages.onMessage,
      mitid: { busy, start },
    }),
    [me, room, keyboardUp, takeOver, navigator, pages, busy, start],
  );

  return (
    <ShellContext value={shell}>
      <ShellPathsContext value={useSyncExternalStore(pages.subscribe, pages.paths, pages.paths)}>
        {children}
      </ShellPathsContext>
    </ShellContext>
  );
}
