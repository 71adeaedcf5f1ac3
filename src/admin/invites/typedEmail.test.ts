/*
 * Checks that an address is trimmed and lower-cased, and that incomplete, doubled or spaced ones
 * give null.
 */
import { typedEmail } from "./typedEmail";

test.each([
  [" Ida.Holm@Kavro.Example ", "ida.holm@kavro.example"],
  ["ida@post.kavro.example", "ida@post.kavro.example"],
  ["ida@kavro", null],
  ["ida@.kavro", null],
  ["ida@kavro.", null],
  ["ida@holm@kavro.example", null],
  ["ida holm@kavro.example", null],
])("%j is read as %j", (typed, email) => expect(typedEmail(typed)).toBe(email));
