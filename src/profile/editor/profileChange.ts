import type { AccountChange } from "@/account/records";
import { isRecord } from "@/session/isRecord";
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

/** What differs in a draft that `began` as another one: only that is kept until the user comes back to it. */
export function profileEdits(draft: ProfileDraft, began: ProfileDraft): Partial<ProfileDraft> {
  const edits: Partial<ProfileDraft> = { ...draft };
  for (const field of ["firstNames", "lastNames", "bio", "place", "links"] as const) {
    if (sameValue(draft[field], began[field])) delete edits[field];
  }
  return edits;
}

/** The draft with edits that were kept, perhaps by an older version of the app. */
export function withEdits(draft: ProfileDraft, edits: Record<string, unknown>): ProfileDraft {
  const { firstNames, lastNames, bio, place, links } = edits;
  return {
    firstNames: isText(firstNames) ? firstNames : draft.firstNames,
    lastNames: isText(lastNames) ? lastNames : draft.lastNames,
    bio: isText(bio) ? bio : draft.bio,
    place: place === null || isText(place) ? place : draft.place,
    links: Array.isArray(links) && links.every(isLinkDraft) ? links : draft.links,
  };
}

function isText(value: unknown): value is string {
  return typeof value === "string";
}

function isLinkDraft(value: unknown): value is LinkDraft {
  return isRecord(value) && [value.key, value.url, value.label].every(isText);
}
