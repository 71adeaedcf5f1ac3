import { apiFetch } from "./api/transport";

/** A connection that has brought nothing for so long is dead, though it may never say so. */
const LIMIT_MS = 30_000;

/**
 * Asks the server as `apiFetch` does, but not for ever: somebody who signs in waits for the answer, and questions about
 * the account that pile up would hold all the connections that a phone opens to one server.
 */
export const fetchInTime: typeof apiFetch = async (path, options) => {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(), LIMIT_MS);
  const answer = await apiFetch(path, { ...options, signal: request.signal });
  clearTimeout(timer);
  return answer;
};
