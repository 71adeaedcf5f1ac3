import type { RichFieldValue } from "@/compose/text/richField";
import { isRecord } from "@/session/isRecord";
import type { MapPoint } from "@/session/records";
import type { EventFormState, FaqItem } from "./formState";

/** A form as its draft is stored. Whom somebody wants to invite doesn't stay on the phone. */
export function draftJson(form: EventFormState): string {
  return JSON.stringify({ ...form, inviteEmails: "" });
}

/** The form with what its draft holds. An older version of the app may have written that. */
export function withDraft(form: EventFormState, draft: Record<string, unknown>): EventFormState {
  const known = Object.entries(FIELDS).filter(([field, fits]) => fits(draft[field]));
  return { ...form, ...Object.fromEntries(known.map(([field]) => [field, draft[field]])) };
}

type Test<Value> = (value: unknown) => value is Value;

const isText: Test<string> = (value) => typeof value === "string";
const isOn: Test<boolean> = (value) => typeof value === "boolean";
const isNumber: Test<number> = (value) => typeof value === "number";
const isPoint: Test<MapPoint> = (value): value is MapPoint =>
  isRecord(value) && isNumber(value.lat) && isNumber(value.lng);
const isRich: Test<RichFieldValue> = (value): value is RichFieldValue =>
  isRecord(value) && isText(value.text) && Array.isArray(value.mentions);
const isFaqItem: Test<FaqItem> = (value): value is FaqItem =>
  isRecord(value) && isText(value.key) && isText(value.question) && isRich(value.answer);

function orNull<Value>(test: Test<Value>): Test<Value | null> {
  return (value) => value === null || test(value);
}
function listOf<Value>(test: Test<Value>): Test<Value[]> {
  return (value): value is Value[] => Array.isArray(value) && value.every(test);
}

const FIELDS: { [Field in keyof EventFormState]: Test<EventFormState[Field]> } = {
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
  inviteEmails: isText,
};
