/*
 * Checks the choice of Greenlandic endings, the choice of language from a header, and how catalogs
 * are declared and marked. The marks are invisible characters around a text, so those tests count
 * characters and compare code points.
 */
import { withCaptureMarks } from "./captureMarks";
import { defineMessages, defineSharedMessages, isLocale, klCase, klNum, pickLocale } from "./locales";

test("a word takes the ending that follows its last sound", () => {
  // Trailing digits are judged by their Danish reading, other words by their last character. Only
  // the last three digits become a number: the long bus number is too large to be held exactly,
  // but its "200" still ends in a vowel. An empty word counts as ending in a consonant.
  const cases: [word: string, expected: string][] = [
    ["Nuuk", "Nuuk-imut"],
    ["Kavro", "Kavro-mut"],
    ["Ålborg", "Ålborg-imut"],
    ["ÅRHUS", "ÅRHUS-imut"],
    ["Ærø", "Ærø-mut"],
    ["GRENÅ", "GRENÅ-mut"],
    ["Kavro A/S.", "Kavro A/S.-imut"],
    ["Gruppe 12", "Gruppe 12-imut"],
    ["Hold 3", "Hold 3-mut"],
    ["Agent 007", "Agent 007-imut"],
    ["Bus 12345678901234567200", "Bus 12345678901234567200-mut"],
    ["", "-imut"],
  ];
  expect(cases.map(([word]) => klCase(word, "-mut", "-imut"))).toEqual(cases.map(([, expected]) => expected));
});

test("a number takes the ending that follows its Danish reading", () => {
  // 25 is "femogtyve" and ends in a vowel, 57 is "syvoghalvtreds" and doesn't. Negative numbers
  // and fractions take the consonant ending without being read.
  const numbers = [0, 1, 2, 11, 12, 25, 57, 100, 105, 1000, 1001, 1100, 1200, 2000, -2, 2.5];
  expect(numbers.map((n) => klNum(n, "-t", "-it")).join(" ")).toBe(
    "0-it 1-it 2-t 11-t 12-it 25-t 57-it 100-t 105-it 1.000-it 1.001-it 1.100-t 1.200-t 2.000-it -2-it 2,5-it",
  );
});

test("the language is picked from what a browser asks for", () => {
  // Equal weights keep the header's order. A weight of 0 or one that isn't a number drops its
  // language, and a header with nothing left gives Danish, while one with only unsupported
  // languages gives English.
  const cases: [header: string | null | undefined, expected: string][] = [
    [undefined, "da"],
    ["  ", "da"],
    ["*", "da"],
    ["en-US,en;q=0.9,da;q=0.8", "en"],
    ["da,en;q=0.5", "da"],
    ["fr-FR,fr;q=0.9", "en"],
    ["de;q=0,kl", "kl"],
    ["en;q=0.5, da;q=0.5", "en"],
    ["DA-dk", "da"],
    ["en;Q=0.1,da;q=0.9", "en"],
    ["en;q=high,da;q=0.1", "da"],
  ];
  expect(cases.map(([header]) => pickLocale(header))).toEqual(cases.map(([, expected]) => expected));
  expect(["da", "en", "kl", "DA", "de", "", null].filter(isLocale)).toEqual(["da", "en", "kl"]);
});

test("a catalog stays as it was declared, and the compiler refuses a text too few or too many", () => {
  const texts = { save: "Gem" };
  expect(defineMessages({ da: texts, en: texts, kl: texts }).kl).toBe(texts);
  // Nothing is expected at run time: the type check fails if a marked line below starts to
  // compile.
  defineMessages({
    da: { save: "Gem", greet: (name: string) => `Hej ${name}` },
    // @ts-expect-error: `greet` is missing
    en: { save: "Save" },
    // @ts-expect-error: `close` isn't Danish
    kl: { save: "Toqqoruk", greet: (name) => name, close: "Matujuk" },
  });
});

describe("on captured screens", () => {
  const catalog = {
    da: { f: "fem", a: "", b: "", c: "", d: "", e: (n: number) => `${n} ark`, g: (n: number) => n },
    en: { f: "five", extra: "more" },
  };

  test("a shared text carries its catalog and its place in it", () => {
    const marked = withCaptureMarks(catalog);
    // 24 characters are added: one at each end, 16 for the catalog and 6 for the place.
    expect(marked.da.f).toHaveLength(27 - 3 + "fem".length);
    // U+2061 to U+2064 are the digits 0 to 3 in base 4. `f` has 000011, which is 5: its place
    // among the sorted keys, though it is declared first.
    expect(marked.da.f).toMatch(/^\u2060[\u2061-\u2064]{16}\u2061{4}\u2062{2}fem\u2060$/);
    expect(marked.da.e(2)).toMatch(/^\u2060.{16}\u2061{4}\u2062\u20612 ark\u2060$/);
    expect(marked.da.g(2)).toBe(2);
    expect(marked.en.f.slice(0, 17)).toBe(marked.da.f.slice(0, 17));
    // A key that Danish lacks has no place, and gets the highest digit throughout.
    expect(marked.en.extra.slice(17, 23)).toBe("\u2064".repeat(6));
  });

  test("an empty catalog's mark is the hash's starting value", () => {
    const { extra } = withCaptureMarks({ da: {}, en: { extra: "x" } }).en;
    const digits = Array.from(extra.slice(1, 17), (digit) => digit.charCodeAt(0) - 0x2061).join("");
    // Sixteen base-4 digits hold exactly 32 bits.
    expect(parseInt(digits, 4)).toBe(2166136261);
  });

  test("without the build setting, a shared catalog stays as it was declared", () => {
    const texts = { da: { a: "a" }, en: { a: "a" }, kl: { a: "a" } };
    expect(defineSharedMessages(texts)).toBe(texts);
  });
});
