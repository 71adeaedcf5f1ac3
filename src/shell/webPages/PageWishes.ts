import { steadyNow } from "@/platform/steadyClock";
import { readPath, resolvedPath } from "@/session/readPath";
import type { SignedOutNotice } from "@/session/records";
import { isInvitation, isWebMitidStart, loginToken } from "@/shell/links";
import type { MitidWebPage } from "@/shell/mitid/MitidFlow";
import { nativeRouteFor, sameScreen } from "@/shell/nativeRoutes";
import type { OpenRequest } from "@/shell/openingSteps";
import { rootPageTab } from "@/shell/paths";
import { DOUBLE_TAP_MS } from "@/shell/ShellNavigator";
import type { ShellView } from "@/shell/useShell";
import type { BridgeMessage, PageMove } from "./bridge";
import { sessionCookieScript } from "./pageCommands";

interface Services {
  open: (request: OpenRequest) => void;
  /** The session's token; null without a session. */
  token: () => string | null;
  ownProfile: () => string | undefined;
  signOut: (notice?: SignedOutNotice) => void;
  accountDeleted: () => void;
  startMitid: (web: MitidWebPage) => void;
}

const isSignIn = (path: string) => /^\/login/i.test(readPath(path) ?? "");

/** A page that lacks the session may show something before it asks for the sign-in. */
const WELL_AFTER_MS = 10_000;

/** Does what the server's pages in the app's web views ask for, and remembers where each of them is. */
export class PageWishes {
  /** The last path of each page that belonged on its own screen, by the screen's id. */
  #paths: ReadonlyMap<string, string> = new Map();
  readonly #listeners = new Set<() => void>();
  /** The screens whose page has been given the session, and when that has brought them to another page. */
  readonly #repaired = new Map<string, number | null>();
  /** Where the page of each screen was last sent back from, and when. */
  readonly #sentBack = new Map<string, { from: string; at: number }>();
  #signingOut = false;

  constructor(
    private readonly services: Services,
    private readonly now = steadyNow,
  ) {}

  readonly paths = (): ReadonlyMap<string, string> => this.#paths;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  readonly receive = (screen: ShellView, message: BridgeMessage): void => {
    switch (message.type) {
      case "logout":
        // Pressed again before the page has gone.
        if (this.#signingOut) return;
        this.#signingOut = true;
        this.services.signOut();
        return;
      case "accountDeleted":
        this.#signingOut = true;
        this.services.accountDeleted();
        return;
      case "open":
        this.#open(screen, message.path);
        return;
      case "close":
        screen.pop?.();
        return;
      case "route":
        this.#moved(screen, message.path, message.nav);
        return;
      default:
      // Other messages are for the screen itself.
    }
  };

  #open(screen: ShellView, path: string): void {
    const { view, tab } = screen;
    if (isWebMitidStart(path)) this.services.startMitid({ path, reload: () => view?.reload() });
    else if (this.#leavesScreen(screen, path)) this.services.open({ path, tab });
    else view?.go(path);
  }

  #moved(screen: ShellView, path: string, move: PageMove): void {
    const { id, view, start, tab, inSight, pop } = screen;
    const token = this.services.token();
    const lostLogin = isSignIn(path) && !isSignIn(start);
    if (lostLogin && token !== null && !this.#signingOut) {
      this.#repairLogin(screen, token);
      return;
    }
    if (this.#repaired.get(id) === null) this.#repaired.set(id, this.now());
    if (!this.#leavesScreen(screen, path)) {
      // Its user sees what it says now, and may press the same again.
      if (inSight && move === "load") this.#sentBack.delete(id);
      this.#remember(id, path);
      return;
    }
    if (this.#leadsOn(screen, path, move)) {
      // One that is still on its way back may only tidy its address.
      if (move !== "replace") pop?.();
      return;
    }
    // First the page goes back to where it was, so that it is there when the user returns.
    const last = this.#paths.get(id);
    if (last === undefined && pop) pop();
    else if (move === "push") view?.historyBack();
    else if (move === "replace" || !view?.goBack()) view?.replace(last ?? start);
    this.services.open({ path, tab });
  }

  /**
   * Whether a page goes by itself to where it was sent back from, such as an accepted invitation, whose server leads every
   * visit on into the group: it would open that again and again. One that is sent back is noted.
   */
  #leadsOn({ id, start, inSight }: ShellView, path: string, move: PageMove): boolean {
    const from = resolvedPath(path);
    const last = this.#sentBack.get(id);
    const isAgain = last?.from === from;
    // The second tap of a double tap reaches the page when the first has already covered it.
    if (isAgain && this.now() - last.at < DOUBLE_TAP_MS) return false;
    // An invitation is read again when its user comes back to it.
    if (isAgain && (!inSight || (isInvitation(start) && move === "load"))) return true;
    this.#sentBack.set(id, { from, at: this.now() });
    return false;
  }

  /**
   * A page that lands on the sign-in page lacks the session. One that lands there again can't be helped, unless all
   * has been well for a while in between.
   */
  #repairLogin({ id, view, start }: ShellView, token: string): void {
    const wellSince = this.#repaired.get(id);
    const failed = wellSince === null || (wellSince !== undefined && this.now() - wellSince < WELL_AFTER_MS);
    if (failed) {
      this.#signingOut = true;
      this.services.signOut("loginBroken");
      return;
    }
    this.#repaired.set(id, null);
    view?.inject(sessionCookieScript(token, start));
  }

  /** Whether a path belongs on another screen than the one whose page went there. */
  #leavesScreen({ start, pop }: ShellView, path: string): boolean {
    if (loginToken(path) !== null) return true;
    if (resolvedPath(path) === resolvedPath(start)) return false;
    const ownProfile = this.services.ownProfile();
    const rootTab = rootPageTab(path, ownProfile);
    // A tab whose root is a server page has several paths for it.
    if (rootTab) return rootTab !== rootPageTab(start, ownProfile);
    // The root of a tab has no header, and so no title or way back for another page.
    if (!pop) return true;
    const route = nativeRouteFor(path);
    return route !== null && !sameScreen(route, nativeRouteFor(start));
  }

  #remember(id: string, path: string): void {
    if (this.#paths.get(id) === path) return;
    this.#paths = new Map(this.#paths).set(id, path);
    for (const listener of this.#listeners) listener();
  }
}
