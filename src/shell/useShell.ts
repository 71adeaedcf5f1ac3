import { createContext, useContext } from "react";
import type { Me } from "@/session/records";
import type { MitidHandle } from "./mitid/useMitidFlow";
import type { StackTab } from "./paths";
import type { BridgeMessage } from "./webPages/bridge";

/** What a screen can do with the web page that it shows. */
export interface WebViewHandle {
  go: (path: string) => void;
  /** As `go`, in place of the page's current entry in its history. */
  replace: (path: string) => void;
  /** The page itself goes one entry back. */
  historyBack: () => void;
  /** The view goes one entry back, when it can; false when it can't. */
  goBack: () => boolean;
  reload: () => void;
  inject: (script: string) => void;
  /** Tells the page which row or reaction of its menu was chosen. */
  menuSelect: (id: string, key: string, emoji?: string) => void;
}

/** The screen that shows a web page, as the shell has to know it to answer the page. */
export interface ShellView {
  /** The screen's route key. */
  id: string;
  /** The tab whose stack it is in; none in the messages tab. */
  tab?: StackTab;
  /** The path that the page was opened with. */
  start: string;
  view: WebViewHandle | null;
  /** Whether the user has the page before them, and so can have pressed something in it. */
  inSight: boolean;
  /** Takes the screen off its stack. */
  pop?: () => void;
}

/**
 * What screens may ask of the shell. It stays as it is while the keyboard moves, counts change or the account is read
 * again: everything that uses it would be drawn anew.
 */
export interface Shell {
  /** The room that the dock takes at the bottom. */
  dockSpace: number;
  /** The paths that the app takes over from web pages. */
  takeOver: RegExp;
  /** A tab's stack says how its tab comes to the front; null when the stack goes. */
  registerStack: (tab: StackTab, bringToFront: (() => void) | null) => void;
  openPath: (path: string) => void;
  /** Opens the server's own page even where the app has a screen. */
  openWeb: (path: string) => void;
  /** Brings back the tab from which the messages tab was opened; false when there is none. */
  returnToOpener: () => boolean;
  onWebMessage: (screen: ShellView, message: BridgeMessage) => void;
  mitid: MitidHandle;
}

export const ShellContext = createContext<Shell | null>(null);
export const MeContext = createContext<Me | null>(null);
export const PagePathsContext = createContext<ReadonlyMap<string, string>>(new Map());

export function useShell(): Shell {
  const shell = useContext(ShellContext);
  if (!shell) throw new Error("ShellProvider missing");
  return shell;
}

/** The signed-in account with its counts, which change often. Who needs only the id takes `useSelfId`. */
export function useMe(): Me | null {
  return useContext(MeContext);
}

/** Where the page of each web view is, by the route key of its screen. */
export function useShellPaths(): ReadonlyMap<string, string> {
  return useContext(PagePathsContext);
}
