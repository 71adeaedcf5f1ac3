import { emptyLinkDraft } from "../links/profileLinks";
import type { Profile } from "../records";
import { profileChange, profileDraft, profileEdits, withEdits } from "./profileChange";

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

test("names go out trimmed, the bio as typed, and links only when they have changed", () => {
  const began = profileDraft(anna);
  const edited = { ...began, firstNames: " Anna Marie ", lastNames: "  ", bio: "  ", place: null };
  const change = { firstName: "Anna Marie", lastName: null, bioText: "  ", baseLocation: null };
  expect(profileChange(edited, began)).toEqual(change);
  expect(profileChange({ ...edited, links: [...began.links, emptyLinkDraft()] }, began)).toEqual(change);
  expect(profileChange({ ...edited, links: [] }, began)).toEqual({ ...change, links: [] });
});

test("kept edits leave alone what the user hasn't touched, and what can't be read", () => {
  const began = profileDraft(anna);
  const edits = profileEdits({ ...began, bio: "Gror alt", place: null }, began);
  expect(edits).toEqual({ bio: "Gror alt", place: null });
  const since = profileDraft({ ...anna, firstName: "Anna Marie" });
  expect(withEdits(since, { ...edits, links: ["altanhaven.example"] })).toEqual({ ...since, ...edits });
});
