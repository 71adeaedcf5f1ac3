import { decoded } from "./decoded";

type Taker<T> = (value: T) => void;

/** The address to which the identity broker sends the user back. */
export const MITID_RETURN = "kavro://verificer";

/** The server path that a link to the app or to the service's web host names. */
export function webPathOfLink(link: string, webHost: string): string | null {
  const own = /^kavro:\/\/\/?/i.exec(link);
  if (own) return `/${link.slice(own[0].length)}`;
  const host = `https://${webHost}`;
  if (link.slice(0, host.length).toLowerCase() !== host.toLowerCase()) return null;
  const rest = link.slice(host.length).replace(/^:443(?=[/?#]|$)/, "");
  if (rest.startsWith("/")) return rest;
  return /^(?:[?#]|$)/.test(rest) ? `/${rest}` : null;
}

export function isMitidReturn(link: string): boolean {
  return /^kavro:\/\/\/?verificer(?:[/?#]|$)/i.test(link);
}

export function loginLinkToken(link: string, webHost: string): string | null {
  const token = /^\/adgang\/([^/?#]+)/.exec(webPathOfLink(link, webHost) ?? "")?.[1];
  return token === undefined ? null : decoded(token);
}

/**
 * The slots below hand a link over to whoever can act on it, now or as soon as that part of the app is there.
 * They live as long as the process; nothing of them is stored.
 */
export const mitidLink: { take: Taker<string> | null; pending: string | null } = {
  take: null,
  pending: null,
};

export function mitidReturnLink(link: string): void {
  if (mitidLink.take) mitidLink.take(link);
  else mitidLink.pending = link;
}

const loginLink: { take: Taker<string> | null; pending: string | null; last: string | null } = {
  take: null,
  pending: null,
  last: null,
};

/** The phone may deliver one link twice: a token counts once, until it is forgotten. */
export function loginLinkArrived(token: string): void {
  if (token === loginLink.last) return;
  loginLink.last = token;
  if (loginLink.take) loginLink.take(token);
  else loginLink.pending = token;
}

/** Lets the same login link work again. */
export function forgetLoginLink(token: string): void {
  if (loginLink.last === token) loginLink.last = null;
}

export function takeLoginLinks(taker: Taker<string>): () => void {
  loginLink.take = taker;
  const { pending } = loginLink;
  loginLink.pending = null;
  if (pending !== null) taker(pending);
  return () => {
    if (loginLink.take === taker) loginLink.take = null;
  };
}

/** Opens a path at once while the signed-in app runs. */
export const incomingLink: { open: Taker<string> | null } = { open: null };

/** A path that waits until somebody is signed in. */
export const heldLink: { path: string | null } = { path: null };
const heldLinkListeners = new Set<() => void>();

export function holdLink(path: string | null): void {
  heldLink.path = path;
  // A copy: a listener may subscribe anew while it is told, and would be told for ever.
  Array.from(heldLinkListeners).forEach((listener) => listener());
}

export function onHeldLink(listener: () => void): () => void {
  heldLinkListeners.add(listener);
  return () => heldLinkListeners.delete(listener);
}

export function isInvitation(path: string): boolean {
  return /^\/invitationer\/[^/?#]/.test(path);
}

export function isEventSignup(path: string): boolean {
  return /^\/begivenheder\/\d+\/tilmeld\/?(?:[?#]|$)/.test(path);
}

/**
 * The web page that starts a MitID verification; the app runs its own flow in its place. The page's own return
 * leg bears a code, a state or an error, and `web` marks the page that the app itself opens.
 */
export function isWebMitidStart(path: string): boolean {
  return /^\/verificer\/?(?:[?#]|$)/.test(path) && !/[?&](?:code|state|error|web)=/.test(path);
}
