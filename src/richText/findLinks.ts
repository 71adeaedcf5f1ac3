/**
 * The first web address in a text as it is written, in markdown. Only the first candidate counts: when that is no
 * address after all, the text has none.
 */
export function findFirstUrl(text: string | null | undefined): string | null {
  const [first] = proseOf(text).match(CANDIDATE) ?? [];
  return first === undefined ? null : addressIn(first);
}

/** Every web address in a text as it is written, each once. */
export function findAllUrls(text: string | null | undefined): string[] {
  const candidates = proseOf(text).match(ALL_CANDIDATES) ?? [];
  return [...new Set(candidates.map(addressIn).filter((address) => address !== null))];
}

/** The first link in a rendered body that leads to a page: mentions and hashtags are links as well. */
export function findFirstLinkInHtml(html: string | null | undefined): string | null {
  return findLinksInHtml(html)[0] ?? null;
}

/** As `findFirstLinkInHtml`, but all of them, each as it stands in the HTML. */
export function findLinksInHtml(html: string | null | undefined): string[] {
  return [...(html ?? "").matchAll(LINK_TAG)]
    .filter(([tag]) => !NAMES_SOMETHING.test(tag))
    .map(([, , href = ""]) => href);
}

const CANDIDATE = /https?:\/\/[^\s<>"'`]*/;
const ALL_CANDIDATES = new RegExp(CANDIDATE, "g");
const HAS_DOMAIN = /^https?:\/\/[^/.\s]+\.[^/\s]/;
const LINK_TAG = /<a\b[^>]*\bhref=(["'])(https?:\/\/[^"']*)\1[^>]*>/gi;
const NAMES_SOMETHING = /class=(["'])[^"']*\b(?:mention|hashtag)\b[^"']*\1/i;

/** The text without its pictures and code, whose addresses aren't meant as links. */
function proseOf(text: string | null | undefined): string {
  return (text ?? "").replace(/!\[[^\]]*\]\([^)]*\)/g, " ").replace(/`[^`]*`/g, " ");
}

function addressIn(candidate: string): string | null {
  const address = trimTrailingPunctuation(candidate);
  return HAS_DOMAIN.test(address) ? address : null;
}

/** What ends a sentence or a bold stretch isn't part of the address, nor is a bracket that was opened before it. */
function trimTrailingPunctuation(candidate: string): string {
  const count = (character: string) => candidate.split(character).length - 1;
  let roundLeft = count(")") - count("(");
  let squareLeft = count("]") - count("[");
  let end = candidate.length;
  for (; end > 0; end--) {
    const last = candidate.charAt(end - 1);
    if (last === ")" && roundLeft > 0) roundLeft--;
    else if (last === "]" && squareLeft > 0) squareLeft--;
    else if (!".,;:!?*".includes(last)) break;
  }
  return candidate.slice(0, end);
}
