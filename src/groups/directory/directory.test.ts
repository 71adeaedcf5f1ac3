/*
 * Checks the directory's logic without rendering anything: reading links, building the map's
 * address, telling the map's page of changes and wording distances. The follower's scripts are
 * really run, against a plain object in place of the page's window.
 */
import { mapPath, mapStart, sortOfLink, viewOfLink, type DirectoryLink } from "./directoryLink";
import { formatDistance } from "./formatDistance";
import { MapFollower } from "./MapFollower";

const NOTHING = {
  view: "",
  kort: "",
  place: "",
  location: "",
  group: "",
  at: "",
  q: "",
  sort: "",
  offentlige: "",
};
/**
 * Fills in the empty texts, so each case names only the fields it is about.
 */
const link = (asked: Partial<DirectoryLink>): DirectoryLink => ({ ...NOTHING, ...asked });

// Unknown words such as "popular" fall back to "recommended", just as an empty text does.
it("reads the sort of a link, in the web's words too", () => {
  expect(["naermest", "nearest", "largest", "popular", ""].map(sortOfLink)).toEqual([
    "nearest",
    "nearest",
    "largest",
    "recommended",
    "recommended",
  ]);
});

// The last row has both a place and a group: the place wins and "x" is gone from the address.
it.each([
  [{}, "grid", "/grupper?view=map"],
  [{ view: "map", group: "fælles haven" }, "map", "/grupper?view=map&group=f%C3%A6lles+haven"],
  [{ kort: "1", at: "55.6,12.5" }, "map", "/grupper?view=map&at=55.6%2C12.5"],
  [{ location: "kommune:0101", group: "x" }, "map", "/grupper?view=map&place=kommune%3A0101"],
])("the link %j opens the %s, whose map begins at %s", (asked, view, start) => {
  expect([viewOfLink(link(asked)), mapStart(link(asked))]).toEqual([view, start]);
});

it("begins the map with what was searched for before", () => {
  expect(mapPath("/grupper?view=map", " æ&ø ", true)).toBe(
    "/grupper?view=map&offentlige=1&q=%C3%A6%26%C3%B8",
  );
  expect(mapPath("/grupper?view=map", "  ", false)).toBe("/grupper?view=map");
});

it("tells the map's page of each change once, and a new document of all", () => {
  const window: Record<string, unknown> = {
    dispatchEvent: (event: CustomEvent) => events.push(event.detail),
  };
  const events: unknown[] = [];
  // As the page would run it.
  const run = (script: string) => new Function("window", script)(window);
  const map = new MapFollower(run);
  map.filter(false);
  // Only remembered, not told, because the page has its first text from its address. So `events`
  // holds just the filter.
  map.search('"; alert(1); "');
  expect(events).toEqual([false]);
  map.search(" Kor ");
  // The same text again must add no event. `splice` then empties the list for the next part.
  map.search(" Kor ");
  map.filter(true);
  expect(events.splice(0)).toEqual([false, " Kor ", true]);
  expect(window).toMatchObject({ __kavroGrupperSearch: " Kor ", __kavroGrupperPublic: true });
  map.search('"</script>');
  // Repeats text and filter for a new document, which makes three events with the search just
  // before it.
  map.loaded();
  expect(events).toEqual(['"</script>', '"</script>', true]);
});

// The rows sit on the edges of the rounding. Metres go in steps of 50, so 974 gives 950, while 975
// would give 1000 and moves to kilometres. From 9950 the decimal is dropped.
it.each([
  [24, "0 m"],
  [25, "50 m"],
  [974, "950 m"],
  [975, "1,0 km"],
  [1050, "1,1 km"],
  [2340, "2,3 km"],
  [9949, "9,9 km"],
  [9950, "10 km"],
  [15500, "16 km"],
])("%d metres are %s", (metres, text) => {
  expect(formatDistance(metres, false, "da")).toBe(text);
  expect(formatDistance(metres, true, "kl")).toBe(`ca. ${text}`);
  expect(formatDistance(metres, true, "en")).toBe(`approx. ${text.replace(",", ".")}`);
});
