import { links, page, plain, view, type Page } from "./layout";

type Places = (string | undefined)[];
type Builder = (places: Places, query: URLSearchParams) => { title: string; body: string };

const GROUP_TABS = [
  ["", "Opslag"],
  ["/om", "Om"],
  ["/begivenheder", "Begivenheder"],
  ["/medlemmer", "Medlemmer"],
  ["/undergrupper", "Undergrupper"],
] as const;

function groupPage([, slug = "", tab = ""]: Places): ReturnType<Builder> {
  const tabs = GROUP_TABS.map(([path, label]) => `<a href="/grupper/${slug}${path}">${label}</a>`).join("");
  const content: Partial<Record<string, string>> = {
    "": view("posts", `/groups/${slug}/posts`),
    "/begivenheder": view("events", `/events?group=${slug}`),
    "/medlemmer": view("members", `/groups/${slug}/members?status=active&limit=50`),
    "/undergrupper": view("groups", `/groups?parent=${slug}&limit=50`),
  };
  return {
    title: "Gruppe",
    body: `${view("group", `/groups/${slug}`)}<p class="tabs">${tabs}</p>${content[tab] ?? ""}`,
  };
}

const thread = (id = ""): ReturnType<Builder> => ({
  title: "Opslag",
  body: view("post", `/posts/${id}`) + view("comments", `/posts/${id}/comments?depth=all&limit=100`),
});

const SETTINGS = [
  ["/indstillinger/konto", "Konto"],
  ["/indstillinger/notifikationer", "Notifikationer"],
  ["/indstillinger/privatliv", "Privatliv"],
  ["/indstillinger/udseende", "Udseende"],
  ["/indstillinger/verificering", "Verificering"],
] as const;

const PROFILE_LINKS = links([
  ["/indstillinger", "Indstillinger"],
  ["/verificer", "Bekræft din identitet med MitID"],
  ["/inviter", "Inviter"],
  ["/om", "Om Kavro"],
  ["/proev", "Prøvesider"],
]);

const SIGN_OUT = `<button class="plain" onclick="fetch('/api/v1/sessions/current', { method: 'DELETE' })">Log ud</button>`;

/** The pages of the community, over the records of the interface. The first pattern that matches counts. */
const PAGES: [RegExp, Builder][] = [
  [/^\/feed$/, () => ({ title: "Feed", body: view("feed", "/feed") })],
  [/^\/feed\/nyheder$/, () => ({ title: "Nyheder", body: view("news", "/news/sources?limit=100") })],
  [
    /^\/grupper\/mine$/,
    () => ({ title: "Mine grupper", body: view("groups", "/groups?member=me&sort=personal&limit=100") }),
  ],
  [
    /^\/grupper$/,
    (_, query) => ({ title: "Find grupper", body: view("groups", `/groups?limit=30&${query}`) }),
  ],
  [/^\/grupper\/opret$/, () => ({ title: "Opret gruppe", body: form("Gruppens navn") })],
  [/^(?:\/grupper\/[^/]+|\/begivenheder\/\d+)?\/opslag\/(\d+)$/, ([, id]) => thread(id)],
  [/^\/grupper\/([^/]+)((?:\/.+)?)$/, groupPage],
  [
    /^\/begivenheder$/,
    () => ({
      title: "Begivenheder",
      body: links([["/begivenheder/opret", "Opret begivenhed"]]) + view("events", "/events"),
    }),
  ],
  [/^\/begivenheder\/opret$/, () => ({ title: "Opret begivenhed", body: form("Titel") })],
  [
    /^\/begivenheder\/(\d+)$/,
    ([, id]) => ({
      title: "Begivenhed",
      body: view("event", `/events/${id}`) + links([[`/begivenheder/${id}/diskussion`, "Diskussion"]]),
    }),
  ],
  [
    /^\/begivenheder\/(\d+)\/diskussion$/,
    ([, id]) => ({ title: "Diskussion", body: view("posts", `/events/${id}/posts`) }),
  ],
  [/^\/beskeder$/, () => ({ title: "Beskeder", body: view("conversations", "/conversations?limit=50") })],
  [
    /^\/beskeder\/anmodninger$/,
    () => ({
      title: "Beskedanmodninger",
      body: view("conversations", "/conversations?requests=true&limit=50"),
    }),
  ],
  [/^\/beskeder\/ny$/, () => ({ title: "Ny besked", body: form("Til") })],
  [
    /^\/beskeder\/(\d+)$/,
    ([, id]) => ({ title: "Samtale", body: view("messages", `/conversations/${id}/messages`) }),
  ],
  [/^\/notifikationer$/, () => ({ title: "Notifikationer", body: view("notifications", "/notifications") })],
  [/^\/profil$/, () => ({ title: "Profil", body: view("profile", "/users/1") + PROFILE_LINKS + SIGN_OUT })],
  [/^\/profil\/(\d+)$/, ([, id]) => ({ title: "Profil", body: view("profile", `/users/${id}`) })],
  [/^\/indstillinger(?:\/.+)?$/, () => ({ title: "Indstillinger", body: links(SETTINGS) + SIGN_OUT })],
  [/^\/inviter$/, () => ({ title: "Inviter", body: view("invites", "/me/invite-links") })],
  [
    /^\/afgoerelser\/(\d+)$/,
    ([, id]) => ({ title: "Afgørelse", body: view("decision", `/notifications/${id}`) }),
  ],
  [
    /^\/velkommen$/,
    () => ({
      title: "Velkommen til Kavro",
      body: `<p class="card">Find de grupper, du hører til i.</p>${view("groups", "/groups?limit=30")}`,
    }),
  ],
  [
    /^\/soeg$/,
    (_, query) => ({
      title: "Søg",
      body: `<form action="/soeg"><label>Søg i Kavro<input name="q" value="${plain(query.get("q") ?? "")}"></label></form>
${query.get("q") ? view("groups", `/groups?limit=30&q=${encodeURIComponent(query.get("q") ?? "")}`) : ""}`,
    }),
  ],
];

function form(label: string): string {
  return `<form class="card" action="/proev/tak"><label>${label}<input name="navn" required></label><button>Gem</button></form>`;
}

export function communityPage(path: string, query: URLSearchParams): Page | null {
  for (const [pattern, build] of PAGES) {
    const places = pattern.exec(path);
    if (places) return page(build(places, query));
  }
  return null;
}
