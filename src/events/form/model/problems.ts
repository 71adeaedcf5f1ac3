import { composeEnd } from "@/events/times/eventEnd";
import { endBeforeStart } from "@/events/times/localTimes";
import type { EventFormState } from "./formState";
import type { EventSection } from "./sections";

/** What is missing or wrong. */
export interface FormProblems {
  title: boolean;
  start: boolean;
  group: boolean;
  endBeforeStart: boolean;
  locationUrl: boolean;
}

export function problems(form: EventFormState, section?: EventSection): FormProblems {
  const { startsAt } = form;
  const hasInfo = section === undefined || section === "info";
  return {
    title: form.title.trim() === "",
    start: startsAt === "",
    group: form.groupIds.length === 0,
    endBeforeStart: hasInfo && endBeforeStart(startsAt, composeEnd(startsAt, form)),
    locationUrl: hasInfo && !isLocationUrl(form.locationUrl),
  };
}

/** Whether a text will do as the link of a place: none at all, or a whole web address. */
export function isLocationUrl(text: string): boolean {
  const link = text.trim();
  return link === "" || /^https?:\/\/[^\s/?#]\S*$/i.test(link);
}
