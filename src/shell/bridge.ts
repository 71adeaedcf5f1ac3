/*
 * Builds the scripts that the app injects into its web views and reads the messages that pages
 * post back. bootstrapScript wraps fetch and the history methods and listens for clicks; what it
 * notices goes through post as JSON text, which parseBridgeMessage turns into a BridgeMessage for
 * the app to act on. liveLookScript changes a page that is already up. Values enter the scripts as
 * JSON through literal, so quotes and backslashes in them can't break the surrounding code. Within
 * a document, window.__kavroShell marks that the wrapping is done.
 */
import { APP_VERSION, KAVRO_ORIGIN } from "@/session/config";
import type { Look } from "@/ui/look";

/** Features of the app that a page may ask for; pages read the list from the html element. */
export const NATIVE_CAPS = ["event-discussion", "close", "mitid-banner", "pin-picker"] as const;

/**
 * A document's first report is "load"; the wrapped history methods give "push" and "replace", and
 * both popstate and hashchange give "pop". WebPages picks by this value how to send a page back,
 * so a new kind needs a branch there too.
 */
export type PageNavigation = "load" | "push" | "replace" | "pop";

/**
 * WebPages has no case for a menu; it falls through to the default branch there and is left to the
 * screen.
 */
export interface PageMenu {
  type: "menu";
  id: string;
  /** Where the pressed element lies, from the top left corner of the web view. */
  rect: { x: number; y: number; width: number; height: number };
  actions: PageMenuAction[];
  reactions?: { options: string[]; current?: string };
  hole?: boolean;
}

export interface PageMenuAction {
  key: string;
  label: string;
  destructive?: boolean;
  copy?: string;
  share?: string;
}

/** What a page posts to the app. */
export type BridgeMessage =
  | { type: "logout" }
  | { type: "accountDeleted" }
  | { type: "open"; path: string }
  | { type: "route"; path: string; nav: PageNavigation }
  | { type: "close" }
  | PageMenu
  | { type: "pin"; point?: unknown; address?: unknown; token?: unknown };

/**
 * Only the type is checked, and only for being a string. A type that the union doesn't know passes
 * as well and ends in the default branch of WebPages.onMessage, and the other fields arrive
 * unchecked.
 */
function isMessage(value: unknown): value is BridgeMessage {
  return typeof value === "object" && value !== null && "type" in value && typeof value.type === "string";
}

/**
 * Never throws: text that isn't JSON gives null, and so does JSON of another shape, such as 5,
 * null or {"type":1}.
 */
export function parseBridgeMessage(text: string): BridgeMessage | null {
  try {
    const value: unknown = JSON.parse(text);
    return isMessage(value) ? value : null;
  } catch {
    return null;
  }
}

/** A value as it stands in a script. */
export const literal = (value: unknown) => JSON.stringify(value);

/**
 * Only the source travels, so flags such as i are lost, and a pattern given to bootstrapScript has
 * to work without them. The JSON string doubles each backslash: \d is written as "\\d", which the
 * page's RegExp constructor reads as \d again.
 */
const pattern = (regExp: RegExp) => `new RegExp(${literal(regExp.source)})`;

/**
 * Returns script text and stores nothing itself. The try is part of that text, because
 * localStorage can throw where storage is denied, and the rest of the script must still run.
 */
function storeLook(look: Look): string {
  return `try {
    localStorage.setItem("kavro-text-size", ${literal(look.textSize)});
    localStorage.setItem("kavro-bold-text", ${literal(look.bold ? "1" : "0")});
    localStorage.setItem("kavro-high-contrast", ${literal(look.contrast ? "1" : "0")});
  } catch (error) {}`;
}

/** Applies a look to a page that is already shown. */
export function liveLookScript(look: Look): string {
  // Rounding hides floating-point remains: a scale of 1.15 times 100 is 114.99999999999999, which
  // becomes "115%".
  const percent = Math.round(look.scale * 100);
  // Stores the look as well as applying it, so that the next document finds the same values. The
  // closing true gives the web view a plain value as the script's result.
  return `(function () {
  ${storeLook(look)}
  var root = document.documentElement;
  root.style.fontSize = ${literal(percent === 100 ? "" : `${percent}%`)};
  root.classList.toggle("bold-text", ${literal(look.bold)});
  root.classList.toggle("high-contrast", ${literal(look.contrast)});
})(); true;`;
}

/**
 * The script that runs at the start of every document of a web view, before the page's own. It tells the page
 * what the app supports, hands sign-out and links to the app, and reports where the page goes.
 *
 * A web view also shows the identity broker's pages; there the script does nothing.
 */
export function bootstrapScript(
  dockSpace: number,
  hiddenRoutes: RegExp,
  takeOver: RegExp,
  pushed = false,
  theme = "system",
  embedded = false,
  waitStart?: number,
  look?: Look,
): string {
  // Order matters here. The origin check comes first, so foreign pages stay untouched; the
  // __kavroShell check keeps a second run from wrapping fetch and history twice; report("load")
  // comes last, when everything is in place. A DELETE of sessions/current is answered with a
  // made-up 204 and never reaches the server from here, while a DELETE of me is sent and reported
  // only if it succeeds. Clicks are caught in the capture phase, ahead of the page's own handlers.
  // Backslashes are doubled because this is a template string.
  return `(function () {
  if (location.origin !== ${literal(KAVRO_ORIGIN)}) return;

  ${waitStart === undefined ? "" : takeWaitStart(waitStart)}
  if (window.__kavroShell) return;

  try { localStorage.setItem("kavro-theme", ${literal(theme)}); } catch (error) {}
  ${look ? storeLook(look) : ""}

  var hiddenRoutes = ${pattern(hiddenRoutes)};
  var takeOver = ${pattern(takeOver)};

  function post(message) {
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(JSON.stringify(message));
  }

  // On the phone the script can run before the document has an html element.
  function withRoot(step) {
    if (document.documentElement) return step(document.documentElement);
    var observer = new MutationObserver(function () {
      if (!document.documentElement) return;
      observer.disconnect();
      step(document.documentElement);
    });
    observer.observe(document, { childList: true });
  }

  var pageFetch = window.fetch;
  window.fetch = function (input, init) {
    var path = "";
    try {
      var method = (init && init.method) || (input && input.method) || "GET";
      if (String(method).toUpperCase() === "DELETE") {
        path = String(typeof input === "string" ? input : (input && input.url) || input).split("?")[0];
      }
    } catch (error) {}
    if (/\\/api\\/v1\\/sessions\\/current$/.test(path)) {
      post({ type: "logout" });
      return Promise.resolve(new Response(null, { status: 204 }));
    }
    var answer = pageFetch.apply(window, arguments);
    if (!/\\/api\\/v1\\/me$/.test(path)) return answer;
    return answer.then(function (response) {
      if (response.ok) post({ type: "accountDeleted" });
      return response;
    });
  };

  var style = document.createElement("style");
  style.textContent = ${literal(dockStyle(dockSpace))};
  withRoot(function (root) {
    var marks = ${literal(pageMarks(pushed, embedded))};
    for (var name in marks) root.dataset[name] = marks[name];
    // A page that renders itself anew may replace its whole head.
    function keepStyle() {
      if (!style.isConnected) (document.head || root).appendChild(style);
    }
    keepStyle();
    new MutationObserver(keepStyle).observe(root, { childList: true, subtree: true });
  });

  window.addEventListener("click", function (event) {
    if (event.defaultPrevented || event.button !== 0) return;
    if (event.metaKey || event.ctrlKey || event.shiftKey || event.altKey) return;
    var link = event.target.closest && event.target.closest("a[href]");
    if (!link || link.hasAttribute("download")) return;
    if ((link.getAttribute("target") || "_self") !== "_self") return;
    var url;
    try { url = new URL(link.getAttribute("href"), document.baseURI); } catch (error) { return; }
    if (url.origin !== location.origin || url.pathname === location.pathname) return;
    if (!takeOver.test(url.pathname)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    post({ type: "open", path: url.pathname + url.search + url.hash });
  }, true);

  var reported = null;
  function report(nav) {
    var path = location.pathname + location.search + location.hash;
    if (path === reported) return;
    reported = path;
    withRoot(function (root) { root.dataset.nativeDock = hiddenRoutes.test(path) ? "hidden" : "shown"; });
    post({ type: "route", path: path, nav: nav });
  }
  ["push", "replace"].forEach(function (nav) {
    var move = history[nav + "State"];
    history[nav + "State"] = function () {
      move.apply(history, arguments);
      report(nav);
    };
  });
  window.addEventListener("popstate", function () { report("pop"); });
  window.addEventListener("hashchange", function () { report("pop"); });

  window.__kavroShell = {
    go: function (path, replace) {
      var router = window.next && window.next.router;
      if (router && router.push) router[replace ? "replace" : "push"](path);
      else location[replace ? "replace" : "assign"](path);
    },
  };
  report("load");
})(); true;`;
}

/** The first document of a view counts its waiting from the app's own start; later ones start anew. */
function takeWaitStart(waitStart: number): string {
  // The mark lies in sessionStorage, which outlives a document within its view: a reload or a
  // later page finds "1" and sets no start. A second run in the same document leaves the first
  // value alone for the same reason.
  return `try {
    if (sessionStorage.getItem("kavro-wait-start-used") === null) {
      sessionStorage.setItem("kavro-wait-start-used", "1");
      window.__kavroWaitStart = ${Math.round(waitStart)};
    }
  } catch (error) {}`;
}

/** What the html element tells the page, by the names of its dataset. */
function pageMarks(pushed: boolean, embedded: boolean): Record<string, string> {
  // Dataset values are strings, and spreading false adds nothing, so a mark that doesn't apply is
  // absent rather than "false". nativeCaps becomes the attribute data-native-caps, with its names
  // parted by spaces.
  return {
    nativeShell: "1",
    nativeMenus: "1",
    nativeCaps: NATIVE_CAPS.join(" "),
    nativeApp: JSON.stringify(APP_VERSION),
    ...(embedded && { nativeEmbedded: "1" }),
    ...(pushed && { nativeScreen: "pushed" }),
  };
}

/**
 * The second rule is more specific than the first, so changing data-native-dock is enough to
 * switch the space: with a dockSpace of 80 the body has 80px of padding, and 0px while report
 * marks the dock as hidden.
 */
function dockStyle(dockSpace: number): string {
  return `:root { --native-dock-space: ${dockSpace}px; }
:root[data-native-dock="hidden"] { --native-dock-space: 0px; overscroll-behavior: none; }
body { padding-bottom: var(--native-dock-space) !important; }`;
}
