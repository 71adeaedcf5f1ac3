/*
 * Stores the form as JSON and puts a stored draft back into a form. draftJson leaves out the
 * invited people and keeps only hadList; withDraft turns that flag back into a null inviteEmails.
 * FIELDS holds the test for each field's stored value.
 */
import type { RichFieldValue } from "@/compose/text/richField";
import { isRecord } from "@/session/isRecord";
import type { MapPoint } from "@/session/records";
import {
  isNumber,
  isOn,
  isText,
  listOf,
  orNull,
  recordOf,
  withFitting,
  type Test,
  type Tests,
} from "@/ui/forms/draftValues";
import type { EventFormState, FaqItem } from "./formState";

/** A form as its draft is stored. Whom somebody wants to invite doesn't stay on the phone, only that there was a list. */
export function draftJson(form: EventFormState): string {
  // A null list also counts as one that was there, since undefined differs from the empty string.
  const hadList = form.inviteOnly && form.inviteEmails?.trim() !== "";
  // The later keys override those spread from the form; placed before the spread, they would let
  // the addresses through.
  return JSON.stringify({ ...form, inviteEmails: "", knownInvitees: [], hadList });
}

/** The form with what its draft holds. */
export function withDraft(form: EventFormState, draft: Record<string, unknown>): EventFormState {
  const restored = withFitting(form, draft, FIELDS);
  // hadList is no form field and has no test in FIELDS, so it is read from the draft itself. Only
  // an exact true counts.
  return draft.hadList === true && !restored.inviteEmails ? { ...restored, inviteEmails: null } : restored;
}

const isPoint = recordOf<MapPoint>({ lat: isNumber, lng: isNumber });
const isRich: Test<RichFieldValue> = (value): value is RichFieldValue =>
  isRecord(value) && isText(value.text) && Array.isArray(value.mentions);
const isFaqItem = recordOf<FaqItem>({ key: isText, question: isText, answer: isRich });

const FIELDS: Tests<EventFormState> = {
  title: isText,
  description: isRich,
  faq: listOf(isFaqItem),
  location: isText,
  locationUrl: isText,
  point: orNull(isPoint),
  address: orNull(isText),
  startsAt: isText,
  endOtherDay: isOn,
  endTime: isText,
  endsAt: isText,
  capacity: isText,
  groupIds: listOf(isNumber),
  isPublic: orNull(isOn),
  openSignup: isOn,
  signupGroupId: orNull(isNumber),
  hostGroupId: orNull(isNumber),
  inviteOnly: isOn,
  requestQuestion: isText,
  inviteEmails: orNull(isText),
  knownInvitees: listOf(listOf(isText)),
};
