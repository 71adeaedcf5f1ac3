import type { Person } from "@/session/records";
import { isOn, isNumber, isText, orNull, recordOf, type Test } from "@/ui/forms/draftValues";

/** What there is none of, the server may have left out. */
export function orNone<Value>(test: Test<Value>): Test<Value | null> {
  return (value): value is Value | null => value === undefined || orNull(test)(value);
}

/** Whether a draft holds somebody as the client shows them. */
export const isPerson = recordOf<Person>({
  id: isNumber,
  name: orNone(isText),
  avatar: recordOf({ small: isText, medium: isText, large: isText }),
  // Not every answer says it of people.
  isBot: (value): value is boolean => value === undefined || isOn(value),
});
