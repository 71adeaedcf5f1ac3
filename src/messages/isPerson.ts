import type { Person } from "@/session/records";
import { isOn, isNumber, isText, orNull, recordOf } from "@/ui/forms/draftValues";

/** Whether a draft holds somebody as the client shows them. */
export const isPerson = recordOf<Person>({
  id: isNumber,
  name: orNull(isText),
  avatar: recordOf({ small: isText, medium: isText, large: isText }),
  // Not every answer says it of people.
  isBot: (value): value is boolean => value === undefined || isOn(value),
});
