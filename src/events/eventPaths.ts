import type { MapPoint } from "@/session/records";
import type { EventRecord } from "./records";

/** The server's page where people without an account sign up. */
export function eventSignupPagePath(id: number): string {
  return `/begivenheder/${id}/tilmeld`;
}

/** What is shared of an event: its sign-up page, as long as that is of use. */
export function eventSharePath(
  { id, openSignup, startsAt, endsAt }: Pick<EventRecord, "id" | "openSignup" | "startsAt" | "endsAt">,
  now = Date.now(),
): string {
  const isOver = Date.parse(endsAt ?? startsAt) <= now;
  return openSignup && !isOver ? eventSignupPagePath(id) : `/begivenheder/${id}`;
}

/** Directions to a place, on the map service's own page. */
export function routeHref({ lat, lng }: MapPoint): string {
  return `https://www.google.com/maps/dir/?api=1&destination=${lat},${lng}`;
}

/** A colon before a digit begins a port. */
const SCHEME = /^[a-z][a-z0-9+.-]*:(?!\d)/i;

/** The web address in what somebody typed as a link, or null: other schemes, and hidden passwords, aren't followed. */
export function locationHref(typed: string | null | undefined): string | null {
  const text = typed?.trim();
  if (!text) return null;
  const address = SCHEME.test(text) ? text : `https://${text}`;
  if (!/^https?:\/\//i.test(address)) return null;
  try {
    const url = new URL(address);
    return url.username === "" && url.password === "" ? url.href : null;
  } catch {
    return null;
  }
}
