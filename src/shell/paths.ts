import type { FeatherName } from "@/ui/icons/Feather";
import type { IoniconName } from "@/ui/icons/Ionicons";
import { nativeRouteFor, partsOf, withQuery, type Route } from "./nativeRoutes";
import { encoded } from "@/session/api/seg";
import { readPath } from "@/session/readPath";

export type TabKey = "feed" | "grupper" | "begivenheder" | "beskeder" | "notifikationer" | "profil";

/** A tab, and how the dock draws it: `icon` stands where none of the others is given. */
export interface TabEntry {
  key: TabKey;
  /** The tab's root page on the server. */
  path: string;
  icon: IoniconName;
  /** The app's own letter. */
  glyph?: boolean;
  feather?: FeatherName;
  /** The icon that the app has for messages. */
  messages?: boolean;
}

/** The dock's tabs in their order. */
export const TABS: readonly TabEntry[] = [
  { key: "feed", path: "/feed", icon: "home-outline", glyph: true },
  { key: "grupper", path: "/grupper/mine", icon: "people-outline" },
  { key: "begivenheder", path: "/begivenheder", icon: "calendar-outline", feather: "calendar" },
  { key: "beskeder", path: "/beskeder", icon: "chatbubble-ellipses-outline", messages: true },
  { key: "notifikationer", path: "/notifikationer", icon: "notifications-outline", feather: "bell" },
  { key: "profil", path: "/profil", icon: "person-circle-outline" },
];

/** The tabs that host the shared stack of screens; the messages tab has a stack of its own. */
export type StackTab = Exclude<TabKey, "beskeder">;

/** How a server path opens. */
type RouteTarget =
  | { kind: "root"; tab: StackTab }
  | { kind: "beskeder"; href: Route }
  | { kind: "push"; tab: StackTab; route: Route };

/** Paths of web pages that cover the dock. Written into every page's script, where it is tested again. */
export const DOCK_HIDDEN_ROUTES =
  /^(?:\/beskeder\/[^/?]|\/kort\/naal|\/login|\/invitationer|\/u\/activate-account)/;

/** Routes of a tab's stack that cover the dock, as the router names them. */
export const DOCKLESS_SCREENS: ReadonlySet<string> = new Set([
  "[id]",
  "ny",
  "tilfoej",
  "opslag/[id]",
  "grupper/[slug]/opslag/[id]",
  "kort/naal",
]);

function isStackTab(key: string): key is StackTab {
  return key !== "beskeder" && TABS.some((tab) => tab.key === key);
}

const withoutSlash = (path: string) => (path.length > 1 ? path.replace(/\/$/, "") : path);

/** The tab whose root page a path is. `ownProfile` is the signed-in user's profile path. */
export function rootPageTab(path: string, ownProfile?: string): StackTab | null {
  const own = withoutSlash(partsOf(path).own);
  if (ownProfile !== undefined && own === ownProfile) return "profil";
  if (own === "/begivenheder" && /[?&]opret=1(?:[&#]|$)/.test(path)) return null;
  if (own === "/feed/nyheder") return "feed";
  const key = TABS.find((tab) => tab.path === own)?.key;
  return key !== undefined && isStackTab(key) ? key : null;
}

interface TargetOptions {
  ownProfile?: string;
  /** Where a pushed screen goes; without it the path decides. */
  tab?: StackTab;
  /** Show the server's page even where the app has a screen. */
  webOnly?: boolean;
}

export function targetFor(path: string, { ownProfile, tab, webOnly }: TargetOptions = {}): RouteTarget {
  const rootTab = rootPageTab(path, ownProfile);
  if (rootTab) return { kind: "root", tab: rootTab };
  const route = webOnly ? null : nativeRouteFor(path);
  if (route?.startsWith("/beskeder")) return { kind: "beskeder", href: route };
  return { kind: "push", tab: tab ?? webTabFor(path), route: route ?? webScreenRoute(path) };
}

/** The tab that a path belongs to by its beginning. */
function webTabFor(path: string): StackTab {
  if (path.startsWith("/notifikationer")) return "notifikationer";
  if (path.startsWith("/begivenheder")) return "begivenheder";
  if (path.startsWith("/grupper")) return "grupper";
  if (/^\/(?:profil|indstillinger|admin)/.test(path)) return "profil";
  return "feed";
}

export function stackHref(tab: StackTab, route: string): Route {
  return `/(tabs)/(${tab})${route}`;
}

/** The root page of a tab, with the query that a path brings. */
export function rootHref(tab: StackTab, path = ""): Route {
  const { own, query } = partsOf(path);
  const news = tab === "feed" && withoutSlash(own) === "/feed/nyheder";
  const parts = [query, news ? "tab=nyheder" : ""].filter((part) => part !== "");
  return withQuery(stackHref(tab, `/${tab}`), parts.join("&"));
}

/** The one href that opens a path from nowhere in particular. */
export function hrefFor(path: string): Route {
  const target = targetFor(path);
  if (target.kind === "root") return rootHref(target.tab, path);
  return target.kind === "beskeder" ? target.href : stackHref(target.tab, target.route);
}

function webScreenRoute(path: string): Route {
  return `/web?path=${encoded(path)}`;
}

/** The messages tab's own variant of a profile or post route. */
export function beskederStackRoute(route: string): Route | null {
  const hosted = /^\/(?:profil\/\d+|(?:grupper\/[^/?]+\/)?opslag\/\d+)(?:\?|$)/;
  return hosted.test(route) ? `/beskeder${route}` : null;
}

/** The tab that a router segment such as "(feed)" names. */
export function stackTabOf(segment: string | undefined): StackTab | null {
  const key = segment?.replace(/[()]/g, "") ?? "";
  return isStackTab(key) ? key : null;
}

export function hidesDock(path: string): boolean {
  return DOCK_HIDDEN_ROUTES.test(readPath(path) ?? "");
}
