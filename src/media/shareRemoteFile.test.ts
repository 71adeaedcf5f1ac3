import { cleanFilename } from "./shareRemoteFile";

test.each([
  ["Referat: møde 3/4?.pdf", "Referat_ møde 3_4_.pdf"],
  ["ÆØÅ æøå_-.txt", "ÆØÅ æøå_-.txt"],
  ["../../é", ".._.._"],
  ["???", "fil"],
  ["", "fil"],
])("shares %j as %j", (name, expected) => {
  expect(cleanFilename(name)).toBe(expected);
});
