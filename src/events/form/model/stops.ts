import { inviteListProblem, type ParsedInviteList } from "@/events/invitees/inviteEmails";
import { composeEnd } from "@/events/times/eventEnd";
import { localToIso, startsInPast } from "@/events/times/localTimes";
import type { EventFormState } from "./formState";
import { problems } from "./problems";
import type { EventSection } from "./sections";

/** What keeps a form from being saved. */
export type Stop =
  | "title"
  | "start"
  | "group"
  | "locationUrl"
  | "dateUnreadable"
  | "endBeforeStart"
  | "startInPast"
  | "invalid"
  | "tooMany";

interface Checked {
  /** None for a new event. */
  section?: EventSection;
  /** The start in the past that the user has been told of already: they mean it. */
  toldStart: string | null;
  /** The list that is sent with the event, if one is. */
  invitees: ParsedInviteList | null;
  now?: number;
}

/** The first thing to be put right. */
export function stopOf(form: EventFormState, { section, toldStart, invitees, now }: Checked): Stop | null {
  const isNew = section === undefined;
  const hasInfo = isNew || section === "info";
  const missing = problems(form, section);
  const end = composeEnd(form.startsAt, form);
  const isPast = () => form.startsAt !== toldStart && startsInPast(form.startsAt, now);

  if (hasInfo && missing.title) return "title";
  if (hasInfo && missing.start) return "start";
  if ((isNew || section === "groups") && missing.group) return "group";
  if (missing.locationUrl) return "locationUrl";
  if (hasInfo && (!localToIso(form.startsAt) || (end && !localToIso(end)))) return "dateUnreadable";
  if (missing.endBeforeStart) return "endBeforeStart";
  if (isNew && isPast()) return "startInPast";
  return invitees && inviteListProblem(invitees);
}
