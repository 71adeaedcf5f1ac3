/*
 * Checks commas, the joining word and lists too short for either.
 */
import { listNames } from "./listNames";

it("joins names for a sentence", () => {
  expect([[], ["A"], ["A", "B"], ["A", "B", "C"]].map((names) => listNames(names, "og"))).toEqual([
    "",
    "A",
    "A og B",
    "A, B og C",
  ]);
});
