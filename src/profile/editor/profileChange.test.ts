/*
 * Checks how an edited draft becomes the body that is sent, by taking a profile through
 * `profileDraft` and back through `accountFields`.
 */
import { emptyLinkDraft } from "../links/profileLinks";
import type { Profile } from "../records";
import { accountFields, profileDraft } from "./profileChange";

const anna: Profile = {
  id: 1,
  name: "Anna Holm",
  firstName: "Anna",
  lastName: "Holm",
  bioText: null,
  baseLocation: "postnummer:2200",
  links: [{ url: "https://altanhaven.example/", label: null }],
  avatar: { small: "", medium: "", large: "" },
  coverUrl: null,
  mitIdVerifiedAt: null,
  groups: [],
  groupCount: 0,
  can: { edit: true, message: false, block: false, unblock: false },
};

test("names go out trimmed, the bio as typed, and no link that says nothing", () => {
  const began = profileDraft(anna);
  // A last name of nothing but spaces trims to an empty string and goes out as null, while the
  // same spaces in the bio are kept.
  const edited = { ...began, firstNames: " Anna Marie ", lastNames: "  ", bio: "  ", place: null };
  expect(accountFields({ ...edited, links: [...began.links, emptyLinkDraft()] })).toEqual({
    firstName: "Anna Marie",
    lastName: null,
    bioText: "  ",
    baseLocation: null,
    links: anna.links,
  });
});
