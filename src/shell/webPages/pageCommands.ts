import { KAVRO_ORIGIN, KAVRO_URL } from "@/session/config";
import type { Look } from "@/ui/look";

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
  return `${storeTheme(theme)}
document.documentElement.classList.toggle("dark", ${literal(theme === "dark")}); true;`;
}

export function liveLookScript(look: Look): string {
  const percent = Math.round(look.scale * 100);
  return `(function () {
  ${storeLook(look)}
  var root = document.documentElement;
  root.style.fontSize = ${literal(percent === 100 ? "" : `${percent}%`)};
  root.classList.toggle("bold-text", ${literal(look.bold)});
  root.classList.toggle("high-contrast", ${literal(look.contrast)});
})(); true;`;
}

/** By this the server's pages know who is signed in. */
export function sessionCookie(token: string): string {
  const secure = KAVRO_URL.startsWith("https:") ? "; secure" : "";
  return `_t=${token}; path=/; samesite=lax${secure}`;
}

/**
 * Gives a page that has lost its login the session, and starts it anew. The page may have moved to another
 * origin since it spoke: the session is written only where it belongs.
 *
 * The cookie is read because writing doesn't wait for the browser, which might ask for the page without it: a page
 * that lands on the sign-in page again ends the session.
 */
export function sessionCookieScript(token: string, startPath: string): string {
  return `if (location.origin === ${literal(KAVRO_ORIGIN)}) {
  document.cookie = ${literal(sessionCookie(token))};
  void document.cookie;
  location.replace(${literal(KAVRO_URL + startPath)});
} true;`;
}

/** A value as it stands in a script. */
export const literal = (value: unknown) => JSON.stringify(value);

/** Where pages look for the theme as they start. */
export function storeTheme(theme: "light" | "dark"): string {
  return `try { localStorage.setItem("kavro-theme", ${literal(theme)}); } catch (error) {}`;
}

export function storeLook(look: Look): string {
  return `try {
    localStorage.setItem("kavro-text-size", ${literal(look.textSize)});
    localStorage.setItem("kavro-bold-text", ${literal(look.bold ? "1" : "0")});
    localStorage.setItem("kavro-high-contrast", ${literal(look.contrast ? "1" : "0")});
  } catch (error) {}`;
}
