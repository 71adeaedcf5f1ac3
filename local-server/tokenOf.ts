import type { IncomingMessage } from "node:http";

/** The session token: the client sends it as a bearer token, the server's own pages as a cookie. */
export function tokenOf(request: IncomingMessage): string | null {
  const bearer = /^Bearer (.+)$/.exec(request.headers.authorization ?? "")?.[1];
  const cookie = /(?:^|;\s*)_t=([^;]+)/.exec(request.headers.cookie ?? "")?.[1];
  return bearer ?? cookie ?? null;
}
