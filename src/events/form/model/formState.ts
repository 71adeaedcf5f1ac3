import { fromMarkdown, mentionLabels, toMarkdown } from "@/compose/text/mentions";
import type { RichFieldValue } from "@/compose/text/richField";
import type { EventRecord } from "@/events/records";
import { type EventEnd, splitEnd } from "@/events/times/eventEnd";
import { type LocalTime, toLocalDatetime } from "@/events/times/localTimes";
import { randomDigits } from "@/session/api/randomDigits";
import type { MapPoint } from "@/session/records";
import type { EventDraft } from "./linkDraft";

/** What stands in the form of an event, as it was typed and picked. */
export interface EventFormState extends EventEnd {
  title: string;
  description: RichFieldValue;
  faq: FaqItem[];
  location: string;
  locationUrl: string;
  point: MapPoint | null;
  address: string | null;
  startsAt: LocalTime;
  /** Digits; empty for any number of people. */
  capacity: string;
  /** The groups in which the event is shown, in the order in which they were chosen. */
  groupIds: number[];
  /** Null until the user has touched the switch: it follows the groups. */
  isPublic: boolean | null;
  openSignup: boolean;
  /** The group that people who sign up join. */
  signupGroupId: number | null;
  /** The group that stands as the organiser; null for the person who made the event. */
  hostGroupId: number | null;
  inviteOnly: boolean;
  requestQuestion: string;
  /**
   * The list of those invited, as it was pasted. Null while a saved one stands as it is; and in a new event, when there was
   * one before the app was closed.
   */
  inviteEmails: string | null;
  /** What the saved list may hold, as it was when `inviteEmails` began to differ from it. */
  knownInvitees: string[][];
}

export interface FaqItem {
  /** Tells the items apart while the form is open. */
  key: string;
  question: string;
  answer: RichFieldValue;
}

export const MAX_FAQ_ITEMS = 20;
export const REQUEST_QUESTION_MAX = 300;

export const newFaqKey = () => randomDigits(10);

/** Stored markdown as a field takes it; the names of those it mentions stand in its HTML. */
export function richOf(markdown?: string | null, html?: string | null): RichFieldValue {
  return fromMarkdown(markdown ?? "", mentionLabels(html));
}

/** What a field holds as it is stored: the same text may lie in two fields in different forms. */
export function richRaw({ text, mentions }: RichFieldValue): string {
  return toMarkdown(text, mentions);
}

interface Beginning {
  editEvent?: EventRecord;
  draft?: EventDraft;
  defaultGroupId?: number;
  rich?: typeof richOf;
}

/** What the form begins with. */
export function initialForm({
  editEvent: event,
  draft,
  defaultGroupId,
  rich = richOf,
}: Beginning = {}): EventFormState {
  const startsAt = toLocalDatetime(event?.startsAt ?? draft?.startsAt);
  const usualGroups = defaultGroupId === undefined ? [] : [defaultGroupId];
  return {
    title: event?.title ?? draft?.title ?? "",
    description: rich(event?.description ?? draft?.description, event?.descriptionHtml),
    faq: (event?.faq ?? []).map(({ question, answer, answerHtml }) => ({
      key: newFaqKey(),
      question,
      answer: rich(answer, answerHtml),
    })),
    location: event?.location ?? draft?.location ?? "",
    locationUrl: event?.locationUrl ?? "",
    point: event?.point ?? null,
    address: event?.address ?? null,
    startsAt,
    ...splitEnd(startsAt, toLocalDatetime(event?.endsAt ?? draft?.endsAt)),
    capacity: event?.capacity?.toString() ?? "",
    groupIds: event?.groups.map(({ id }) => id) ?? usualGroups,
    isPublic: null,
    openSignup: event?.openSignup ?? false,
    signupGroupId: event?.signupGroup?.id ?? null,
    hostGroupId: event?.hostGroup?.id ?? null,
    inviteOnly: event?.inviteOnly ?? false,
    requestQuestion: event?.requestQuestion ?? "",
    inviteEmails: event?.inviteOnly ? null : "",
    knownInvitees: [],
  };
}
