import { KAVRO_URL } from "@/session/config";
import { openInBrowser } from "@/platform/pages/browser";
import { isForBrowser, isWebMitidStart, loginLinkArrived, loginToken } from "./links";
import { type Route } from "./nativeRoutes";
import { openingSteps, type OpenRequest } from "./openingSteps";
import { stackTabOf, type StackTab } from "./paths";

interface ShellRouter {
  push: (href: Route, options?: { withAnchor?: boolean }) => void;
  navigate: (href: Route, options?: { withAnchor?: boolean }) => void;
  dismissTo: (href: Route) => void;
}

/** Within this time, the same screen once more is the second tap of a double tap. */
export const DOUBLE_TAP_MS = 400;

/** Knows where the user is, and opens server paths from there. */
export class ShellNavigator {
  #ownProfile: string | undefined;
  #tabsShow = false;
  #tab: StackTab | null = null;
  #inMessages = false;
  readonly #switchers = new Map<StackTab, () => void>();
  /** The tab from which the messages tab was last opened. */
  #opener: StackTab | null = null;
  /** What was to be opened while something covered the tabs. Only the newest waits. */
  #pending: OpenRequest | null = null;
  #lastPush = { href: "", at: 0 };
  #startMitid: ((path: string) => void) | null = null;

  constructor(
    private readonly router: ShellRouter,
    private readonly now = () => performance.now(),
  ) {}

  /** Hands over every path that starts an identity check, in place of opening it. */
  readonly takeMitidStarts = (start: (path: string) => void): (() => void) => {
    this.#startMitid = start;
    return () => {
      this.#startMitid = null;
    };
  };

  /** The router shows another route, whose parts are `segments`. */
  readonly moved = (segments: readonly string[], ownProfile?: string): void => {
    this.#ownProfile = ownProfile;
    this.#tabsShow = segments[0] === "(tabs)";
    if (!this.#tabsShow) return;
    this.#tab = stackTabOf(segments[1]);
    this.#inMessages = segments[1] === "beskeder";
    const pending = this.#pending;
    this.#pending = null;
    if (pending) this.open(pending);
  };

  readonly open = (request: OpenRequest): void => {
    // Members write links too: opened as a page, this one would sign the user in to the account of whoever wrote it.
    const token = loginToken(request.path);
    if (token !== null) {
      loginLinkArrived(token);
      return;
    }
    if (isForBrowser(request.path)) {
      // Joined, not resolved: a path that begins with two slashes would name another host.
      openInBrowser(KAVRO_URL + request.path).catch(() => {});
      return;
    }
    if (!this.#tabsShow) {
      this.#pending = request;
      return;
    }
    if (isWebMitidStart(request.path)) {
      this.#startMitid?.(request.path);
      return;
    }
    const steps = openingSteps(request, {
      tab: this.#tab,
      inMessages: this.#inMessages,
      builtTabs: new Set(this.#switchers.keys()),
      ownProfile: this.#ownProfile,
    });
    for (const step of steps) {
      if (step.do === "showTab") this.#switchers.get(step.tab)?.();
      else if (step.do === "rememberOpener") this.#opener = step.tab;
      else if (step.do === "dismissTo") this.router.dismissTo(step.href);
      else if (step.do === "navigate") this.router.navigate(step.href, { withAnchor: step.withAnchor });
      else if (!this.#isSecondTap(step.href)) this.router.push(step.href, { withAnchor: step.withAnchor });
    }
  };

  #isSecondTap(href: Route): boolean {
    const last = this.#lastPush;
    this.#lastPush = { href, at: this.now() };
    return last.href === href && this.now() - last.at < DOUBLE_TAP_MS;
  }

  readonly openPath = (path: string): void => this.open({ path });
  readonly openWeb = (path: string): void => this.open({ path, webOnly: true });

  readonly registerStack = (tab: StackTab, bringToFront: (() => void) | null): void => {
    if (bringToFront) this.#switchers.set(tab, bringToFront);
    else this.#switchers.delete(tab);
  };

  readonly returnToOpener = (): boolean => {
    const opener = this.#opener;
    if (!opener) return false;
    this.#opener = null;
    if (opener === this.#tab) return true;
    const bringToFront = this.#switchers.get(opener);
    bringToFront?.();
    return bringToFront !== undefined;
  };
}
