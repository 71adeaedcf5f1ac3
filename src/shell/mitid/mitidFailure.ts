import type { mitidMessages } from "@/account/mitidMessages";

export interface MitidFailure {
  message: keyof (typeof mitidMessages)["da"];
  /** Whether the people behind the app should hear of it. */
  report: boolean;
}

const FAILURES: Partial<Record<string, MitidFailure>> = {
  cprAlreadyBound: { message: "cprAlreadyBound", report: false },
  validationFailed: { message: "notConfirmed", report: true },
  badRequest: { message: "notConfirmed", report: true },
  unauthenticated: { message: "signInFirst", report: false },
  rateLimited: { message: "rateLimited", report: false },
  offline: { message: "offline", report: false },
  browser_locked: { message: "windowFailed", report: false },
  flowExpired: { message: "flowExpired", report: false },
  stateMismatch: { message: "flowExpired", report: true },
  server_error: { message: "mitidUnavailable", report: true },
  temporarily_unavailable: { message: "mitidUnavailable", report: true },
};

/** What to tell the user when a verification fails for a reason; null when they gave it up themselves. */
export function mitidFailure(reason: string): MitidFailure | null {
  if (reason === "user_aborted") return null;
  const known = Object.hasOwn(FAILURES, reason) ? FAILURES[reason] : undefined;
  return known ?? { message: "unexpected", report: true };
}
