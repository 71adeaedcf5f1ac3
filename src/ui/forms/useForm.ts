import { useSaveHeader, type SaveHeaderOptions } from "@/ui/headers/useSaveHeader";
import { useEdits } from "./useEdits";
import { useSubmit } from "./useSubmit";

interface FormOptions<Values extends object> extends Omit<
  SaveHeaderOptions,
  "dirty" | "saving" | "valid" | "onSave"
> {
  /** What the form is filled from. It follows until the user changes something. */
  from: Values;
  /** What the user had written the last time without saving it. */
  restored?: Partial<Values> | null;
  /** What stands in the way of saving, in the order of the fields; none when it can go out. */
  problem?: (values: Values) => string | null;
  /** Without it, the button is always there to press, and `problem` says what is missing. */
  valid?: (values: Values) => boolean;
  /** The form closes when this has succeeded. A record that stands is sent only the `edits`. */
  onSave: (values: Values, edits: Partial<Values>) => Promise<unknown>;
  /** What is said of a failure for which the server has no words. */
  failed: string | ((error: unknown) => string);
  /** Leaves the form after it was saved; without it, one step back. */
  leave?: () => void;
}

/** A form that is saved as a whole: its values, whether they have changed, and its save button in the header. */
export function useForm<Values extends object>({
  from,
  restored,
  problem,
  valid,
  onSave,
  failed,
  leave,
  ...header
}: FormOptions<Values>) {
  const { values, changed, draft, change, send } = useEdits({ from, restored, bodyOf: (all) => all });
  const { running, error, setError, submit } = useSubmit();
  const saving = running !== null;

  const save = async () => {
    const missing = problem?.(values) ?? null;
    if (missing !== null) return setError(missing);
    // It closes before it stops saving: whoever wanted to leave meanwhile would be asked about changes that are saved.
    await submit("save", () => send((edits) => onSave(values, edits)).then(() => close(leave)), failed);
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
    draft,
    saving,
    error,
    /** While the form is being saved its fields take nothing: it closes with what was sent, and the rest would be lost. */
    change: (patch: Parameters<typeof change>[0]) => {
      if (!saving) change(patch);
    },
    close,
  };
}
