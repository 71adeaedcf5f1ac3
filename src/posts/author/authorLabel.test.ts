/*
 * Checks the names that `authorLabel` gives for apps, people, unknown authors and anonymous ones,
 * first as a stranger sees them and then as the author does.
 */
import { authorLabel } from "./authorLabel";

/**
 * The id decides who is looking: viewer 1 is somebody else, viewer 7 is this person.
 */
const person = (name: string | null) => ({
  id: 7,
  name,
  avatar: { small: "", medium: "", large: "" },
  isBot: false,
});
const app = { name: "Booking", logoUrl: null, postedAsApp: true };
const through = { ...app, postedAsApp: false };

test.each([
  ["an app that writes itself", { author: person("Bo"), viaApp: app }, "Booking", null, false],
  ["a person who writes through an app", { author: person("Bo"), viaApp: through }, "Bo", null, false],
  ["somebody without a name", { author: person(null) }, "Ukendt", null, false],
  ["nobody", { author: null }, "Ukendt", null, false],
  ["an anonymous author", { author: null, isAnonymous: true }, "Anonym", null, true],
  [
    "an anonymous author whom the viewer may know",
    { author: person("Bo"), isAnonymous: true },
    "Anonym",
    "Bo",
    true,
  ],
])("names %s", (_, record, name, revealed, anon) => {
  // The record comes after the default, so rows that set `isAnonymous` override it.
  // `toMatchObject` leaves the returned `app` unchecked.
  const label = authorLabel({ isAnonymous: false, ...record }, 1, "da");
  expect(label).toMatchObject({ name, revealed, anon });
});

test("the user's own anonymous text is theirs to them alone", () => {
  const label = authorLabel({ author: person("Bo"), isAnonymous: true }, 7, "en");
  expect(label).toEqual({ name: "You (anonymous)", revealed: null, anon: true });
});
