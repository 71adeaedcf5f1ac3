/*
 * Checks which pages adminSections offers for given permissions, sub-group counts and bot
 * availability. Each section is flattened to a string such as "indhold: moderering spam", so order
 * counts as well as content.
 */
import { adminSections } from "./adminSections";

/**
 * Describes a moderator who does not administer the group; `moderate` is true here.
 */
const NOTHING = {
  readContent: true,
  createPost: true,
  join: false,
  leave: true,
  withdraw: false,
  uploadDocument: true,
  moderate: true,
  administer: false,
  createSubGroup: false,
  move: false,
};
const ADMIN = { ...NOTHING, administer: true };

const pagesOf = (group: Partial<Parameters<typeof adminSections>[0]>, hasBot = false) =>
  adminSections({ can: NOTHING, subGroupCount: 0, pendingCounts: null, ...group }, hasBot).map(
    ({ key, pages }) => `${key}: ${pages.map((page) => page.key).join(" ")}`,
  );

test("everybody is offered the pages that are theirs", () => {
  const people = "medlemmer: anmodninger medlemmer";
  // The bot is available, yet stays out without `administer`. The two sections left without pages
  // are gone altogether.
  expect(pagesOf({}, true)).toEqual([people, "indhold: moderering spam"]);
  expect(pagesOf({ can: ADMIN })).toEqual([
    `${people} invitationer`,
    "indhold: moderering spam",
    "gruppen: indstillinger faner",
    "vaerktoejer: statistik",
  ]);
  expect(pagesOf({ can: ADMIN, subGroupCount: 2 }, true)).toEqual([
    `${people} invitationer`,
    "indhold: moderering spam massepost",
    "gruppen: indstillinger faner undergrupper",
    "vaerktoejer: statistik bot",
  ]);
  // With `depth` 2 "massepost" is missing, although the same group without a depth has it above.
  expect(pagesOf({ can: ADMIN, subGroupCount: 2, depth: 2 })).toContain("indhold: moderering spam");
});
