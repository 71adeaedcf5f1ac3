import { readPath, resolvedPath } from "@/session/readPath";
import { decoded } from "./decoded";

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
  const path = webPathOfLink(link, webHost);
  return path === null ? null : loginToken(path);
}

/** The token of a path that signs in whoever opens it; null for all others. */
export function loginToken(path: string): string | null {
  // A token may hold an encoded slash, which would end it once the whole path is decoded.
  const written = /^\/+adgang\/+([^/]+)/i.exec(resolvedPath(path))?.[1];
  if (written !== undefined) return decoded(written);
  return /^\/adgang\/([^/]+)/i.exec(readPath(path) ?? "")?.[1] ?? null;
}

/**
 * Files and answers of the server. Members upload files: one that opened as a page of the app would run its scripts with
 * the user's session.
 */
const FILES = /^\/(?:media|api)(?:\/|$)/i;

/**
 * Pages by which an account is activated or gets a new password. Who needs them can't sign in yet; and as they may sign
 * in themselves, a page of the app would then be somebody else's.
 */
const ACCOUNT_PAGES = /^\/(?:u\/activate-account(?:\/|$)|login\/)/i;

/** Whether a path belongs to the browser, where nobody's session is; so does one of which nobody knows where it leads. */
export function isForBrowser(path: string): boolean {
  const read = readPath(path);
  return read === null || FILES.test(read) || ACCOUNT_PAGES.test(read);
}

/** Hands links over to whoever can act on them, now or as soon as that part of the app is there. */
class LinkSlot {
  #taker: ((link: string) => void) | null = null;
  #pending: string | null = null;

  /** Only the newest link waits, and no longer than the app runs. */
  readonly arrived = (link: string): void => {
    if (this.#taker) this.#taker(link);
    else this.#pending = link;
  };

  /** Replaces the taker before. The returned function gives the slot up, unless a newer taker has it by then. */
  readonly take = (taker: (link: string) => void): (() => void) => {
    this.#taker = taker;
    const pending = this.#pending;
    this.#pending = null;
    if (pending !== null) taker(pending);
    return () => {
      if (this.#taker === taker) this.#taker = null;
    };
  };
}

export const mitidLink = new LinkSlot();
export const mitidReturnLink = mitidLink.arrived;

const loginTokens = new LinkSlot();
export const takeLoginLinks = loginTokens.take;
let lastLoginToken: string | null = null;

/** The phone may deliver one link twice: a token counts once, until it is forgotten. */
export function loginLinkArrived(token: string): void {
  if (token === lastLoginToken) return;
  lastLoginToken = token;
  loginTokens.arrived(token);
}

/** Lets the same login link work again. */
export function forgetLoginLink(token: string): void {
  if (lastLoginToken === token) lastLoginToken = null;
}

/** Opens a path at once while the signed-in app runs. */
export const incomingLink: { open: ((path: string) => void) | null } = { open: null };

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
  return readPath(path)?.startsWith("/invitationer/") ?? false;
}

export function isEventSignup(path: string): boolean {
  return /^\/begivenheder\/\d+\/tilmeld$/.test(readPath(path) ?? "");
}

/**
 * The web page that starts a MitID verification; the app runs its own flow in its place. The page's own return
 * leg bears a code, a state or an error, and `web` marks the page that the app itself opens.
 */
export function isWebMitidStart(path: string): boolean {
  return readPath(path) === "/verificer" && !/[?&](?:code|state|error|web)=/.test(path);
}
