import { KAVRO_URL } from "./config";

/**
 * Whether an address of the server is a file or an answer, and no page. Members upload files: one that opened as a page
 * of the app would run its scripts with the user's session. These belong to the browser, which isn't signed in.
 */
export function isServerFile(address: string): boolean {
  try {
    const { origin, pathname } = new URL(address, KAVRO_URL);
    return origin === new URL(KAVRO_URL).origin && /^\/+(?:media|api)(?:\/|$)/i.test(pathname);
  } catch {
    return false;
  }
}
