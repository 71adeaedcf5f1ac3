import { useEffect, useRef } from "react";
import { Keyboard } from "react-native";
import { useLatest } from "@/ui/useLatest";

/** An e-mail and a password that change within this time were filled in by the phone, not typed. */
const AUTOFILL_WINDOW_MS = 150;

interface Options {
  /** The user sees the password's own field. */
  onPasswordStep: boolean;
  busy: boolean;
  /** A filled-in login is shown, and about to be used. */
  autofilled: boolean;
  /** Shows the login that the phone has filled in. */
  onFilled: () => void;
  /** Now it can be used, if it is whole: an e-mail came with the password. */
  onSettled: (isWhole: boolean) => void;
}

/** Tells a login that the phone fills in from one that is typed or pasted. */
export function useAutofill({ onPasswordStep, busy, autofilled, onFilled, onSettled }: Options) {
  const emailChangedAt = useRef(0);
  const passwordFilledAt = useRef(0);
  const jumpTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const cameWithEmail = (at: number) => Math.abs(emailChangedAt.current - at) <= AUTOFILL_WINDOW_MS;

  const take = (at: number) => {
    passwordFilledAt.current = at;
    onFilled();
    Keyboard.dismiss();
  };

  const settle = useLatest(() => onSettled(cameWithEmail(passwordFilledAt.current)));
  useEffect(() => {
    if (!autofilled) return;
    const timer = setTimeout(settle, AUTOFILL_WINDOW_MS);
    return () => clearTimeout(timer);
  }, [autofilled, settle]);

  const afterJump = useLatest((at: number) => {
    if (onPasswordStep && !busy && cameWithEmail(at)) take(at);
  });
  useEffect(() => () => clearTimeout(jumpTimer.current), []);

  return {
    emailChanged: () => {
      emailChangedAt.current = Date.now();
    },
    passwordFilled: () => take(Date.now()),
    /** The password grew by several characters at once. It was pasted, unless the phone fills in the e-mail as well. */
    passwordJumped: () => {
      const at = Date.now();
      clearTimeout(jumpTimer.current);
      jumpTimer.current = setTimeout(() => afterJump(at), AUTOFILL_WINDOW_MS);
    },
  };
}
