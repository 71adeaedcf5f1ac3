import { useState } from "react";
import { useSaveHeader, type SaveHeaderOptions } from "@/ui/headers/useSaveHeader";
import { sameValue } from "./sameValue";
import { useSubmit } from "./useSubmit";

interface FormOptions<Values extends object> extends Omit<
  SaveHeaderOptions,
  "dirty" | "saving" | "valid" | "onSave"
> {
  /**
   * What the form is filled from. It follows until the user changes something: a save would take back what others have
   * changed meanwhile. From then on later ones change nothing, or what was typed would be lost.
   */
  from: Values;
  /** What the user had written the last time without saving it. */
  restored?: Values | null;
  /** What stands in the way of saving, in the order of the fields; none when it can go out. */
  problem?: (values: Values) => string | null;
  /** Without it, the button is always there to press, and `problem` says what is missing. */
  valid?: (values: Values) => boolean;
  /** The form closes when this has succeeded. `began` is what the values were filled from. */
  onSave: (values: Values, began: Values) => Promise<unknown>;
  /** What is said of a failure for which the server has no words. */
  failed: string | ((error: unknown) => string);
  /** Leaves the form after it was saved; without it, one step back. */
  leave?: () => void;
}

/** A form that is saved as a whole: its values, whether they have changed, and its save button in the header. */
export function useForm<Values extends object>({
  from,
  restored = null,
  problem,
  valid,
  onSave,
  failed,
  leave,
  ...header
}: FormOptions<Values>) {
  const [began, setBegan] = useState(from);
  const [values, setValues] = useState(restored ?? from);
  const { running, error, setError, submit } = useSubmit();
  const saving = running !== null;
  const changed = !sameValue(began, values);
  if (!changed && !sameValue(began, from)) {
    setBegan(from);
    setValues(from);
  }

  const save = async () => {
    const missing = problem?.(values) ?? null;
    if (missing !== null) return setError(missing);
    // It closes before it stops saving: whoever wanted to leave meanwhile would be asked about changes that are saved.
    await submit("save", () => onSave(values, began).then(() => close(leave)), failed);
  };
  const { close } = useSaveHeader({
    ...header,
    dirty: changed,
    valid: valid?.(values) ?? true,
    saving,
    onSave: () => void save(),
  });

  return {
    values,
    began,
    changed,
    saving,
    error,
    /**
     * Changes some of the values, or makes new ones of those that stand. While the form is being saved its fields take
     * nothing: it closes with what was sent, and the rest would be lost.
     */
    change: (patch: Partial<Values> | ((values: Values) => Partial<Values>)) => {
      if (saving) return;
      setValues((now) => ({ ...now, ...(typeof patch === "function" ? patch(now) : patch) }));
    },
    close,
  };
}
