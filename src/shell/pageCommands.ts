import { KAVRO_ORIGIN, KAVRO_URL } from "@/session/config";
import { literal } from "./bridge";

/** Short scripts that the app runs in a page. Each ends in true, as the phone's web view asks. */

export function goScript(path: string, replace = false): string {
  const target = replace ? `${literal(path)}, true` : literal(path);
  return `if (window.__kavroShell) window.__kavroShell.go(${target}); true;`;
}

export const HISTORY_BACK_SCRIPT = "history.back(); true;";

export function menuAnswerScript(id: string, key: string, emoji?: string): string {
  const detail = literal({ id, key, emoji });
  return `window.dispatchEvent(new CustomEvent("kavro:native-menu", { detail: ${detail} })); true;`;
}

export function themeScript(theme: "light" | "dark"): string {
  return `try { localStorage.setItem("kavro-theme", ${literal(theme)}); } catch (error) {}
document.documentElement.classList.toggle("dark", ${literal(theme === "dark")}); true;`;
}

/**
 * Gives a page that has lost its login the session, and starts it anew. The page may have moved to another
 * origin since it spoke: the session is written only where it belongs.
 */
export function sessionCookieScript(token: string, startPath: string): string {
  const secure = KAVRO_URL.startsWith("https:") ? "; secure" : "";
  return `if (location.origin === ${literal(KAVRO_ORIGIN)}) {
  document.cookie = ${literal(`_t=${token}; path=/; samesite=lax${secure}`)};
  location.replace(${literal(KAVRO_URL + startPath)});
} true;`;
}
