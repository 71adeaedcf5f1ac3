import { BASE_PATH } from "@/platform/basePath";
import { FRONT_ROUTE } from "./frontRoute";
import { redirectSystemPath } from "./redirectSystemPath";
import { serverPathOf } from "./serverPathOf";

/** A route that is named with its tab, or lies above the tabs: this is how screens are tried to which no link leads. */
const NO_LINK = /^\/(?:\(tabs\)\/|skriv\?)/;

/**
 * What a phone's system does with links. The address with which the client is opened in a browser counts as the
 * link that started it, and the event `kavro:link` with a link as its detail as one tapped later.
 */
export function followSystemLinks(): void {
  const { pathname, search, hash } = window.location;
  const route = (pathname.slice(BASE_PATH.length) || "/") + search;
  if (!NO_LINK.test(route)) {
    const shown = redirectSystemPath({ path: `kavro:/${serverPathOf(route)}${hash}`, initial: true });
    // Before the router reads the address.
    window.history.replaceState(null, "", BASE_PATH + (shown ?? FRONT_ROUTE));
  }

  window.addEventListener("kavro:link", (event) => {
    if (event instanceof CustomEvent) redirectSystemPath({ path: String(event.detail), initial: false });
  });
}
