/*
 * Serves a fixed set of news sources and stories, built once per area. The one thing that changes
 * is the list of muted sources: a PUT replaces it, and the preferences are worked out from it
 * again at each request. Stories are chosen by the source ids in the query, so muting takes effect
 * through the ids that the preferences hand out.
 */
import type { NewsItem, NewsPrefs, NewsSource } from "@/posts/records";
import { list, ok } from "./answers";
import type { AreaHandler, DemoWorld } from "./area";
import { firstOf, route } from "./route";
import { minutesBefore } from "./times";
import { textOf, textsOf } from "./values";

/** The feed's news tab: its sources, what the viewer has muted, and the stories. */
export function createNewsArea(world: DemoWorld): AreaHandler {
  const sources = sampleSources(world);
  const items = sampleNews(world);
  let muted: string[] = [];

  // Groups the ids of the unmuted sources, in the order of `sources`. With nothing muted, local
  // holds `by-tv`, national `dagens-danmark`, police `bypolitiet`, and all holds the three. Muting
  // `by-tv` empties local and leaves two in all. The police source has local coverage too, but
  // isn't press, so it stays out of local.
  function preferences(): NewsPrefs & { categories: { kind: string; sourceIds: string[] }[] } {
    const idsOf = (wanted: (source: NewsSource) => boolean) =>
      sources.filter((source) => !muted.includes(source.id) && wanted(source)).map(({ id }) => id);
    const national = idsOf(({ coverage }) => coverage === "national");
    const all = idsOf(() => true);
    return {
      kommuner: [],
      mutedSourceIds: muted,
      chips: [
        { kind: "national", kommuner: [], sourceIds: national },
        { kind: "all", kommuner: [], sourceIds: all },
      ],
      categories: [
        { kind: "local", sourceIds: idsOf(({ kind, coverage }) => kind === "press" && coverage === "local") },
        { kind: "national", sourceIds: national },
        { kind: "police", sourceIds: idsOf(({ kind }) => kind === "police") },
        { kind: "all", sourceIds: all },
      ],
    };
  }

  return firstOf([
    route("GET", "/news/sources", () => ok(sources)),
    route("GET", "/news/prefs", () => ok(preferences())),
    route("PUT", "/news/prefs", (_, { body }) => {
      // The new list replaces the old one whole, so a client has to send the sources that stay
      // muted as well.
      muted = textsOf(body.mutedSourceIds);
      return ok(preferences());
    }),
    route("GET", "/news", (_, { query }) => {
      // Ids are separated by commas and must match exactly, with no spaces around them. A muted
      // source is still answered if the query names it.
      const wanted = textOf(query.sources).split(",");
      return list(
        items.filter(({ sourceId }) => wanted.includes(sourceId)),
        { nextCursor: null },
      );
    }),
  ]);
}

function sampleSources(world: DemoWorld): NewsSource[] {
  // The name is part of the picture's key, so changing it changes the icon.
  const icon = (name: string) => world.picture(`icon-${name}`, 64, 64);
  return [
    {
      id: "dagens-danmark",
      name: "Dagens Danmark",
      kind: "press",
      coverage: "national",
      iconUrl: icon("Dagens Danmark"),
    },
    { id: "by-tv", name: "By-TV", kind: "press", coverage: "local", iconUrl: icon("By-TV") },
    {
      id: "bypolitiet",
      name: "Bypolitiet",
      kind: "police",
      coverage: "local",
      iconUrl: icon("Politi"),
    },
  ];
}

/**
 * Each `sourceId` has to be an id from `sampleSources`, or the preferences would never lead a
 * client to the story. The route doesn't sort, so the stories stand here from newest to oldest by
 * `publishedAt`: 25, 70, 140 and 300 minutes back. The third was updated later but keeps its
 * place.
 */
function sampleNews(world: DemoWorld): NewsItem[] {
  return [
    {
      id: 1,
      sourceId: "dagens-danmark",
      url: "https://dagensdanmark.example/faelleshaver-i-fremgang",
      title: "Flere danskere dyrker grøntsager sammen med naboen",
      summary: "Antallet af fælleshaver er fordoblet på fem år, og ventelisterne vokser stadig.",
      imageUrl: world.picture("have-faellesskab", 800, 450),
      publishedAt: minutesBefore(world, 25),
      updatedAt: null,
    },
    {
      id: 2,
      sourceId: "by-tv",
      url: "https://bytv.example/laant-vaerktoej",
      title: "På Nørrebro låner man en boremaskine som en bog",
      summary: "Et nyt bibliotek for værktøj har fået 400 medlemmer på tre uger.",
      imageUrl: null,
      publishedAt: minutesBefore(world, 70),
      updatedAt: null,
    },
    {
      id: 3,
      sourceId: "bypolitiet",
      url: "https://bypolitiet.example/jagtvej",
      title: "Jagtvej er spærret ved Nørrebros Runddel. Cyklister kan komme forbi",
      summary: null,
      imageUrl: null,
      publishedAt: minutesBefore(world, 140),
      updatedAt: minutesBefore(world, 30),
    },
    {
      id: 4,
      sourceId: "dagens-danmark",
      url: "https://dagensdanmark.example/faellesspisning",
      title: "Fællesspisning får ensomme til at gå ud igen",
      summary: "I 60 byer spiser fremmede nu sammen en gang om ugen. Mange bliver venner.",
      imageUrl: world.picture("spisning-langbord", 800, 450),
      publishedAt: minutesBefore(world, 300),
      updatedAt: null,
    },
  ];
}
