import type { SignedOutNotice } from "@/session/records";
import type { BridgeMessage, PageNavigation } from "./bridge";
import { isWebMitidStart } from "./links";
import type { MitidWebPage } from "./MitidFlow";
import type { OpenRequest } from "./openingSteps";
import { sessionCookieScript } from "./pageCommands";
import { nativeRouteFor, rootPageTab, sameScreen } from "./paths";
import type { ShellView } from "./useShell";

export interface WebPageServices {
  open: (request: OpenRequest) => void;
  /** The session's token; null without a session. */
  token: () => string | null;
  ownProfile: () => string | undefined;
  signOut: (notice?: SignedOutNotice) => void;
  accountDeleted: () => void;
  startMitid: (web: MitidWebPage) => void;
}

const withoutQuery = (path: string) => path.split(/[?#]/, 1)[0];

/** Answers what the server's pages in the app's web views say, and knows where each of them is. */
export class WebPages {
  /** The last path of each view that belonged on its own screen, by view id. */
  #paths: ReadonlyMap<string, string> = new Map();
  readonly #listeners = new Set<() => void>();
  /** The views whose page has been given the session. */
  readonly #repaired = new Set<string>();
  #signingOut = false;

  constructor(private readonly services: WebPageServices) {}

  readonly paths = (): ReadonlyMap<string, string> => this.#paths;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  readonly onMessage = (view: ShellView, message: BridgeMessage): void => {
    switch (message.type) {
      case "logout":
        this.#signingOut = true;
        this.services.signOut();
        return;
      case "accountDeleted":
        this.#signingOut = true;
        this.services.accountDeleted();
        return;
      case "open":
        this.#open(view, message.path);
        return;
      case "close":
        view.pop?.();
        return;
      case "route":
        this.#routed(view, message.path, message.nav);
        return;
      default:
      // Other messages are for the screen itself, or from a newer page.
    }
  };

  #open(view: ShellView, path: string): void {
    if (isWebMitidStart(path)) this.services.startMitid({ path, reload: () => view.view?.reload() });
    else if (this.#leavesScreen(view, path)) this.services.open({ path, tab: view.tab });
    else view.view?.go(path);
  }

  #routed(view: ShellView, path: string, nav: PageNavigation): void {
    const token = this.services.token();
    if (path.startsWith("/login") && token !== null && !this.#signingOut) {
      this.#repairLogin(view, token);
      return;
    }
    if (!this.#leavesScreen(view, path)) {
      this.#remember(view.id, path);
      return;
    }
    // First the page goes back to where it was, so that it is there when the user returns.
    const last = this.#paths.get(view.id);
    if (last === undefined && view.pop) view.pop();
    else if (nav === "push") view.view?.historyBack();
    else if (nav === "replace" || !view.view?.goBack()) view.view?.replace(last ?? view.start);
    this.services.open({ path, tab: view.tab });
  }

  /** A page that lands on the sign-in page lacks the session. One that lands there again can't be helped. */
  #repairLogin(view: ShellView, token: string): void {
    if (this.#repaired.has(view.id)) {
      this.#signingOut = true;
      this.services.signOut("loginBroken");
      return;
    }
    this.#repaired.add(view.id);
    view.view?.inject(sessionCookieScript(token, view.start));
  }

  /** Whether a path belongs on another screen than the one whose page went there. */
  #leavesScreen({ start }: ShellView, path: string): boolean {
    if (withoutQuery(path) === withoutQuery(start)) return false;
    const ownProfile = this.services.ownProfile();
    const rootTab = rootPageTab(path, ownProfile);
    // A tab whose root is a server page has several paths for it.
    if (rootTab) return rootTab !== rootPageTab(start, ownProfile);
    const route = nativeRouteFor(path);
    return route !== null && !sameScreen(route, nativeRouteFor(start));
  }

  #remember(id: string, path: string): void {
    if (this.#paths.get(id) === path) return;
    this.#paths = new Map(this.#paths).set(id, path);
    for (const listener of this.#listeners) listener();
  }
}
