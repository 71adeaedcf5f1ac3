import type { AccountChange } from "@/account/records";
import type { PlaceToken } from "@/session/records";
import { isText, listOf, orNull, recordOf, type Tests } from "@/ui/forms/draftValues";
import { linkDrafts, linksBody, type LinkDraft } from "../links/profileLinks";
import type { Profile } from "../records";

/** A profile as it is being edited. */
export interface ProfileDraft {
  firstNames: string;
  lastNames: string;
  bio: string;
  place: PlaceToken | null;
  links: LinkDraft[];
}

/** What may be taken from a draft that was kept. */
export const PROFILE_DRAFT: Tests<ProfileDraft> = {
  firstNames: isText,
  lastNames: isText,
  bio: isText,
  place: orNull(isText),
  links: listOf(recordOf({ key: isText, url: isText, label: isText })),
};

export function profileDraft({ firstName, lastName, bioText, baseLocation, links }: Profile): ProfileDraft {
  return {
    firstNames: firstName ?? "",
    lastNames: lastName ?? "",
    bio: bioText ?? "",
    place: baseLocation,
    links: linkDrafts(links),
  };
}

/** The account's fields as a draft has them. Only those that differ are sent. */
export function accountFields({ firstNames, lastNames, bio, place, links }: ProfileDraft): AccountChange {
  return {
    firstName: firstNames.trim() || null,
    lastName: lastNames.trim() || null,
    bioText: bio,
    baseLocation: place,
    links: linksBody(links),
  };
}
