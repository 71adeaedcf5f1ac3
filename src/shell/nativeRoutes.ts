import { encoded } from "@/session/api/seg";
import { decoded } from "./decoded";

/** An address of the router. */
export type Route = `/${string}`;

interface PathParts {
  /** What precedes query and fragment, decoded. */
  own: string;
  /** The raw query, without its question mark. */
  query: string;
  /** The raw fragment, without its hash sign. */
  fragment: string;
}

export function partsOf(path: string): PathParts {
  const [beforeFragment = "", fragment = ""] = path.split("#");
  const [own = "", query = ""] = beforeFragment.split("?");
  return { own: decoded(own), query, fragment };
}

export const withQuery = <Path extends string>(route: Path, query: string) =>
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
    if (value) return `/beskeder/ny?${own}=${encoded(value)}`;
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
      const group = slug === undefined ? "" : `/grupper/${encoded(slug)}`;
      return withQuery(group + post, threadQuery(parts));
    },
  ],
  [/^\/begivenheder\/\d+(\/opslag\/\d+)\/?$/, ([, post = ""], parts) => withQuery(post, threadQuery(parts))],
  [
    new RegExp(`^/grupper/(${SLUG})((?:/(?:${GROUP_PAGES}))?)/?$`),
    ([, slug = "", page = ""], { query }) => withQuery(`/grupper/${encoded(slug)}${page}`, query),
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
    "/adgang/.+",
  ];
  if (ownProfile !== undefined) paths.push(ownProfile.replace(/[.*+?^${}()|[\]\\]/g, "\\$&"));
  return new RegExp(`^(?:${paths.join("|")})/?$`);
}
