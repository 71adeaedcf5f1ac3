import type { AccountChange } from "@/account/records";
import type { PlaceToken } from "@/session/records";
import { sameValue } from "@/ui/forms/sameValue";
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

export function profileDraft({ firstName, lastName, bioText, baseLocation, links }: Profile): ProfileDraft {
  return {
    firstNames: firstName ?? "",
    lastNames: lastName ?? "",
    bio: bioText ?? "",
    place: baseLocation,
    links: linkDrafts(links),
  };
}

/** What is sent of a draft that `began` as another one. The links are sent only when they have changed. */
export function profileChange(draft: ProfileDraft, began: ProfileDraft): AccountChange {
  const links = linksBody(draft.links);
  return {
    firstName: draft.firstNames.trim() || null,
    lastName: draft.lastNames.trim() || null,
    bioText: draft.bio,
    baseLocation: draft.place,
    ...(!sameValue(links, linksBody(began.links)) && { links }),
  };
}
