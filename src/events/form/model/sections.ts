/*
 * Splits an event's fields over the sections that are saved separately. `onlySection` cuts a full
 * patch down to what one section may carry, and `isSection` checks that an unknown value names a
 * section before it is used as one.
 */
import type { EventBody } from "@/events/records";

/** The part of an event that is edited at a time, with the fields that its save may carry. */
const SECTION_FIELDS = {
  info: [
    "title",
    "startsAt",
    "endsAt",
    "location",
    "locationUrl",
    "point",
    "address",
    "capacity",
    "isPrivate",
    "isPublic",
    "openSignup",
    "signupGroupId",
    "hostGroupId",
    "inviteOnly",
    "requestQuestion",
  ],
  details: ["description", "faq"],
  groups: ["groupIds", "isPrivate", "isPublic"],
} as const satisfies Record<string, readonly (keyof EventBody)[]>;

export type EventSection = keyof typeof SECTION_FIELDS;

export type EventPatch = Partial<EventBody>;

export function isSection(text: unknown): text is EventSection {
  // `Object.hasOwn` passes over what objects inherit: "toString" is no section, though `in` would
  // find it.
  return typeof text === "string" && Object.hasOwn(SECTION_FIELDS, text);
}

export function onlySection(patch: EventPatch, section: EventSection): EventPatch {
  const own: readonly string[] = SECTION_FIELDS[section];
  return Object.fromEntries(Object.entries(patch).filter(([field]) => own.includes(field)));
}
