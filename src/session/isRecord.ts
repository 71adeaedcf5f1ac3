/** For JSON that somebody else wrote: the server, a proxy on the way, or an older version of the app. */
export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}
