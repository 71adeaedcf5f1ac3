/** Whoever encodes a path more often than this is up to something, and a long one would take for ever. */
const MOST_TIMES = 4;
/** Of a plain letter or sign. */
const ESCAPE = /%[0-7][\da-f]/gi;

/** A path of the server without its query, as often decoded as it was encoded; null when that can't be done. */
export function decodedPath(path: string): string | null {
  try {
    let plain = decodeURIComponent(resolvedPath(path));
    // What is left may be a name's own percent sign, as in "100%dansk". The server's words are all of plain letters.
    for (let times = 1; plain.search(ESCAPE) >= 0; times += 1) {
      if (times === MOST_TIMES) return null;
      plain = plain.replace(ESCAPE, (escape) => decodeURIComponent(escape));
    }
    return plain;
  } catch {
    return null;
  }
}

/** A path of the server without its query, as a browser asks for it: nothing is decoded yet. */
export function resolvedPath(path: string): string {
  return new URL(`https://server/${path}`).pathname;
}

/**
 * What the server makes of a path, however it is written. All that is decided by a path is decided by this.
 *
 * Null when nobody can tell: with escapes that can't be decoded, and with dots that lead elsewhere only once they are
 * decoded, which some servers follow and others don't.
 */
export function readPath(path: string): string | null {
  const segments = decodedPath(path)
    ?.split(/[/\\]/)
    .filter((segment) => segment !== "");
  if (!segments || segments.includes(".") || segments.includes("..")) return null;
  return `/${segments.join("/")}`;
}
