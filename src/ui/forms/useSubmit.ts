import { useEffect, useRef, useState } from "react";
import { serverMessage } from "@/session/api/serverMessage";
import { useToast } from "@/ui/toast";

export interface Submit<Name extends string> {
  /** What is on its way; null while nothing is. */
  running: Name | null;
  /** What the user should know of the last try. It is a toast when the page is gone by then. */
  error: string | null;
  setError: (error: string | null) => void;
  /**
   * Sends one write. Resolves to whether the server has it; a press while another one is on its way does nothing.
   * `failed` is what is said of a failure for which the server has no words, or makes the text of the failure.
   */
  submit: (
    name: Name,
    write: () => Promise<unknown>,
    failed: string | ((error: unknown) => string),
  ) => Promise<boolean>;
  /** For a button: whether it is the one that is busy, and whether it has to wait for another. */
  stateOf: (name: Name) => { busy: boolean; disabled: boolean };
}

/** The writes that a form or a row of buttons sends, one at a time. */
export function useSubmit<Name extends string = "save">(): Submit<Name> {
  const [running, setRunning] = useState<Name | null>(null);
  const [error, setError] = useState<string | null>(null);
  // A second press can come before the button has been drawn anew.
  const busy = useRef(false);
  const showToast = useToast();
  const gone = useRef(false);
  useEffect(() => {
    gone.current = false;
    return () => {
      gone.current = true;
    };
  }, []);
  return {
    running,
    error,
    setError,
    submit: async (name, write, failed) => {
      if (busy.current) return false;
      busy.current = true;
      setError(null);
      setRunning(name);
      const failure = await write().then(
        () => null,
        (reason: unknown) => (typeof failed === "string" ? serverMessage(reason, failed) : failed(reason)),
      );
      busy.current = false;
      setRunning(null);
      setError(failure);
      // Whoever has left meanwhile sees no line on the page.
      if (gone.current && failure) showToast(failure);
      return failure === null;
    },
    stateOf: (name) => ({ busy: running === name, disabled: running !== null && running !== name }),
  };
}
