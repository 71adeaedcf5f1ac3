/*
 * Answers the paths under "/proev" with small pages for redirects, a lost login, an error status,
 * downloads, a form, moves in the history and a native menu. A redirect comes back as a finished
 * Page, the others as Content for the common frame, and an unknown path gives null so that pageFor
 * can go on to its next source. The larger bodies are constants, built once when the module loads.
 */
import { html, inScript, type Html } from "./html";
import { links, note, redirect, type Content, type Page } from "./layout";

/**
 * Shared by the redirect and the script in STEPS, so both lead to the same post. It must stand
 * above STEPS, which reads it while the module loads.
 */
const POST = "/grupper/faelleshaven/opslag/3000";

/** Pages on which the app's dealings with web pages can be tried, one by one. */
export function trialPage(path: string, brokerOrigin: string): Content | Page | null {
  switch (path) {
    case "/proev":
      return {
        title: "Prøvesider",
        body: links([
          ["/om", "En almindelig side med links"],
          ["/proev/videre", "En side, der sender videre til et opslag"],
          ["/proev/indeni", "En side, der flytter sig i sig selv"],
          ["/proev/uden-login", "En side, der taber sit login"],
          ["/proev/formular", "En formular"],
          ["/proev/menu", "En side med menuer"],
          ["/proev/hent", "Filer og andre vinduer"],
          ["/proev/fejl", "En side, der fejler"],
          ["/kort/naal", "Nål på kortet"],
          ["/verificer", "Bekræft din identitet"],
          ["/adgang/en-andens", "En andens login-link"],
          [`${brokerOrigin}/fremmed`, "En fremmed side, der vil styre appen"],
          ["https://andet.example/", "Et andet websted"],
        ]),
      };
    case "/proev/videre":
      return redirect(POST);
    case "/proev/uden-login":
      // pageFor comes here only with an account, so this sends a signed-in user to the login all
      // the same. Since videre names this very path, following it leads back to the same redirect.
      return redirect("/login?videre=/proev/uden-login");
    case "/proev/fejl":
      // The status passes through page, so the error still arrives as a full page with frame and
      // title.
      return { status: 503, title: "Noget gik galt", body: note("Serveren kan ikke svare lige nu.") };
    case "/proev/hent":
      // The first link's download attribute makes the browser save the file under the name given
      // there. The second has none, so the response decides whether it is saved or shown.
      return {
        title: "Filer og vinduer",
        body: html`<ul class="card rows">
          <li><a href="/sider/page.css" download="typografi.css">Hent en fil</a></li>
          <li><a href="/api/v1/me/data-exports/1/download">Hent dine data</a></li>
          <li><a href="/om" target="_blank">Åbn i et nyt vindue</a></li>
        </ul>`,
      };
    case "/proev/formular":
      return { title: "Skriv til os", body: FORM };
    case "/proev/tak":
      // FORM and the forms made in layout lead here. They name no method, so the browser sends
      // them by GET and the fields stand in the query, which this page does not read.
      return {
        title: "Tak",
        body: html`${note("Vi har modtaget det, du skrev.")}<button onclick="tellApp({ type: 'close' })">
            Færdig
          </button>`,
      };
    case "/proev/indeni":
      return { title: "En side med trin", body: STEPS };
    case "/proev/menu":
      return { title: "Hold på kortet", body: MENU };
    default:
      return null;
  }
}

/**
 * The browser holds the form back until navn is filled in; besked may stay empty.
 */
const FORM: Html = html`<form class="card" action="/proev/tak">
  <label>Navn<input name="navn" required /></label>
  <label>Besked<textarea name="besked" rows="4"></textarea></label><button>Send</button>
</form>`;

/**
 * The step lives in the address alone: show reads trin, or takes 1 when it is missing, so at
 * "?trin=2" the next button pushes "?trin=3". pushState fires no popstate, which is why go calls
 * show itself; the listener is for back and forward. The other button changes the address without
 * loading the post, and the step then reads 1 again.
 */
const STEPS: Html = html`
  <p class="card">Trin <b id="step"></b></p>
  <button id="next">Næste trin</button> <button id="post" class="plain">Til et opslag</button>
  <script>
    const [step, next, post] = ["step", "next", "post"].map((id) => document.getElementById(id));
    const show = () => (step.textContent = new URLSearchParams(location.search).get("trin") ?? 1);
    const go = (path) => {
      history.pushState(null, "", path);
      show();
    };
    next.onclick = () => go("/proev/indeni?trin=" + (Number(step.textContent) + 1));
    post.onclick = () => go(${inScript(POST)});
    addEventListener("popstate", show);
    show();
  </script>
`;

/**
 * The menu opens after 400 ms of holding; letting go or leaving the card earlier clears the timer,
 * so a short tap sends nothing. The card is measured when the timer fires, not when the press
 * begins, so the rect fits where it lies at that moment. The answer comes back as an event, and
 * its emoji is shown if it has one, otherwise its key.
 */
const MENU: Html = html`
  <p class="card" id="card">Et langt tryk på mig åbner appens menu.</p>
  <p class="note" id="answer" role="status"></p>
  <script>
    const card = document.getElementById("card");
    const openMenu = () => {
      const { x, y, width, height } = card.getBoundingClientRect();
      tellApp({
        type: "menu",
        id: "card",
        rect: { x, y, width, height },
        reactions: { options: ["❤️", "👍"] },
        actions: [
          { key: "copyText", label: "Kopiér", copy: card.textContent },
          { key: "edit", label: "Redigér" },
          { key: "delete", label: "Slet", destructive: true },
        ],
      });
    };
    let held;
    card.onpointerdown = () => (held = setTimeout(openMenu, 400));
    card.onpointerup = card.onpointerleave = () => clearTimeout(held);
    addEventListener("kavro:native-menu", ({ detail }) => {
      document.getElementById("answer").textContent = "Valgt: " + (detail.emoji ?? detail.key);
    });
  </script>
`;
