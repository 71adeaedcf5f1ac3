import { inTime } from "./api/abortable";
import { apiFetch } from "./api/transport";

/**
 * Asks the server as `apiFetch` does, but not for ever: somebody who signs in waits for the answer, and questions about
 * the account that pile up would hold all the connections that a phone opens to one server.
 */
export const fetchInTime: typeof apiFetch = (path, options) =>
  inTime(options?.signal, (signal) => apiFetch(path, { ...options, signal }));
