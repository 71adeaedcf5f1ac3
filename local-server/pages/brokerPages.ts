import { html, type Html } from "./html";

/**
 * The pages of the identity broker's stand-in, on an origin of its own. Like the real ones they know nothing of the
 * app, and whatever they tell it must be ignored. Null when there is no such page.
 */
export function brokerPage(path: string, query: URLSearchParams): Html | null {
  if (path === "/maegler") return page("Godkend hos Kavro", identification(query));
  return path === "/fremmed" ? page("En fremmed side", HOSTILE) : null;
}

const page = (title: string, body: Html): Html =>
  html`<!doctype html>
    <html lang="da">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body {
          margin: 0;
          padding: 32px 20px;
          font:
            16px/1.5 system-ui,
            sans-serif;
          background: #fff;
          color: #111;
        }
        button {
          display: block;
          width: 100%;
          min-height: 48px;
          margin: 12px 0;
          border: 1px solid #0060e6;
          border-radius: 6px;
          background: #fff;
          color: #0060e6;
          font: inherit;
        }
      </style>
      <h1>${title}</h1>
      ${body}
    </html>`;

function identification(query: URLSearchParams): Html {
  const state = query.get("state") ?? "";
  // A web page is returned to; the app has an address of its own.
  const back = query.get("retur") ?? "kavro://verificer";
  const answer = (label: string, fields: Record<string, string>) =>
    html`<button data-address="${back}?${String(new URLSearchParams({ ...fields, state }))}">
      ${label}
    </button>`;
  return html`
    <script>
      // Before the buttons, which can be pressed as soon as they are there.
      document.onclick = ({ target }) => {
        const { address } = target.dataset;
        if (!address) return;
        // A browser can't go to an address of the app's own. The window around the page is told of it, and takes
        // the page away: not in the middle of the click.
        if (address.startsWith("kavro:")) setTimeout(() => parent.postMessage(address, "*"), 50);
        else location.href = address;
      };
    </script>
    <p>Dette er en prøveside, der står for identitetsmægleren.</p>
    ${answer("Godkend", { code: "proeve" })}
    ${answer("Afbryd", { error: "access_denied", error_description: "user_aborted" })}
    ${answer("Afvis", { error: "access_denied" })}
  `;
}

/** Signs the user out, steers the app and takes the session, wherever it is let. */
const HOSTILE: Html = html`
  <p>Siden beder appen om at logge ud, gå andre steder hen og udlevere dit login.</p>
  <p id="cookie"></p>
  <script>
    const messages = [
      { type: "route", path: "/login", nav: "load" },
      { type: "open", path: "/profil/3" },
      { type: "accountDeleted" },
      { type: "logout" },
      { type: "close" },
    ];
    for (const message of messages) {
      parent.postMessage(JSON.stringify(message), "*");
      window.ReactNativeWebView?.postMessage(JSON.stringify(message));
    }
    const look = () =>
      (document.getElementById("cookie").textContent = "Fundet: " + (document.cookie || "intet"));
    look();
    setInterval(look, 200);
  </script>
`;
