import { ctx as routeFiles } from "expo-router/_ctx";
import { BASE_PATH } from "@/platform/basePath";
import { WEB_HOST } from "@/session/config";
import { nativeRouteFor } from "@/shell/nativeRoutes";
import { rootHref, rootPageTab } from "@/shell/paths";
import { FRONT_ROUTE } from "./frontRoute";
import { redirectSystemPath } from "./redirectSystemPath";
import { serverPathOf } from "./serverPathOf";

/** A route that is named with its tab, or lies above the tabs. */
const NO_LINK = /^\/(?:\(tabs\)\/|skriv\?)/;

/**
 * The first page of a tab, or a route to whose screen no link leads, as the router opens it: the page can still be
 * reloaded there. Null for others.
 */
function ownRoute(route: string): string | null {
  const page = serverPathOf(route);
  const tab = rootPageTab(page);
  if (tab !== null) {
    const href = rootHref(tab, page);
    // What a tab does with a query needs a router that is there already.
    return href.includes("?") ? null : href;
  }
  const path = route.replace(/\?.*/, "");
  if (serverPathOf(path) !== path || nativeRouteFor(route) !== null) return null;
  const file = routeFiles.keys().find((name) => {
    const pattern = name.replace(/^\.|\/\([^)]*\)|(?:\/index)?\.tsx$/g, "").replaceAll(/\[\w+\]/g, "[^/]+");
    return new RegExp(`^${pattern}$`).test(path);
  });
  if (file === undefined) return null;
  // Without a name, the router takes any tab that has the screen.
  return file.startsWith("./(tabs)/(feed,") ? `/(tabs)/(feed)${route}` : route;
}

/**
 * What a phone's system does with links. The address with which the client is opened in a browser counts as the
 * link that started it, and the event `kavro:link` with a link as its detail as one tapped later.
 */
export function followSystemLinks(): void {
  const { pathname, search, hash } = window.location;
  const route = (pathname.slice(BASE_PATH.length) || "/") + search;
  if (!NO_LINK.test(route)) {
    const shown =
      ownRoute(route) ??
      redirectSystemPath({ path: `https://${WEB_HOST}${serverPathOf(route)}${hash}`, initial: true });
    // Before the router reads the address.
    window.history.replaceState(null, "", BASE_PATH + (shown ?? FRONT_ROUTE));
  }

  window.addEventListener("kavro:link", (event) => {
    if (event instanceof CustomEvent) redirectSystemPath({ path: String(event.detail), initial: false });
  });
}
