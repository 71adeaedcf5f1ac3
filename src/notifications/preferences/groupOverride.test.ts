/*
 * Checks how a group's own settings combine with the account's, using plain values and no
 * rendering.
 */
import { accountDefaults, INHERIT, resolve, saysNothing, summaryOf, withSwitch } from "./groupOverride";

const quiet = { posts: false, comments: false, events: false, digest: true };
/**
 * Muted has to win over the postsOverride that is on.
 */
const muted = { ...INHERIT, muted: true, postsOverride: true, pushOverride: true };

it("sums up what a group's settings come to", () => {
  expect(accountDefaults(undefined)).toEqual(quiet);
  expect(summaryOf(INHERIT, quiet)).toBe("mig");
  expect(summaryOf(INHERIT, { ...quiet, posts: true })).toBe("tilpasset");
  expect(summaryOf(muted, { ...quiet, posts: true })).toBe("lydloes");
  // With aboutMe off as well, nothing is left to hear.
  expect(summaryOf({ ...INHERIT, aboutMeOverride: false }, quiet)).toBe("lydloes");
});

it("turns one switch of a muted group on, and leaves the others off", () => {
  // Unmuting first writes false to every switch, then turns comments on. Posts therefore stay off,
  // though both the old override and the account say true.
  const changed = withSwitch(muted, "commentsOverride", true);
  expect(resolve(changed, { ...quiet, posts: true })).toEqual({
    posts: false,
    comments: true,
    events: false,
    digest: false,
    aboutMe: false,
  });
  expect(changed.pushOverride).toBe(true);
  // On is stored as null here, since aboutMe is on by default.
  expect(withSwitch(changed, "aboutMeOverride", true).aboutMeOverride).toBeNull();
});

it("knows settings that needn't be kept", () => {
  expect(saysNothing(INHERIT)).toBe(true);
  expect(saysNothing(muted)).toBe(false);
  // False is a choice of its own; only null says nothing.
  expect(saysNothing({ ...INHERIT, emailOverride: false })).toBe(false);
});
