import { useState } from "react";
import { changedFields } from "./changedFields";
import { afterFailure, afterSave } from "./knownStates";
import { sameValue } from "./sameValue";

interface EditsOptions<Values extends object, Body extends object> {
  /**
   * What the form is filled from. It follows until the user changes something: a save would take back what others have
   * changed meanwhile. From then on later ones change nothing, or what was typed would be lost.
   */
  from: Values;
  /** What the user had written the last time without saving it. */
  restored?: Partial<Values> | null;
  /** What is saved of the values. Where it says the same, nothing has changed. */
  bodyOf: (values: Values) => Body;
}

/** What stands in the form of a record, and what of it is to be saved: only that, as others may change the rest. */
export function useEdits<Values extends object, Body extends object>({
  from,
  restored,
  bodyOf,
}: EditsOptions<Values, Body>) {
  /** As the server may have it: as the form was filled from it or saved to it, and as it was sent without an answer. */
  const [known, setKnown] = useState<readonly Values[]>([from]);
  const [followed, setFollowed] = useState(from);
  const [values, setValues] = useState<Values>({ ...from, ...restored });
  const changedIn = <Fields extends object>(fieldsOf: (values: Values) => Fields) =>
    known.reduce<Partial<Fields>>(
      (changes, state) => ({ ...changes, ...changedFields(fieldsOf(state), fieldsOf(values)) }),
      {},
    );
  const edits = changedIn(bodyOf);
  const changed = Object.keys(edits).length > 0;
  if (!changed && !sameValue(followed, from)) {
    setFollowed(from);
    setKnown([from]);
    setValues(from);
  }
  return {
    values,
    edits,
    changed,
    /** For a draft: what the user has changed, and an empty text when there is nothing. */
    draft: changed ? JSON.stringify(changedIn((all) => all)) : "",
    /** Changes some of the values, or makes new ones of those that stand. */
    change: (patch: Partial<Values> | ((values: Values) => Partial<Values>)) =>
      setValues((now) => ({ ...now, ...(typeof patch === "function" ? patch(now) : patch) })),
    /**
     * Sends the edits. What is saved counts as unchanged from then on, and what was typed meanwhile as changed. What stays
     * without an answer may have arrived: until a save succeeds, it counts as changed. `write` also gets all that the
     * server may have, for lists that it takes whole.
     */
    send: async <Answer>(
      write: (edits: Partial<Body>, known: readonly Body[]) => Promise<Answer>,
    ): Promise<Answer> => {
      const sent = { ...values };
      // From now on: who takes a text back before the answer has something to save.
      setKnown((before) => [...before, sent]);
      const answer = write(edits, known.map(bodyOf));
      await answer.then(
        () => setKnown((now) => afterSave(now, sent)),
        (problem: unknown) => setKnown((now) => afterFailure(now, sent, problem)),
      );
      return answer;
    },
  };
}
