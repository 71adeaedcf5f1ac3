const SCHEME = /^[a-z][a-z\d+.-]*:/i;
const MAIL_ADDRESS = /^[^@/]+@[^@/]+\.[^@/]+$/;
const LINK = /^(?:https?:\/\/[^/?#\s]|mailto:.)/i;

/** The link that somebody means who types an address, or null when it can't be one. */
export function linkHref(typed: string): string | null {
  const address = typed.trim();
  if (!address || /\s/.test(address)) return null;
  const link = SCHEME.test(address)
    ? address
    : `${MAIL_ADDRESS.test(address) ? "mailto:" : "https://"}${address}`;
  return LINK.test(link) ? link : null;
}
