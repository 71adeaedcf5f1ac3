import { type Route } from "./nativeRoutes";
import { beskederStackRoute, rootHref, stackHref, targetFor, type StackTab } from "./paths";

export interface OpenRequest {
  path: string;
  /** The tab in which to open it; without one it opens where the user is. */
  tab?: StackTab;
  /** Show the server's page even where the app has a screen. */
  webOnly?: boolean;
}

/** Where the user is. */
export interface ShellPlace {
  /** The stack tab that shows; null in the messages tab. */
  tab: StackTab | null;
  inMessages: boolean;
  /** The tabs whose stacks exist, because they have been shown. */
  builtTabs: ReadonlySet<StackTab>;
  /** The user's own profile path. */
  ownProfile?: string;
}

type RouterStep =
  | { do: "showTab"; tab: StackTab }
  /** The messages tab is being opened from here. */
  | { do: "rememberOpener"; tab: StackTab }
  | { do: "push" | "navigate" | "dismissTo"; href: Route; withAnchor?: true };

/** What the router has to do, in this order, to open a path. */
export function openingSteps({ path, tab, webOnly }: OpenRequest, place: ShellPlace): RouterStep[] {
  const { ownProfile } = place;
  const target = targetFor(path, { ownProfile, tab: tab ?? place.tab ?? undefined, webOnly });

  if (target.kind === "beskeder") {
    const open: RouterStep = { do: "navigate", href: target.href, withAnchor: true };
    return place.tab ? [{ do: "rememberOpener", tab: place.tab }, open] : [open];
  }

  if (target.kind === "push" && place.inMessages && tab === undefined) {
    const href = beskederStackRoute(target.route);
    if (href !== null) return [{ do: "push", href }];
  }

  const shown = target.tab === place.tab;
  const built = shown || place.builtTabs.has(target.tab);
  const toTab: RouterStep[] = shown || !built ? [] : [{ do: "showTab", tab: target.tab }];
  if (target.kind === "root") {
    return [...toTab, { do: built ? "dismissTo" : "navigate", href: rootHref(target.tab, path) }];
  }
  const href = stackHref(target.tab, target.route);
  // A tab that was never shown gets its root page beneath the screen, so that going back ends there.
  return built ? [...toTab, { do: "push", href }] : [{ do: "push", href, withAnchor: true }];
}
