import { useEffect, useRef, useState } from "react";
import { showAlert } from "@/platform/alert";
import { steadyNow } from "@/platform/steadyClock";
import { isRefusal } from "@/session/api/isRefusal";
import { mayHaveArrived } from "@/session/api/mayHaveArrived";
import { NoLongerWanted } from "@/session/api/NoLongerWanted";
import { ArrivedBefore } from "@/session/api/sendOnce";
import { serverMessage } from "@/session/api/serverMessage";
import { useToast } from "@/ui/toast";
import { useStillInSight } from "@/ui/useStillInSight";
import { useTellArrived, useTellElsewhere } from "./useTellElsewhere";

export interface Submit<Name extends string> {
  /** What is on its way; null while nothing is. */
  running: Name | null;
  /** What the user should know of the last try. */
  error: string | null;
  setError: (error: string | null) => void;
  /**
   * Sends one write. Resolves to whether the server has it, in the end: what follows also follows another try from the
   * dialog. A press while another one is on its way does nothing.
   * `failed` is what is said of a failure for which the server has no words, or makes the text of the failure.
   * `written` is what would be lost with the page: it comes back with the failure.
   */
  submit: (
    name: Name,
    write: () => Promise<unknown>,
    failed: string | ((error: unknown) => string),
    written?: string,
  ) => Promise<boolean>;
  /** For a button: whether it is the one that is busy, and whether it has to wait for another. */
  stateOf: (name: Name) => { busy: boolean; disabled: boolean };
}

interface SubmitOptions {
  /** Where a failure is told while the page or sheet stands: on a line that shows `error`, or in passing. */
  tells?: "line" | "toast";
}

/** Nobody has read a line that stood for less. */
const READ_MS = 2400;

/**
 * The writes that a form or a row of buttons sends, one at a time. A failure is told on the page or sheet while that
 * is in sight. Whoever has left it by then, or sees another one above it, gets a dialog, with another try where that can
 * help.
 */
export function useSubmit<Name extends string = "save">({
  tells = "line",
}: SubmitOptions = {}): Submit<Name> {
  const [running, setRunning] = useState<Name | null>(null);
  const [error, setLine] = useState<string | null>(null);
  // A second press can come before the button has been drawn anew.
  const busy = useRef(false);
  const showToast = useToast();
  const tellElsewhere = useTellElsewhere();
  const tellArrived = useTellArrived();

  const isInSight = useStillInSight();
  /** A refusal on the line. What took the right away often takes the page with it, before anybody has read why. */
  const refusal = useRef<{ text: string; since: number }>(null);
  useEffect(
    () => () => {
      const unread = refusal.current;
      if (unread && steadyNow() - unread.since < READ_MS) showAlert(unread.text);
    },
    [],
  );
  const setError = (text: string | null) => {
    refusal.current = null;
    setLine(text);
  };

  const submit: Submit<Name>["submit"] = async (name, write, failed, written) => {
    if (busy.current) return false;
    busy.current = true;
    setError(null);
    setRunning(name);
    const failure = await write().then(
      () => null,
      (reason: unknown) => ({
        reason,
        text: typeof failed === "string" ? serverMessage(reason, failed) : failed(reason),
      }),
    );
    busy.current = false;
    setRunning(null);
    if (!failure) return true;

    const { reason, text } = failure;
    if (reason instanceof NoLongerWanted) return false;
    const again = () => submit(name, write, failed, written);
    if (reason instanceof ArrivedBefore) return (await tellArrived(reason, again)) ?? false;
    if (!isInSight()) {
      return (await tellElsewhere(text, written, mayHaveArrived(reason) ? again : null)) ?? false;
    }
    if (tells === "toast") showToast(text);
    else {
      setError(text);
      if (isRefusal(reason)) refusal.current = { text, since: steadyNow() };
    }
    return false;
  };
  return {
    running,
    error,
    setError,
    submit,
    stateOf: (name) => ({ busy: running === name, disabled: running !== null && running !== name }),
  };
}
