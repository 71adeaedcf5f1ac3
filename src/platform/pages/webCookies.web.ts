/** The cookie by which the server's own pages know who is signed in. */
const SESSION_COOKIE = "_t";

export function forgetWebSession(): void {
  if (typeof document !== "undefined") document.cookie = `${SESSION_COOKIE}=; path=/; max-age=0`;
}
