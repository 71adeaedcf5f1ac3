import { useEffect, useRef, useState } from "react";
import { Keyboard } from "react-native";
import { autofillByChoice } from "@/platform/autofill";
import { onBackKey } from "@/platform/backKey";
import type { LoginFailure } from "@/session/records";
import { useAuth } from "@/session/useAuth";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";
import { useLatest } from "@/ui/useLatest";
import { offerSavedLogins } from "./savedLogin";

/** An e-mail and a password that change within this time were filled in by the phone, not typed. */
const AUTOFILL_WINDOW_MS = 150;

interface SignInForm {
  step: "start" | "password" | "sent";
  email: string;
  password: string;
  code: string;
  /** A request is under way. */
  busy: boolean;
  failure: LoginFailure | null;
  /** The mail was sent once more. */
  resent: boolean;
  codeOpen: boolean;
  /** The phone filled in a login: the screen is about to sign in by itself. */
  autofilled: boolean;
}

const EMPTY: SignInForm = {
  step: "start",
  email: "",
  password: "",
  code: "",
  busy: false,
  failure: null,
  resent: false,
  codeOpen: false,
  autofilled: false,
};

export type SignIn = ReturnType<typeof useSignIn>;

/** What the sign-in screen holds, and everything that can be done on it. */
export function useSignIn() {
  const { login, requestCode, loginWithCode } = useAuth();
  const [form, setForm] = useState(EMPTY);
  const change = (changes: Partial<SignInForm>) => setForm((now) => ({ ...now, ...changes }));

  const emailChangedAt = useRef(0);
  const autofilledAt = useRef(0);
  const jumpTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const hasEmail = form.email.trim() !== "";
  const canSubmit = hasEmail && form.password !== "";
  const canSubmitCode = form.code.trim() !== "";

  const run = async (call: Promise<LoginFailure | null>): Promise<boolean> => {
    change({ busy: true, failure: null, resent: false });
    // Whatever goes wrong, the screen must be usable again.
    const failure = await call.catch((): LoginFailure => "unknown");
    change({ busy: false, failure });
    if (failure !== null) notificationAsync(NotificationFeedbackType.Error).catch(() => {});
    return failure === null;
  };

  const goToStep = (step: SignInForm["step"]) => {
    clearTimeout(jumpTimer.current);
    change({ step, autofilled: false, codeOpen: false, failure: null, resent: false });
  };

  const startOver = () => {
    goToStep("start");
    change({ password: "" });
  };

  const sendLink = async (again = false) => {
    if (!hasEmail || form.busy) return;
    if (!(await run(requestCode(form.email)))) return;
    clearTimeout(jumpTimer.current);
    change({ step: "sent", code: "", resent: again, autofilled: false, ...(!again && { codeOpen: false }) });
  };

  const submit = () => {
    if (canSubmit && !form.busy) void run(login(form.email, form.password));
  };

  const submitCode = () => {
    if (canSubmitCode && !form.busy) void run(loginWithCode(form.email, form.code));
  };

  const changeEmail = (email: string) => {
    emailChangedAt.current = Date.now();
    change({ email });
  };

  const takeAutofill = (at: number) => {
    goToStep("password");
    autofilledAt.current = at;
    change({ autofilled: true });
    Keyboard.dismiss();
  };

  /** The hidden field of the first step: only the phone writes there. */
  const fillPassword = (password: string) => {
    change({ password });
    if (password !== "") takeAutofill(Date.now());
  };

  const afterJump = useLatest((at: number) => {
    if (wereTogether(emailChangedAt.current, at) && !form.busy) takeAutofill(at);
  });

  const changePassword = (password: string) => {
    const jumped = password.length > form.password.length + 1;
    change({ password });
    if (!jumped || !autofillByChoice) return;
    // The phone may fill in the e-mail a moment later. A password that comes alone was pasted.
    const at = Date.now();
    clearTimeout(jumpTimer.current);
    jumpTimer.current = setTimeout(() => afterJump(at), AUTOFILL_WINDOW_MS);
  };

  const signInAfterAutofill = useLatest(() => {
    change({ autofilled: false });
    if (wereTogether(emailChangedAt.current, autofilledAt.current)) submit();
  });
  useEffect(() => {
    if (!form.autofilled) return;
    const timer = setTimeout(signInAfterAutofill, AUTOFILL_WINDOW_MS);
    return () => clearTimeout(timer);
  }, [form.autofilled, signInAfterAutofill]);
  useEffect(() => () => clearTimeout(jumpTimer.current), []);

  const takeSavedLogin = useLatest((saved: { id: string; password: string }) => {
    changeEmail(saved.id);
    fillPassword(saved.password);
  });
  useEffect(() => offerSavedLogins(takeSavedLogin), [takeSavedLogin]);

  const goBack = useLatest(startOver);
  const canGoBack = form.step !== "start";
  useEffect(() => {
    if (!canGoBack) return;
    return onBackKey(() => {
      goBack();
      return true;
    });
  }, [canGoBack, goBack]);

  return {
    ...form,
    hasEmail,
    canSubmit,
    canSubmitCode,
    choosePassword: () => goToStep("password"),
    startOver,
    sendLink,
    submit,
    submitCode,
    changeEmail,
    changePassword,
    fillPassword,
    changeCode: (code: string) => change({ code }),
    toggleCode: () => change({ codeOpen: !form.codeOpen }),
  };
}

function wereTogether(one: number, other: number): boolean {
  return Math.abs(one - other) <= AUTOFILL_WINDOW_MS;
}
