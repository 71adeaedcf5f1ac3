import { links, page, redirect, type Page } from "./layout";

const POST = "/grupper/faelleshaven/opslag/3000";

/** Pages on which the app's dealings with web pages can be tried, one by one. */
export function trialPage(path: string): Page | null {
  switch (path) {
    case "/proev":
      return page({
        title: "Prøvesider",
        body: links([
          ["/om", "En almindelig side med links"],
          ["/proev/videre", "En side, der sender videre til et opslag"],
          ["/proev/indeni", "En side, der flytter sig i sig selv"],
          ["/proev/uden-login", "En side, der taber sit login"],
          ["/proev/formular", "En formular"],
          ["/proev/menu", "En side med menuer"],
          ["/proev/fejl", "En side, der fejler"],
          ["/kort/naal", "Nål på kortet"],
          ["/verificer", "Bekræft din identitet"],
          ["https://andet.example/", "Et andet websted"],
        ]),
      });
    case "/proev/videre":
      return redirect(POST);
    case "/proev/uden-login":
      return redirect("/login?videre=/proev/uden-login");
    case "/proev/fejl":
      return page({
        status: 503,
        title: "Noget gik galt",
        body: `<p class="card">Serveren kan ikke svare lige nu.</p>`,
      });
    case "/proev/formular":
      return page({
        title: "Skriv til os",
        body: `<form class="card" action="/proev/tak"><label>Navn<input name="navn" required></label>
<label>Besked<textarea name="besked" rows="4"></textarea></label><button>Send</button></form>`,
      });
    case "/proev/tak":
      return page({
        title: "Tak",
        body: `<p class="card">Vi har modtaget det, du skrev.</p><button onclick="tellApp({ type: 'close' })">Færdig</button>`,
      });
    case "/proev/indeni":
      return page({
        title: "En side med trin",
        body: `<p class="card">Trin <b id="trin">1</b></p>
<button onclick="gaa('/proev/indeni?trin=' + (Number(trin.textContent) + 1))">Næste trin</button>
<button class="plain" onclick="gaa('${POST}')">Til et opslag</button>
<script>
const trin = document.getElementById("trin");
const vis = () => { trin.textContent = new URLSearchParams(location.search).get("trin") ?? 1; };
const gaa = (path) => { history.pushState(null, "", path); vis(); };
addEventListener("popstate", vis);
vis();
</script>`,
      });
    case "/proev/menu":
      return page({
        title: "Hold på kortet",
        body: `<p class="card" id="kort">Et langt tryk på mig åbner appens menu.</p><p class="note" id="svar"></p>
<script>
const kort = document.getElementById("kort");
let holder;
kort.addEventListener("pointerdown", () => { holder = setTimeout(() => {
  const { x, y, width, height } = kort.getBoundingClientRect();
  tellApp({ type: "menu", id: "kort", rect: { x, y, width, height }, reactions: { options: ["❤️", "👍"] }, actions: [
    { key: "copyText", label: "Kopiér", copy: kort.textContent },
    { key: "edit", label: "Redigér" },
    { key: "delete", label: "Slet", destructive: true },
  ] });
}, 400); });
for (const end of ["pointerup", "pointerleave"]) kort.addEventListener(end, () => clearTimeout(holder));
addEventListener("kavro:native-menu", ({ detail }) => {
  document.getElementById("svar").textContent = "Valgt: " + (detail.emoji ?? detail.key);
});
</script>`,
      });
    default:
      return null;
  }
}
