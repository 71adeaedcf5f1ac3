import { succeeded } from "./api/answers";
import { errorCode } from "./api/ApiError";
import type { TransportResponse } from "./api/records";
import { isRecord } from "./isRecord";
import type { Me, SessionGrant } from "./records";

/**
 * Whether the server doesn't take the token. A busy server says nothing about the session, and neither does somebody on
 * the way to it, who doesn't speak as the server does.
 */
export function isRefusal({ status, body }: TransportResponse): boolean {
  if (status === 401) return true;
  return status >= 400 && status < 500 && status !== 408 && status !== 429 && errorCode(body) !== null;
}

/** Whether the server itself has said what became of a request, and not a busy one or somebody on the way to it. */
export function isHeard(answer: TransportResponse): boolean {
  return succeeded(answer) || isRefusal(answer);
}

/** The app draws with these parts at once. The stored account may be of an older version, the server's of a newer one. */
export function isAccount(value: unknown): value is Me {
  return (
    isRecord(value) && typeof value.id === "number" && [value.avatar, value.badges, value.can].every(isRecord)
  );
}

export function isGrant(value: unknown): value is SessionGrant {
  return isRecord(value) && typeof value.token === "string" && value.token !== "" && isAccount(value.user);
}
