import { composeEnd } from "@/events/times/eventEnd";
import { sameValue } from "@/ui/forms/sameValue";
import { type EventFormState, richRaw } from "./formState";

/** Whether the user sees a difference between two forms. */
export function formDiffers(a: EventFormState, b: EventFormState): boolean {
  return !sameValue(seen(a), seen(b));
}

/** What can be held in several ways, in one. */
function seen({ endOtherDay, endTime, endsAt, knownInvitees, ...form }: EventFormState) {
  return {
    ...form,
    // A list that was sent without an answer may not be the one that stands there.
    listUnanswered: knownInvitees.length > 1,
    end: composeEnd(form.startsAt, { endOtherDay, endTime, endsAt }),
    description: richRaw(form.description),
    faq: form.faq.map(({ question, answer }) => [question, richRaw(answer)]),
    groupIds: [...form.groupIds].sort((one, other) => one - other),
  };
}
