/*
 * Each case is its own expected result: without its hyphens it is the input, and the soft hyphens
 * that come back are made visible to compare.
 */
import { softHyphens } from "./softHyphens";

test("long words may break between their syllables, and nothing else changes", () => {
  const cases = [
    "Sommerfest på Åen",
    "Ekstraor-di-nær gene-ral-for-sam-ling i haven",
    "Fæl-les-spis-ning 2026",
    "Bør-ne-loppe-mar-ked",
    "Besty-rel-ses-møde i som-mer-fest-udval-get",
    "gruppe-admi-ni-stra-tor",
    "peqa-taa-sus-sat",
  ];
  // A case can't hold a real hyphen, which would be lost here.
  const plain = cases.map((text) => text.replaceAll("-", ""));
  expect(plain.map((text) => softHyphens(text).replaceAll("\u00AD", "-"))).toEqual(cases);
});
