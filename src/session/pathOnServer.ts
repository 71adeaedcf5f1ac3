import { KAVRO_ORIGIN, KAVRO_URL } from "./config";

/** The path of an address on the server, with its query and fragment; null for addresses elsewhere. */
export function pathOnServer(address: string): string | null {
  try {
    const { origin, pathname, search, hash } = new URL(address, KAVRO_URL);
    return origin === KAVRO_ORIGIN ? pathname + search + hash : null;
  } catch {
    return null;
  }
}
