import type { EventBody, EventRecord } from "@/events/records";
import { toLocalDatetime } from "@/events/times/localTimes";
import type { Instant } from "@/session/records";
import { samePoint } from "@/shell/placePicker/samePoint";
import { tidyFaq } from "./body";
import type { EventFormState } from "./formState";
import { isShownOutside, type OwnGroup, publicityOf, type PublicityState } from "./publicity";
import { type EventPatch, type EventSection, onlySection } from "./sections";

/** What a new event leaves out, an old one has to be told. */
export function whole(body: EventBody): EventBody {
  return { point: null, address: null, coverUploadId: null, requestQuestion: null, ...body };
}

/** What was `sent` before without an answer, as it is wanted by now: `event` may say otherwise than the server. */
export function sentAnew(body: EventBody, sent: EventPatch): EventPatch {
  return Object.fromEntries(Object.entries(whole(body)).filter(([field]) => field in sent));
}

/** What has to be saved of one section of an event: only what differs from `event`. */
export function patchOf(
  body: EventBody,
  form: EventFormState,
  publicity: PublicityState,
  event: EventRecord,
  groups: readonly OwnGroup[],
  section: EventSection,
): EventPatch {
  const patch: EventPatch = {};
  for (const field of ["title", "description", "location", "locationUrl", "capacity"] as const) {
    if (body[field] !== event[field]) Object.assign(patch, { [field]: body[field] });
  }
  if (!sameTime(body.startsAt, event.startsAt)) patch.startsAt = body.startsAt;
  if (!sameTime(body.endsAt, event.endsAt)) patch.endsAt = body.endsAt;
  if (faqDiffers(body.faq, tidyFaq(event.faq ?? []))) patch.faq = body.faq;
  if (!samePoint(form.point, event.point ?? null)) patch.point = form.point;
  if (form.address !== (event.address ?? null)) patch.address = form.address;
  if (form.hostGroupId !== (event.hostGroup?.id ?? null)) patch.hostGroupId = form.hostGroupId;
  if (!sameGroups(form.groupIds, idsOf(event.groups))) patch.groupIds = form.groupIds;
  // While the user's groups aren't known, the switch is off by itself.
  if (!publicity.locked) Object.assign(patch, visibilityPatch(body, form, publicity, event, groups));
  if (form.inviteOnly !== (event.inviteOnly ?? false)) patch.inviteOnly = form.inviteOnly;
  const question = form.requestQuestion.trim() || null;
  if (question !== (event.requestQuestion ?? null)) patch.requestQuestion = question;
  return onlySection(patch, section);
}

/** Who sees the event, and who signs up. The server has two flags for the one switch that the user sees. */
function visibilityPatch(
  body: EventBody,
  { isPublic, groupIds }: EventFormState,
  { publicOn, current }: PublicityState,
  event: EventRecord,
  groups: readonly OwnGroup[],
): EventPatch {
  const patch: EventPatch = {};
  const eventGroups = idsOf(event.groups);
  // A switch that nobody has touched changes nothing by itself.
  if (isPublic !== null || !sameGroups(groupIds, eventGroups)) {
    const wasOn = isShownOutside(event, publicityOf(eventGroups, groups));
    const needsFlag = publicOn && !event.isPublic && !current.somePublicGroup;
    if (publicOn !== wasOn || needsFlag) {
      patch.isPublic = body.isPublic;
      patch.isPrivate = !publicOn;
    }
  }
  if (body.openSignup && !event.isPublic) {
    patch.isPublic = true;
    patch.isPrivate = false;
  }
  if (body.openSignup !== (event.openSignup ?? false)) patch.openSignup = body.openSignup;
  if (body.signupGroupId !== (event.signupGroup?.id ?? null)) patch.signupGroupId = body.signupGroupId;
  return patch;
}

const idsOf = (groups: EventRecord["groups"]) => groups.map(({ id }) => id);

/**
 * Whether the phone's clock shows the same for both. The form knows no seconds, nor which of two equal hours is meant
 * when the clocks go back: an event that has them isn't moved by a save.
 */
function sameTime(a: Instant | null, b: Instant | null): boolean {
  return toLocalDatetime(a) === toLocalDatetime(b);
}

export function sameGroups(a: readonly number[], b: readonly number[]): boolean {
  return a.length === b.length && b.every((id) => a.includes(id));
}

export function faqDiffers(
  a: readonly EventBody["faq"][number][],
  b: readonly EventBody["faq"][number][],
): boolean {
  return (
    a.length !== b.length ||
    a.some(({ question, answer }, at) => question !== b[at]?.question || answer !== b[at]?.answer)
  );
}
