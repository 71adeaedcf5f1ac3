/*
 * Checks how addresses from the server become ones that can be loaded, and how letter and group
 * pictures are told from photos by their paths.
 */
import { isGroupAvatarUrl, mediaUrl, photoUrl } from "./mediaUrl";

// The base has a path to show that only its origin counts: `/media/a b.jpg` replaces `/some/path`.
jest.mock("@/session/config", () => ({ KAVRO_URL: "https://kavro.test/some/path" }));

test.each([
  ["", null],
  [null, null],
  ["/media/a b.jpg", "https://kavro.test/media/a%20b.jpg"],
  ["https://cdn.test/a.jpg?x=1", "https://cdn.test/a.jpg?x=1"],
  ["//cdn.test/a.jpg", "https://cdn.test/a.jpg"],
  ["file:///data/photo 1.jpg", "file:///data/photo 1.jpg"],
  ["//", null],
])("%j is loaded from %j", (address, loaded) => {
  expect(mediaUrl(address)).toBe(loaded);
});

test("letters and groups are told from photos", () => {
  expect(photoUrl("/media/letter-avatars/a.png")).toBeNull();
  // The hyphen and the underscore both count.
  expect(photoUrl("/media/letter_avatar/a.png")).toBeNull();
  expect(photoUrl("/media/avatars/a.png")).toBe("https://kavro.test/media/avatars/a.png");
  expect(isGroupAvatarUrl("https://kavro.test/media/group-avatars/7.png")).toBe(true);
  expect(isGroupAvatarUrl("/media/avatars/7.png")).toBe(false);
});
