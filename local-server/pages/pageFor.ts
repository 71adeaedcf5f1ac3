import { readFileSync } from "node:fs";
import { brokerPage } from "./brokerPages";
import { communityPage } from "./communityPages";
import { links, page, redirect, type Page } from "./layout";
import { mapPage } from "./mapPage";
import { trialPage } from "./trialPages";

export interface PageContext {
  signedIn: boolean;
  userName: string | null;
  query: URLSearchParams;
  /** Where the stand-in for the identity broker is. */
  brokerOrigin: string;
}

const FILES: Partial<Record<string, string>> = {
  "/sider/page.css": "text/css; charset=utf-8",
  "/sider/page.js": "text/javascript; charset=utf-8",
};

/** The server's page at a web path; null when there is none. */
export function pageFor(path: string, { signedIn, userName, query, brokerOrigin }: PageContext): Page | null {
  const type = FILES[path];
  if (type) {
    const file = readFileSync(path.replace("/sider/", "local-server/pages/"), "utf8");
    return { status: 200, html: file, headers: { "content-type": type } };
  }

  const own = path.length > 1 ? path.replace(/\/$/, "") : "/feed";
  const open = brokerPage(own, query) ?? openPage(own, signedIn);
  if (open) return open;
  if (!signedIn) return redirect(`/login?${new URLSearchParams({ videre: `${path}?${query}` })}`);

  if (own === "/kort/naal") return mapPage(query);
  if (own === "/verificer") return verification(query, brokerOrigin, userName);
  return (
    trialPage(own) ??
    communityPage(own, query) ??
    page({
      status: 404,
      title: "Siden findes ikke",
      body: links([["/feed", "Til forsiden"]]),
    })
  );
}

/** Pages that need no account. */
function openPage(path: string, signedIn: boolean): Page | null {
  if (path === "/login") {
    return page({ title: "Log ind", body: `<p class="card">Log ind i appen for at se siden.</p>` });
  }
  if (path === "/om") {
    return page({
      title: "Om Kavro",
      body: `<p class="card">Kavro samler foreninger, naboer og venner ét sted. Her kan du læse, hvem der står bag, og hvordan vi passer på det, du skriver.</p>
${links([
  ["/om/privatliv", "Privatlivspolitik"],
  ["/grupper", "Find grupper"],
  ["/begivenheder", "Begivenheder"],
  ["/proev", "Prøvesider"],
])}`,
    });
  }
  if (path === "/om/privatliv") {
    return page({
      title: "Privatlivspolitik",
      body: `<p class="card">Vi gemmer kun det, du selv skriver.</p>${links([["/om", "Om Kavro"]])}`,
    });
  }
  if (/^\/invitationer\/[^/]+$/.test(path)) {
    return page({
      title: "Du er inviteret",
      body: `<p class="card">${signedIn ? "Du er logget ind og kan sige ja med det samme." : "Opret en konto for at sige ja."}</p>${links([["/grupper/mine", "Til mine grupper"]])}`,
    });
  }
  if (/^\/begivenheder\/\d+\/tilmeld$/.test(path)) {
    return page({
      title: "Tilmeld dig",
      body: `<form class="card" action="/proev/tak"><label>Navn<input name="navn"></label><button>Tilmeld</button></form>`,
    });
  }
  return null;
}

/** The identity check as a web page: to the broker and back. */
function verification(query: URLSearchParams, brokerOrigin: string, userName: string | null): Page {
  if (query.has("code")) {
    return page({ title: "Tak", body: `<p class="card">${userName} er bekræftet med MitID.</p>` });
  }
  if (query.has("error")) {
    return page({ title: "Verificering mislykkedes", body: links([["/verificer?web=1", "Prøv igen"]]) });
  }
  const broker = `${brokerOrigin}/maegler?state=web&retur=`;
  return page({
    title: "Bekræft din identitet",
    body: `<p class="card">Du sendes til MitID og tilbage igen.</p><button onclick="location.href = '${broker}' + encodeURIComponent(location.origin + '/verificer')">Fortsæt til MitID</button>`,
  });
}
