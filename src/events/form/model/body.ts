/*
 * Turns the form's state into the body that is sent for a new event. fieldsOf gets the times and
 * the publicity already worked out and writes empty optional fields as null. The FAQ goes through
 * faqBody, which turns rich answers into markdown before tidyFaq trims them.
 */
import type { EventBody } from "@/events/records";
import type { Instant } from "@/session/records";
import { type EventFormState, type FaqItem, richRaw } from "./formState";
import type { PublicityState } from "./publicity";

/** A new event as it is sent. */
export function fieldsOf(
  form: EventFormState,
  { current, publicOn }: PublicityState,
  { startsAt, endsAt }: { startsAt: Instant; endsAt: Instant | null },
  coverUploadId?: number,
): EventBody {
  // The switch can stay on after the event has stopped being public, so it counts only together
  // with publicOn.
  const openSignup = form.openSignup && publicOn;
  // A group may have been taken out after it was picked: with groupIds [2], a remembered 1 becomes
  // null.
  const chosen = (id: number | null) => (id !== null && form.groupIds.includes(id) ? id : null);
  const question = form.requestQuestion.trim();
  // An empty capacity is tested first because Number("") is 0, not "unlimited". With a public
  // group and no open sign-up, isPublic and isPrivate are both false.
  return {
    title: form.title,
    description: richRaw(form.description) || null,
    faq: faqBody(form.faq),
    location: form.location || null,
    locationUrl: form.locationUrl || null,
    ...(form.point && { point: form.point, address: form.address }),
    startsAt,
    endsAt,
    capacity: form.capacity === "" ? null : Number(form.capacity),
    ...(coverUploadId !== undefined && { coverUploadId }),
    // A public group shows it to everyone by itself; the page where anyone signs up needs more.
    isPublic: publicOn && (!current.somePublicGroup || openSignup),
    isPrivate: !publicOn,
    openSignup,
    signupGroupId: openSignup ? chosen(form.signupGroupId) : null,
    hostGroupId: chosen(form.hostGroupId),
    groupIds: form.groupIds,
    inviteOnly: form.inviteOnly,
    ...(form.inviteOnly && question && { requestQuestion: question }),
  };
}

export function faqBody(items: readonly FaqItem[]): EventBody["faq"] {
  return tidyFaq(items.map(({ question, answer }) => ({ question, answer: richRaw(answer) })));
}

/** Questions and answers without what nobody sees of them. */
export function tidyFaq(faq: EventBody["faq"]): EventBody["faq"] {
  // Trimming comes before the filter, so an item of mere spaces drops out while a half-filled one
  // stays.
  return faq
    .map(({ question, answer }) => ({ question: question.trim(), answer: answer.trim() }))
    .filter(({ question, answer }) => question || answer);
}
