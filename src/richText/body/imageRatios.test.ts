/*
 * Fills the store past its limit to see which picture goes, then wipes it.
 */
import { forgetEverything } from "@/session/cache/wipe";
import { imageRatio, rememberImageRatio } from "./imageRatios";

test("remembers the 500 pictures that loaded last, until its user signs out", () => {
  rememberImageRatio("a", 1);
  rememberImageRatio("b", 2);
  rememberImageRatio("a", 3);
  // Storing "a" again moved it behind "b", so the 501st entry pushes out "b".
  for (let index = 0; index < 499; index++) rememberImageRatio(`picture ${index}`, 1);
  expect([imageRatio("a"), imageRatio("b")]).toEqual([3, undefined]);
  forgetEverything();
  expect(imageRatio("a")).toBeUndefined();
});
