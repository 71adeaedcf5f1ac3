/*
 * Creates the run's one navigator and wires it to what can ask for a path: the welcome page,
 * arriving links, push taps, server pages and the identity check. Requests flow into the
 * navigator, which also hears of each change of route; what screens need flows out through three
 * contexts. The order of the hooks matters, because React runs a component's effects in the order
 * in which they are declared.
 */
import { useEffect, useMemo, useRef, useState, useSyncExternalStore, type ReactNode } from "react";
import { router, useSegments } from "expo-router";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { Me } from "@/session/records";
import { dockSpace } from "../ui/dockSpace";
import { useMitidFlow } from "./mitid/useMitidFlow";
import { takeOverPattern } from "./nativeRoutes";
import { ShellNavigator } from "./ShellNavigator";
import { useArrivingLinks } from "./useArrivingLinks";
import { useBadges } from "./useBadges";
import { usePushTaps } from "./usePushTaps";
import { MeContext, PagePathsContext, ShellContext, type Shell } from "./useShell";
import { usePageWishes } from "./webPages/usePageWishes";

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

  // Kept in state so that one instance lives through all renders: it holds the waiting request and
  // the tab to return to.
  const [navigator] = useState(() => new ShellNavigator(router));
  const { busy, start } = useMitidFlow(me, navigator.openWeb);
  // Stands before the effect that calls `moved`, which may open a waiting request: an identity
  // check without a taker would be dropped silently. No page asked for this start, so there is
  // nothing to reload.
  useEffect(() => navigator.takeMitidStarts((path) => start({ path, reload: () => {} })), [navigator, start]);
  const segments: readonly string[] = useSegments();
  useEffect(() => navigator.moved(segments, ownProfile), [navigator, segments, ownProfile]);

  useWelcomePage(navigator.openPath, welcome);
  useArrivingLinks(navigator.openPath, welcome);
  usePushTaps(signedIn, navigator.open);
  useBadges(me, signedIn);

  const pages = usePageWishes({ open: navigator.open, token, ownProfile, startMitid: start });
  const pagePaths = useSyncExternalStore(pages.subscribe, pages.paths, pages.paths);

  const room = dockSpace(useSafeAreaInsets().bottom);
  // By hand, because screens' effects depend on this record and its members.
  const takeOver = useMemo(() => takeOverPattern(ownProfile), [ownProfile]);
  // The navigator's members are arrow functions bound to it, so they can be handed out singly and
  // stay the same between renders. A change of `busy` does make a new record, and renders its
  // readers again.
  const shell = useMemo<Shell>(
    () => ({
      dockSpace: room,
      takeOver,
      registerStack: navigator.registerStack,
      openPath: navigator.openPath,
      openWeb: navigator.openWeb,
      returnToOpener: navigator.returnToOpener,
      onWebMessage: pages.receive,
      mitid: { busy, start },
    }),
    [room, takeOver, navigator, pages, busy, start],
  );

  return (
    <ShellContext value={shell}>
      <MeContext value={me}>
        <PagePathsContext value={pagePaths}>{children}</PagePathsContext>
      </MeContext>
    </ShellContext>
  );
}

/** Shows a new account around, once. */
function useWelcomePage(openPath: (path: string) => void, welcome: boolean): void {
  const opened = useRef(false);
  useEffect(() => {
    if (!welcome || opened.current) return;
    // Set before opening, so that a later run of the effect can't open the page again. While the
    // tabs are covered the path waits in the navigator, where a newer request replaces it.
    opened.current = true;
    openPath("/velkommen");
  }, [openPath, welcome]);
}
