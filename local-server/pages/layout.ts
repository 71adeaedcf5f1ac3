import { html, type Html } from "./html";

export interface Page {
  status: number;
  text: string;
  headers?: Record<string, string>;
}

export interface Content {
  title: string;
  body: Html | Html[];
  status?: number;
  /** The app shows the title itself, above the page. */
  titledByApp?: boolean;
  /** The page lies on white, as a conversation does, and not on the grey that cards lie on. */
  white?: boolean;
}

/** A page of the server. Its first script makes it a page of the app, when it is shown in the browser client. */
export function page({ title, body, status = 200, titledByApp, white }: Content): Page {
  const { markup } = html`<!doctype html>
    <html lang="da" class="${white ? "white" : ""}">
      <head>
        <script>
          frameElement?.startPage?.();
        </script>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <link rel="stylesheet" href="/sider/page.css" />
        <script src="/sider/page.js"></script>
      </head>
      <body>
        <nav class="site">
          <a href="/feed">Kavro</a><a href="/grupper/mine">Grupper</a><a href="/begivenheder">Begivenheder</a
          ><a href="/beskeder">Beskeder</a><a href="/notifikationer">Notifikationer</a
          ><a href="/profil">Profil</a>
        </nav>
        <main>
          <h1 class="${titledByApp ? "in-app-bar" : ""}">${title}</h1>
          ${body}
        </main>
      </body>
    </html>`;
  return { status, text: markup };
}

export function redirect(to: string): Page {
  return { status: 302, text: "", headers: { location: to } };
}

export const note = (text: string): Html => html`<p class="card">${text}</p>`;

export function links(rows: readonly (readonly [href: string, label: string])[]): Html {
  return html`<ul class="card rows">
    ${rows.map(([href, label]) => html`<li><a href="${href}">${label}</a></li>`)}
  </ul>`;
}

export const form = (label: string, button = "Gem"): Html =>
  html`<form class="card" action="/proev/tak">
    <label>${label}<input name="navn" required /></label><button>${button}</button>
  </form>`;

/** The pages that lie side by side, as tabs of one page. */
export function tabs(pages: Record<string, string>, shown: string): Html {
  return html`<nav class="tabs">
    ${Object.entries(pages).map(
      ([path, label]) =>
        html`<a href="${path}" aria-current="${path === shown ? "page" : "false"}">${label}</a>`,
    )}
  </nav>`;
}
