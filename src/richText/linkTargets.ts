/** Whether a path or an address names a page of the service: a group, a post or an event. */
export function isInternalKavroUrl(link: string): boolean {
  const path = link.startsWith("/") ? link : parsed(link)?.pathname;
  if (path === undefined) return false;
  const [first, second, third, fourth] = segmentsOf(path);
  if (first === "grupper") return third === undefined ? second !== undefined : third === "opslag" && !!fourth;
  return (first === "opslag" || first === "begivenheder") && second !== undefined;
}

/** Whether two links lead to the same place, however they are written. */
export function sameLinkTarget(one: string | null | undefined, other: string | null | undefined): boolean {
  return !!one && !!other && canonicalLink(one) === canonicalLink(other);
}

/** The host of an address; what can't be read stays as it is. */
export function domainOf(address: string): string {
  return parsed(address)?.hostname ?? address;
}

/** Where in the app a link leads that stays on the server at `base`, else null. */
export function ownPath(link: string, base: string): string | null {
  // Parsers drop these or take them for slashes, so that the link would lead elsewhere than it seems to.
  // oxlint-disable-next-line no-control-regex
  if (/[\u0000-\u001f\u007f\\]/.test(link)) return null;
  const url = parsed(link, base);
  if (!url || url.origin !== parsed(base)?.origin || !/^\/(?![/\\])/.test(url.pathname)) return null;
  return url.pathname + url.search + url.hash;
}

/**
 * The web address that a link leads to. Ask `ownPath` first: the server's own paths have one as well. With a name before
 * the host, it would seem to lead to that.
 */
export function externalUrl(link: string, base: string): string | null {
  const url = parsed(link, base);
  return url && /^https?:$/.test(url.protocol) && !url.username && !url.password ? url.href : null;
}

function parsed(link: string, base?: string): URL | null {
  try {
    return new URL(link, base);
  } catch {
    return null;
  }
}

function segmentsOf(path: string): string[] {
  const [plain = ""] = path.split(/[?#]/, 1);
  return plain.split("/").filter(Boolean);
}

const ENTITIES: ReadonlyMap<string, string> = new Map([
  ["&amp;", "&"],
  ["&lt;", "<"],
  ["&gt;", ">"],
  ["&quot;", '"'],
  ["&#39;", "'"],
]);

function canonicalLink(link: string): string {
  const decoded = link.replace(/&(?:amp|lt|gt|quot|#39);/g, (entity) => ENTITIES.get(entity) ?? entity);
  return parsed(decoded)?.href ?? decoded;
}
