import { CLEAR_PAGE_STORAGE } from "@/platform/pages/pageStorage";
import { APP_VERSION, KAVRO_ORIGIN } from "@/session/config";
import { DOCK_HIDDEN_ROUTES } from "@/shell/paths";
import type { Look } from "@/ui/look";
import { literal, storeLook, storeTheme } from "./pageCommands";

/** Features of the app that a page may ask for; pages read the list from the html element. */
const NATIVE_CAPS = ["event-discussion", "close", "mitid-banner", "pin-picker"];

export interface BootstrapOptions {
  /** The room that the dock takes at the bottom of the page. */
  dockSpace: number;
  /** The paths that the app opens itself when a link leads there. */
  takeOver: RegExp;
  theme: "light" | "dark";
  look: Look;
  /** When the app began to wait for the page, by the phone's own clock. */
  waitStart: number;
  /** Who is signed in; null where sample data stands in for a session. */
  userId: number | null;
  /** The cookie of their session. */
  cookie: string | null;
  /** The page is a screen of its own, with the app's header. */
  pushed?: boolean;
  /** The page is a part of one of the app's own screens. */
  embedded?: boolean;
}

/**
 * The script that runs at the start of every document of a web view, before the page's own. It tells the page
 * what the app supports, hands sign-out and links to the app, and reports where the page goes.
 *
 * A web view also shows the identity broker's pages; there the script does nothing.
 */
export function bootstrapScript(options: BootstrapOptions): string {
  return `(function () {
  if (location.origin !== ${literal(KAVRO_ORIGIN)}) return;
  ${forgetOtherUsers(options.userId)}
  ${options.cookie === null ? "" : keepSession(options.cookie)}
  ${takeWaitStart(options.waitStart)}
  if (window.__kavroShell) return;
  ${storeTheme(options.theme)}
  ${storeLook(options.look)}
  ${HELPERS}
  ${HAND_OVER_SIGN_OUT}
  ${markPage(options)}
  ${handOverLinks(options.takeOver)}
  ${REPORT_MOVES}
  ${TAKE_COMMANDS}
  report("load");
})(); true;`;
}

const pattern = (regExp: RegExp) => `new RegExp(${literal(regExp.source)})`;

/** The storage of the server's pages outlives a sign-out, and only a page can reach it. */
function forgetOtherUsers(userId: number | null): string {
  const user = literal(String(userId));
  return `try {
    if (localStorage.getItem("kavro-app-user") !== ${user}) {
      ${CLEAR_PAGE_STORAGE}
      sessionStorage.clear();
      localStorage.setItem("kavro-app-user", ${user});
      caches.keys().then(function (names) { names.forEach(function (name) { caches.delete(name); }); });
      indexedDB.databases().then(function (all) {
        all.forEach(function (one) { indexedDB.deleteDatabase(one.name); });
      });
    }
  } catch (error) {}`;
}

/** The view asks for its first page with the session, and the page itself will ask for more. */
function keepSession(cookie: string): string {
  return `if (!/(?:^|; )_t=/.test(document.cookie)) document.cookie = ${literal(cookie)};`;
}

/** The first document of a view counts its waiting from the app's own start; later ones start anew. */
function takeWaitStart(waitStart: number): string {
  return `try {
    if (sessionStorage.getItem("kavro-wait-start-used") === null) {
      sessionStorage.setItem("kavro-wait-start-used", "1");
      window.__kavroWaitStart = ${Math.round(waitStart)};
    }
  } catch (error) {}`;
}

const HELPERS = `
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
  }`;

/** The app signs out by itself, so that request stays here; a deleted account is reported once it is deleted. */
const HAND_OVER_SIGN_OUT = `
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
  };`;

/** Tells the page by the html element's dataset where it is, and keeps its content clear of the dock. */
function markPage({ dockSpace, pushed, embedded }: BootstrapOptions): string {
  const marks = {
    nativeShell: "1",
    nativeMenus: "1",
    nativeCaps: NATIVE_CAPS.join(" "),
    nativeApp: JSON.stringify(APP_VERSION),
    ...(embedded && { nativeEmbedded: "1" }),
    ...(pushed && { nativeScreen: "pushed" }),
  };
  const rules = `:root { --native-dock-space: ${dockSpace}px; }
:root[data-native-dock="hidden"] { --native-dock-space: 0px; overscroll-behavior: none; }
body { padding-bottom: var(--native-dock-space) !important; }`;
  return `
  var style = document.createElement("style");
  style.textContent = ${literal(rules)};
  withRoot(function (root) {
    var marks = ${literal(marks)};
    for (var name in marks) root.dataset[name] = marks[name];
    // A page that renders itself anew may replace its whole head.
    function keepStyle() {
      if (!style.isConnected) (document.head || root).appendChild(style);
    }
    keepStyle();
    new MutationObserver(keepStyle).observe(root, { childList: true, subtree: true });
  });`;
}

function handOverLinks(takeOver: RegExp): string {
  return `
  var takeOver = ${pattern(takeOver)};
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
  }, true);`;
}

const REPORT_MOVES = `
  var hiddenRoutes = ${pattern(DOCK_HIDDEN_ROUTES)};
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
  window.addEventListener("hashchange", function () { report("pop"); });`;

const TAKE_COMMANDS = `
  window.__kavroShell = {
    go: function (path, replace) {
      var router = window.next && window.next.router;
      if (router && router.push) router[replace ? "replace" : "push"](path);
      // Joined, not resolved: a path that begins with two slashes would name another host.
      else location[replace ? "replace" : "assign"](location.origin + path);
    },
  };`;
