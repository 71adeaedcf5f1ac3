import { WEB_HOST } from "@/session/config";
import {
  holdLink,
  incomingLink,
  isMitidReturn,
  loginLinkArrived,
  loginLinkToken,
  mitidReturnLink,
  webPathOfLink,
} from "@/shell/links";
import { FRONT_ROUTE } from "./frontRoute";

/** Sees every link that the phone hands to the app, before any routing; null when there is nothing to show. */
export function redirectSystemPath({
  path: link,
  initial,
}: {
  path: string;
  initial: boolean;
}): string | null {
  try {
    if (isMitidReturn(link)) {
      mitidReturnLink(link);
      return null;
    }
    const token = loginLinkToken(link, WEB_HOST);
    if (token !== null) {
      loginLinkArrived(token);
      return null;
    }
    const path = webPathOfLink(link, WEB_HOST);
    if (path === null) return link;
    if (path === "/") return FRONT_ROUTE;
    if (initial || !incomingLink.open) {
      holdLink(path);
      return FRONT_ROUTE;
    }
    incomingLink.open(path);
    return null;
  } catch {
    return link;
  }
}
