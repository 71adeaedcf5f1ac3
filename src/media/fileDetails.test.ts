/*
 * Checks `formatFileSize` where its units meet: 1023 stays in bytes, and 1048575 is rounded to
 * 1024 KB, still short of a megabyte.
 */
import { formatFileSize } from "./fileDetails";

it.each([
  [0, "da", ""],
  [undefined, "da", ""],
  [1023, "da", "1023 B"],
  [1024, "da", "1 KB"],
  [1536, "da", "2 KB"],
  [1048575, "da", "1024 KB"],
  [1048576, "kl", "1,0 MB"],
  [1048576, "en", "1.0 MB"],
  [5 * 1024 ** 3, "da", "5.120,0 MB"],
] as const)("writes %s bytes in %s as %j", (bytes, locale, expected) => {
  expect(formatFileSize(bytes, locale)).toBe(expected);
});
