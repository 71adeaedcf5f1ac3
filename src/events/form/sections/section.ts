import type { EventFormState } from "../model/formState";
import type { ChangeForm } from "../useEventForm";

/** What a section of the form gets: only its own fields, so that it isn't drawn anew while others are typed in. */
export interface SectionProps<Field extends keyof EventFormState> {
  form: Pick<EventFormState, Field>;
  change: ChangeForm;
}
