import type { IoniconName } from "@/ui/icons/Ionicons";
import { decoded } from "./decoded";

/** The dock's tabs. */
export type TabKey = "feed" | "grupper" | "begivenheder" | "beskeder" | "notifikationer" | "profil";

/** The tabs that host the shared stack of screens; the messages tab has a stack of its own. */
export type StackTab = Exclude<TabKey, "beskeder">;

export interface TabEntry {
  key: TabKey;
  /** The tab's root page on the server. */
  path: string;
  icon: IoniconName;
  /** The tab shows the app's own glyph. */
  glyph?: true;
  /** A Feather icon in place of `icon`. */
  feather?: "calendar" | "bell";
  /** The tab shows the messages icon. */
  messages?: true;
}

export const TABS: readonly TabEntry[] = [
  { key: "feed", path: "/feed", icon: "home-outline", glyph: true },
  { key: "grupper", path: "/grupper/mine", icon: "people-outline" },
  { key: "begivenheder", path: "/begivenheder", icon: "calendar-outline", feather: "calendar" },
  { key: "beskeder", path: "/beskeder", icon: "chatbubble-ellipses-outline", messages: true },
  { key: "notifikationer", path: "/notifikationer", icon: "notifications-outline", feather: "bell" },
  { key: "profil", path: "/profil", icon: "person-circle-outline" },
];

/** An address of the router. */
export type Route = `/${string}`;

/** How a server path opens. */
export type RouteTarget =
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

interface PathParts {
  /** What precedes query and fragment, decoded. */
  own: string;
  /** The raw query, without its question mark. */
  query: string;
  /** The raw fragment, without its hash sign. */
  fragment: string;
}

function partsOf(path: string): PathParts {
  const [beforeFragment = "", fragment = ""] = path.split("#");
  const [own = "", query = ""] = beforeFragment.split("?");
  return { own: decoded(own), query, fragment };
}

const withQuery = <Path extends string>(route: Path, query: string) =>
  query === "" ? route : (`${route}?${query}` as const);

// "mine" and "opret" are pages of their own; a group may still be called "minegruppe".
const SLUG = "(?!(?:mine|opret)(?:/|$))[^/]+";
const ADMIN_PAGES =
  "anmodninger|moderering|spam|medlemmer|invitationer|indstillinger|faner|undergrupper|statistik|massepost|bot";
const GROUP_PAGES = `om|begivenheder|medlemmer|medier|dokumenter(?:/\\d+)?|undergrupper|emojis|admin(?:/(?:${ADMIN_PAGES}))?`;
const SETTINGS = "/indstillinger(?:/(?:konto|notifikationer|privatliv|udseende|verificering))?";

/** The page within a thread that a link names: the comments to show, and whether to write or edit. */
function threadQuery({ query, fragment }: PathParts): string {
  const comments = /^kommentar-(\d+(?:,\d+)*)$/.exec(fragment)?.[1];
  const focus = new URLSearchParams(query).get("fokus");
  return [
    comments === undefined ? null : `kommentar=${comments}`,
    focus === "1" || focus === "rediger" ? `fokus=${focus}` : null,
  ]
    .filter((part) => part !== null)
    .join("&");
}

function newConversation(query: string): string {
  const params = new URLSearchParams(query);
  for (const [servers, own] of [
    ["til-id", "toUserId"],
    ["opslag", "post"],
    ["gruppe", "group"],
  ] as const) {
    const value = params.get(servers);
    if (value) return `/beskeder/ny?${own}=${encodeURIComponent(value)}`;
  }
  return "/beskeder/ny";
}

/** The native route for a path that `pattern` matches; null leaves the path to the rules below. */
type Rule = [pattern: RegExp, route: (match: string[], parts: PathParts) => string | null];

const sameWithQuery: Rule[1] = ([, route = ""], { query }) => withQuery(route, query);
const same: Rule[1] = ([, route = ""]) => route;

const RULES: readonly Rule[] = [
  [/^(\/beskeder)\/?$/, same],
  [/^\/beskeder\/ny$/, (_, { query }) => newConversation(query)],
  [/^(\/beskeder\/(?:anmodninger|\d+))$/, same],
  [
    new RegExp(`^(?:/grupper/(${SLUG}))?(/opslag/\\d+)/?$`),
    ([, slug, post = ""], parts) => {
      const group = slug === undefined ? "" : `/grupper/${encodeURIComponent(slug)}`;
      return withQuery(group + post, threadQuery(parts));
    },
  ],
  [/^\/begivenheder\/\d+(\/opslag\/\d+)\/?$/, ([, post = ""], parts) => withQuery(post, threadQuery(parts))],
  [
    new RegExp(`^/grupper/(${SLUG})((?:/(?:${GROUP_PAGES}))?)/?$`),
    ([, slug = "", page = ""], { query }) => withQuery(`/grupper/${encodeURIComponent(slug)}${page}`, query),
  ],
  [/^(\/afgoerelser\/\d+)\/?$/, same],
  [/^(\/begivenheder\/\d+\/diskussion)\/?$/, same],
  [/^(\/begivenheder\/opret)\/?$/, sameWithQuery],
  [
    /^\/begivenheder\/?$/,
    (_, { query }) => {
      const params = new URLSearchParams(query);
      if (params.get("opret") !== "1") return null;
      params.delete("opret");
      return withQuery("/begivenheder/opret", params.toString());
    },
  ],
  [
    /^(\/begivenheder\/\d+)\/?$/,
    ([, event = ""], { query }) => {
      const section = new URLSearchParams(query).get("rediger") ?? "";
      return ["info", "details", "groups"].includes(section)
        ? `${event}/rediger?del=${section}`
        : withQuery(event, query);
    },
  ],
  [/^\/grupper\/?$/, (_, { query }) => withQuery("/udforsk", query)],
  [/^(\/profil\/\d+)\/?$/, sameWithQuery],
  [/^(\/velkommen|\/inviter)\/?$/, same],
  [new RegExp(`^(${SETTINGS})/?$`), sameWithQuery],
  [/^(\/soeg)\/?$/, sameWithQuery],
  // A sub-group is still created on the server's page.
  [
    /^(\/grupper\/opret)\/?$/,
    ([, route = ""], { query }) => (new URLSearchParams(query).has("parent_group_id") ? null : route),
  ],
];

/** The route of the app that shows a server path, or null when only the server's page does. */
export function nativeRouteFor(path: string): Route | null {
  const parts = partsOf(path);
  for (const [pattern, route] of RULES) {
    const match = pattern.exec(parts.own);
    const found = match && route(match, parts);
    if (found && isRoute(found)) return found;
  }
  return null;
}

function isRoute(text: string): text is Route {
  return text.startsWith("/");
}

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
export function webTabFor(path: string): StackTab {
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

export function webScreenRoute(path: string): Route {
  return `/web?path=${encodeURIComponent(path)}`;
}

/** The messages tab's own variant of a profile or post route. */
export function beskederStackRoute(route: string): Route | null {
  const hosted = /^\/(?:profil\/\d+|(?:grupper\/[^/?]+\/)?opslag\/\d+)(?:\?|$)/;
  return hosted.test(route) ? `/beskeder${route}` : null;
}

function screenKey(route: string): string {
  const [screen = "", query] = route.split("?");
  if (screen !== "/udforsk") return screen.replace(/^\/grupper\/[^/]+(?=\/opslag\/)/, "");
  const params = new URLSearchParams(query);
  const search = {
    place: params.get("place") ?? params.get("location"),
    q: params.get("q"),
    group: params.get("group"),
  };
  return JSON.stringify([screen, search.place || null, search.q || null, search.group || null]);
}

/** Whether two native routes show the same screen, whatever their queries ask of it. */
export function sameScreen(route: string, other: string | null): boolean {
  return other !== null && screenKey(route) === screenKey(other);
}

/** The tab that a router segment such as "(feed)" names. */
export function stackTabOf(segment: string | undefined): StackTab | null {
  const key = segment?.replace(/[()]/g, "") ?? "";
  return isStackTab(key) ? key : null;
}

/**
 * The pathnames that the app takes over from a web page. The pattern's text is also written into every page's
 * script, so it keeps to what all script engines read alike.
 */
export function takeOverPattern(ownProfile?: string): RegExp {
  const paths = [
    "/beskeder(?:/(?:\\d+|ny|anmodninger))?",
    "/feed(?:/nyheder)?",
    "/notifikationer",
    SETTINGS,
    "/grupper(?:/(?:mine|opret))?",
    `/grupper/${SLUG}(?:/(?:${GROUP_PAGES}|opslag/\\d+))?`,
    "/opslag/\\d+",
    "/begivenheder(?:/opret|/\\d+(?:/diskussion|/opslag/\\d+)?)?",
    "/profil(?:/\\d+)?",
    "/afgoerelser/\\d+",
    "/soeg",
    "/velkommen",
    "/inviter",
    "/verificer",
  ];
  if (ownProfile !== undefined) paths.push(ownProfile.replace(/[.*+?^${}()|[\]\\]/g, "\\$&"));
  return new RegExp(`^(?:${paths.join("|")})/?$`);
}

export function hidesDock(path: string): boolean {
  return DOCK_HIDDEN_ROUTES.test(path);
}
