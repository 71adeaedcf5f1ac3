import { useEffect, useRef } from "react";
import { Keyboard } from "react-native";
import { steadyNow } from "@/platform/steadyClock";
import { useLatest } from "@/ui/useLatest";

/** An e-mail and a password that change within this time were filled in by the phone, not typed. */
const AUTOFILL_WINDOW_MS = 150;

interface Options {
  /** The user sees the password's own field. */
  onPasswordStep: boolean;
  busy: boolean;
  /** A filled-in login is shown, and about to be used. */
  autofillPending: boolean;
  /** Shows the login that the phone has filled in. */
  onFilled: () => void;
  /** Now it can be used, if it is whole: an e-mail came with the password. */
  onSettled: (isWhole: boolean) => void;
}

/** Tells a login that the phone fills in from one that is typed or pasted. */
export function useAutofill({ onPasswordStep, busy, autofillPending, onFilled, onSettled }: Options) {
  const emailChangedAt = useRef(0);
  const autofillAt = useRef(0);
  const jumpTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const cameWithEmail = (at: number) => Math.abs(emailChangedAt.current - at) <= AUTOFILL_WINDOW_MS;

  const takeAutofill = (at: number) => {
    autofillAt.current = at;
    onFilled();
    Keyboard.dismiss();
  };

  const settle = useLatest(() => onSettled(cameWithEmail(autofillAt.current)));
  useEffect(() => {
    if (!autofillPending) return;
    const timer = setTimeout(settle, AUTOFILL_WINDOW_MS);
    return () => clearTimeout(timer);
  }, [autofillPending, settle]);

  const afterJump = useLatest((at: number) => {
    if (onPasswordStep && !busy && cameWithEmail(at)) takeAutofill(at);
  });
  useEffect(() => () => clearTimeout(jumpTimer.current), []);

  return {
    emailChanged: () => {
      emailChangedAt.current = steadyNow();
    },
    passwordFilled: () => takeAutofill(steadyNow()),
    /** The password grew by several characters at once. It was pasted, unless the phone fills in the e-mail as well. */
    passwordJumped: () => {
      const at = steadyNow();
      clearTimeout(jumpTimer.current);
      jumpTimer.current = setTimeout(() => afterJump(at), AUTOFILL_WINDOW_MS);
    },
  };
}
