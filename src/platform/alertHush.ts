import { steadyNow } from "./steadyClock";

/** All that a sign-out breaks off has failed by then. */
const HUSH_MS = 1000;

let until = 0;

/** What the last user's requests have to say now is nobody's business any more. */
export function hushAlerts(): void {
  until = steadyNow() + HUSH_MS;
}

export function alertsAreHushed(): boolean {
  return steadyNow() < until;
}
