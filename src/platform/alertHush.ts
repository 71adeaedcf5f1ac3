/** All that a sign-out breaks off has failed by then. */
const HUSH_MS = 1000;

let hushed: ReturnType<typeof setTimeout> | null = null;

/** What the last user's requests have to say now is nobody's business any more. */
export function hushAlerts(): void {
  if (hushed !== null) clearTimeout(hushed);
  hushed = setTimeout(() => {
    hushed = null;
  }, HUSH_MS);
}

export function alertsAreHushed(): boolean {
  return hushed !== null;
}
