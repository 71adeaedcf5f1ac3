/*
 * Checks the size limits for each kind of file, on both sides of the limit and in two languages,
 * and the case without known limits.
 */
import { rejectionForFile } from "./fileLimits";

const LIMITS = {
  maxImageSizeKb: 10 * 1024,
  maxVideoSizeKb: 500 * 1024,
  maxAttachmentSizeKb: 25 * 1024,
  videoExtensions: ["mp4"],
  videoHost: "",
};
const MB = 1024 * 1024;

// The limit itself still passes, since the comparison is inclusive. 10.26 MB is over it and shows
// as "10,3", rounded to one decimal with the Danish comma.
test.each([
  ["a.jpg", "image/jpeg", 10 * MB, "da", null],
  ["a.jpg", "image/jpeg", 10.26 * MB, "da", "Billedet er for stort (10,3 MB). Grænsen er 10 MB."],
  ["a.pdf", "application/pdf", 26 * MB, "en", "The file is too large (26 MB). The limit is 25 MB."],
  ["a.mov", "video/quicktime", 501 * MB, "en", "The video is too large (501 MB). The limit is 500 MB."],
  // What the server knows as a video is one, whatever the phone calls it.
  ["a.MP4", "image/jpeg", 400 * MB, "da", null],
] as const)("%s as %s with %d bytes", (name, type, size, locale, rejection) => {
  expect(rejectionForFile({ name, type, size }, LIMITS, locale)).toBe(rejection);
});

test("while the server's limits aren't known, it alone judges", () => {
  const file = { name: "a.jpg", type: "image/jpeg", size: 1e12 };
  expect(rejectionForFile(file, undefined, "da")).toBeNull();
});
