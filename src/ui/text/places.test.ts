/*
 * Checks the place table itself, then looking up by token, searching by typed text, and labels in
 * each language. Search cases compare Danish labels in their exact order, so they cover matching,
 * sorting and the default limit of eight together. A change to the table's figures can therefore
 * alter search results as well as the counts.
 */
import { locationLabel, locationTypeLabel, lookupLocation, searchLocations } from "./places";
import { PLACES } from "./placeTable";

const postcodes = [...PLACES.keys()]
  .filter((token) => token.startsWith("postnummer:"))
  .map((token) => Number(token.slice("postnummer:".length)));
/**
 * Both ends are included.
 */
const between = (first: number, last: number) =>
  postcodes.filter((code) => code >= first && code <= last).length;

test("the table is whole and in order", () => {
  // Plain string order puts "kommune:" before "land:" and "postnummer:", which is why the table
  // adds the country between its two lists.
  expect([...PLACES.keys()]).toEqual([...PLACES.keys()].sort());
  expect([...PLACES.values()].filter(({ type }) => type === "kommune")).toHaveLength(99);
  expect([between(1050, 1473), between(1550, 1799), between(1800, 1913)]).toEqual([232, 150, 69]);
  expect([between(6000, 6999), between(7000, 7999)]).toEqual([88, 66]);
  // No postcode may turn up in these ranges.
  expect([between(0, 1049), between(1075, 1099), between(8001, 8199)]).toEqual([0, 0, 0]);
});

// A line in the figures without a name takes the name of the line before it, so a lost or moved
// line can give places the wrong name.
test.each([
  ["kommune:0101", "København", 55.70409, 12.49391],
  ["kommune:0411", "Christiansø", 55.31982, 15.18903],
  ["kommune:0621", "Kolding", 55.42633, 9.40398],
  ["land:dk", "Danmark", 56.25, 9.6],
  ["postnummer:1050", "København K", 55.68065, 12.586],
  ["postnummer:6000", "Kolding", 55.50221, 9.46848],
  ["postnummer:8000", "Aarhus C", 56.15051, 10.27802],
])("%s is %s", (token, navn, lat, lon) => {
  expect(lookupLocation(token)).toEqual({ token, type: token.split(":")[0], navn, lat, lon });
});

test("a token that the table lacks is no place", () => {
  // Tokens are compared as text, so "kommune:101" without its leading zero finds nothing.
  // "constructor" would be found on a plain object, but a `Map` has no inherited entries.
  for (const token of [null, undefined, "", "land:gl", "kommune:101", "postnummer:1092", "constructor"])
    expect(lookupLocation(token)).toBeNull();
});

// Digits alone match the start of postcodes and never a municipality's code, so "0101" finds
// nothing. Anything else is sought in names, which hold no postcode, so "8000 aarhus" fails too.
// Letters aren't folded: "kobenhavn" doesn't find "København". The country is found only when one
// of its words begins with the whole query, which "hele danmark" is too long for. Postcodes with
// the same name keep the table's order.
test.each([
  ["", []],
  ["   ", []],
  ["8000", ["8000 Aarhus C"]],
  [
    "14",
    ["1400", "1401", "1402", "1403", "1406", "1407", "1408", "1409"].map((code) => `${code} København K`),
  ],
  [
    "6",
    [
      "6753 Agerbæk",
      "6534 Agerskov",
      "6051 Almind",
      "6823 Ansager",
      "6440 Augustenborg",
      "6210 Barsø",
      "6541 Bevtoft",
      "6852 Billum",
    ],
  ],
  ["0101", []],
  ["8000 aarhus", []],
  ["  Aarhus ", ["Aarhus Kommune", "8000 Aarhus C", "8200 Aarhus N", "8210 Aarhus V"]],
  [
    "KØBENHAVN",
    [
      "Københavns Kommune",
      ...[1050, 1051, 1052, 1053, 1054, 1055, 1056].map((code) => `${code} København K`),
    ],
  ],
  ["kobenhavn", []],
  ["kolding", ["Kolding Kommune", "6000 Kolding"]],
  [
    "d",
    [
      "Hele Danmark",
      ...["Albertslund", "Allerød", "Billund", "Brøndby", "Brønderslev", "Dragør", "Egedal"].map(
        (n) => `${n} Kommune`,
      ),
    ],
  ],
  ["hele danmark", []],
  ["denmark", []],
])("typing %j finds %j", (typed, expected) => {
  expect(searchLocations(typed).map((place) => locationLabel(place, "da"))).toEqual(expected);
});

test("names that begin with aa sort as å, after z", () => {
  // The limit is raised to 30 to leave room beyond the six municipalities compared. "aa" may stand
  // inside a name, as in "Høje-Taastrup".
  const found = searchLocations("aa", 30).map(({ type, navn }) => `${type} ${navn}`);
  expect(found.slice(0, 6)).toEqual(
    ["Faaborg-Midtfyn", "Høje-Taastrup", "Lyngby-Taarbæk", "Aabenraa", "Aalborg", "Aarhus"].map(
      (n) => `kommune ${n}`,
    ),
  );
});

test("the beginning of any country word finds the country first", () => {
  for (const typed of ["danm", "hele", "lands", "dk"])
    expect(searchLocations(typed)[0]?.token).toBe("land:dk");
  // The country word doesn't end the search: "dk" is also part of "Rudkøbing".
  expect(searchLocations("dk").map(({ navn }) => navn)).toContain("Rudkøbing");
});

test("places are named in each language", () => {
  const copenhagen = { type: "kommune", navn: "København" };
  expect(locationLabel(copenhagen, "kl")).toBe("Københavns Kommune");
  expect(locationLabel(copenhagen, "en")).toBe("København Municipality");
  expect(locationLabel({ type: "kommune", navn: "Nordfyns" }, "da")).toBe("Nordfyns Kommune");
  // A `code` of its own is used as it is; without one, the label takes the code from the token.
  expect(locationLabel({ type: "postnummer", navn: "Aarhus C", code: "8000" }, "en")).toBe("8000 Aarhus C");
  expect(locationLabel({ type: "ocean", navn: "Kattegat" }, "da")).toBeNull();
  expect(
    ["land", "region", "kommune", "postnummer", "ocean"].map((type) => locationTypeLabel(type, "kl")),
  ).toEqual(["Nuna tamakkerlugu", "Nunap immikkoortua", "Kommune", "Allakkeriviup normua", null]);
});
