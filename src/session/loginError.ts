import { errorCode } from "./api/ApiError";
import type { TransportResponse } from "./api/records";
import type { LoginFailure } from "./records";

/** What to tell somebody whose sign-in didn't succeed. The server's own reason goes before the status. */
export function loginError({ status, body }: TransportResponse): LoginFailure {
  const code = errorCode(body);
  if (code === "invalidCredentials") return "invalidCredentials";
  if (code === "gone") return "linkGone";
  if (code === "rateLimited" || status === 429) return "rateLimited";
  return status === 0 ? "offline" : "unknown";
}
