/** How the identity broker sent the user back. */
export type MitidReturn =
  { code: string; state: string } | { reason: string; detail: string | undefined; state: string | undefined };

export function mitidReturn(address: string): MitidReturn {
  const { code, state, error, error_description: detail } = queryOf(address);
  if (code && state) return { code, state };
  const aborted = detail === "user_aborted" || detail === "User cancelled" || error === "user_aborted";
  return { reason: aborted ? "user_aborted" : error || "noCode", detail, state };
}

/** The pairs of the address's query; whatever can't be read is left out. */
function queryOf(address: string): Partial<Record<string, string>> {
  const [beforeFragment = ""] = address.split("#");
  const pairs: Partial<Record<string, string>> = {};
  for (const piece of (beforeFragment.split("?")[1] ?? "").split("&")) {
    const equals = piece.indexOf("=");
    if (equals < 1) continue;
    try {
      const name = decodeURIComponent(piece.slice(0, equals));
      pairs[name] = decodeURIComponent(piece.slice(equals + 1).replaceAll("+", " "));
    } catch {
      // Broken percent-encoding costs this pair alone.
    }
  }
  return pairs;
}
