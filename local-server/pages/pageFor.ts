/*
 * Turns a web path into a response by trying sources in a fixed order: two static files, the pages
 * open to anyone, the demand for an account, and then the pages behind it. In that last group, a
 * source gives a falsy value for a path that is not its own, and the first real answer wins, with
 * the not-found page at the end. Content is put into the site's frame by page, while a finished
 * Page goes out as it is.
 */
import { readFileSync } from "node:fs";
import { dataOf } from "@/demo/answers";
import type { Account } from "../Accounts";
import { CLIENT_PATH } from "../clientFiles";
import { communityPage } from "./communityPages";
import { html } from "./html";
import { form, links, note, page, redirect, type Content, type Page } from "./layout";
import { mapPage, pointPage } from "./mapPage";
import { trialPage } from "./trialPages";

interface PageContext {
  /** Null while nobody is signed in. */
  account: Account | null;
  query: URLSearchParams;
  /** Where the stand-in for the identity broker is. */
  brokerOrigin: string;
  /** A page of another site led here. */
  fromOtherSite: boolean;
}

/**
 * The keys are whole paths, and a path that is not among them never reaches readFileSync. Partial
 * makes a miss undefined in the types, so the compiler asks for the check in pageFor.
 */
const FILES: Partial<Record<string, string>> = {
  "/sider/page.css": "text/css; charset=utf-8",
  "/sider/page.js": "text/javascript; charset=utf-8",
};

/** The server's page at a web path. */
export function pageFor(path: string, context: PageContext): Page {
  const { account, query, brokerOrigin, fromOtherSite } = context;
  const type = FILES[path];
  if (type) {
    // "/sider/page.css" becomes "local-server/pages/page.css", which is relative to the working
    // directory, so the server must run from the folder that holds local-server. The file is read
    // anew for each request, so an edit shows without a restart.
    const file = readFileSync(path.replace("/sider/", "local-server/pages/"), "utf8");
    return { status: 200, text: file, headers: { "content-type": type } };
  }

  // One slash at the end is dropped, so "/om/" and "/om" are the same page, and the bare root
  // becomes the feed. FILES was asked with the path as it came.
  const own = path.length > 1 ? path.replace(/\/$/, "") : "/feed";
  // This has to come before the account check: the login page is among the open ones, and behind
  // the check its redirect would lead to itself.
  const open = openPage(own, account !== null);
  if (open) return page(open);
  // A browser keeps the session to itself when another site leads a frame here; a phone's web view has no frame.
  if (!account && fromOtherSite) return { status: 200, text: "<script>location.replace(location)</script>" };
  // The path and its query become one encoded value: "/grupper/mine" with q=a gives
  // "/login?videre=%2Fgrupper%2Fmine%3Fq%3Da".
  if (!account) return redirect(`/login?${new URLSearchParams({ videre: `${path}?${query}` })}`);

  const { me, demo } = account;
  const found =
    (own === "/kort/naal" && mapPage(query)) ||
    (own === "/kort/punkt" && pointPage()) ||
    (own === "/verificer" && verification(query, brokerOrigin, me.name)) ||
    trialPage(own, brokerOrigin) ||
    communityPage(own, {
      me,
      query,
      // The method is fixed to GET, so communityPage can ask for data through this function but
      // cannot send other kinds of requests.
      read: (from, asked = {}) => dataOf(demo.handle({ method: "GET", path: from, query: asked })),
    }) ||
    missing(own);
  // Content has no text field, so that field marks a finished Page, such as a redirect from
  // trialPage. A field of that name added to Content would make it skip the frame.
  return "text" in found ? found : page(found);
}

/**
 * It stands last in pageFor's chain and gives an object for whatever path it gets, so found is
 * never falsy.
 */
const missing = (path: string): Content => ({
  status: 404,
  title: "Siden findes ikke",
  white: path.startsWith("/beskeder/"),
  body: links([["/feed", "Til forsiden"]]),
});

const ABOUT: Content = {
  title: "Om Kavro",
  titledByApp: true,
  body: [
    note(
      "Kavro samler foreninger, naboer og venner ét sted. Her kan du læse, hvem der står bag, og hvordan vi passer på det, du skriver.",
    ),
    links([
      ["/privatlivspolitik", "Privatlivspolitik"],
      ["/grupper", "Find grupper"],
      ["/begivenheder", "Begivenheder"],
      ["/proev", "Prøvesider"],
    ]),
  ],
};

const PRIVACY: Content = {
  title: "Privatlivspolitik",
  body: [note("Vi gemmer kun det, du selv skriver."), links([["/om", "Om Kavro"]])],
};

const invitation = (signedIn: boolean): Content => ({
  title: "Du er inviteret",
  body: [
    note(signedIn ? "Du er logget ind og kan sige ja med det samme." : "Opret en konto for at sige ja."),
    links([["/grupper/mine", "Til mine grupper"]]),
  ],
});

/** Pages that need no account. */
function openPage(path: string, signedIn: boolean): Content | null {
  if (path === "/login") {
    const toApp = html`<div class="outside-app">${links([[CLIENT_PATH, "Åbn appen"]])}</div>`;
    return { title: "Log ind", body: [note("Log ind i appen for at se siden."), toApp] };
  }
  if (path === "/om") return ABOUT;
  if (path === "/privatlivspolitik") return PRIVACY;
  if (path === "/login/forgot-password") {
    return { title: "Glemt adgangskode", body: form("E-mail", "Send mig en mail") };
  }
  // The pattern wants exactly one non-empty segment after the prefix: "/u/activate-account/abc"
  // matches, but "/u/activate-account/a/b" does not.
  if (/^\/u\/activate-account\/[^/]+$/.test(path)) {
    return { title: "Aktivér din konto", body: form("Navn", "Aktivér") };
  }
  if (/^\/invitationer\/[^/]+$/.test(path)) return invitation(signedIn);
  if (/^\/begivenheder\/\d+\/tilmeld$/.test(path)) {
    return { title: "Tilmeld dig", body: form("Navn", "Tilmeld") };
  }
  // Null sends pageFor on to the account check, so without an account an unknown path leads to the
  // login and not to a 404.
  return null;
}

/** The identity check as a web page: to the broker and back. */
function verification(query: URLSearchParams, brokerOrigin: string, name: string | null): Content {
  // One path serves three steps, told apart by the query: code gives the thanks, error the link to
  // try again, and neither gives the form. With both present, code wins.
  if (query.has("code")) return { title: "Tak", body: note(`${name} er bekræftet med MitID.`) };
  if (query.has("error")) {
    return { title: "Verificering mislykkedes", body: links([["/verificer?web=1", "Prøv igen"]]) };
  }
  // The field retur is empty in the markup, because this function knows the broker's origin but
  // not the page's own. The button's click fills it from location.origin, and a click handler runs
  // before the form is sent.
  return {
    title: "Bekræft din identitet",
    body: html`${note("Du sendes til MitID og tilbage igen.")}
      <form action="${brokerOrigin}/maegler">
        <input type="hidden" name="state" value="web" /><input type="hidden" name="retur" />
        <button onclick="form.retur.value = location.origin + '/verificer'">Fortsæt til MitID</button>
      </form>`,
  };
}
