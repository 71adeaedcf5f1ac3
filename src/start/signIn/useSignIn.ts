import { useEffect, useRef, useState } from "react";
import { autofillByChoice } from "@/platform/fields/autofill";
import { onBackKey } from "@/platform/backKey";
import type { LoginFailure } from "@/session/records";
import { useAuth } from "@/session/useAuth";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";
import { useLatest } from "@/ui/useLatest";
import { offerSavedLogins, type SavedLogin } from "./offerSavedLogins";
import { useAutofill } from "./useAutofill";

interface SignInForm {
  step: "start" | "password" | "sent";
  email: string;
  password: string;
  code: string;
  /** A request is under way. */
  busy: boolean;
  errorReason: LoginFailure | null;
  /** The mail was sent once more. */
  resent: boolean;
  codeOpen: boolean;
  /** The phone filled in a login: the screen is about to sign in by itself. */
  autofillPending: boolean;
}

const EMPTY: SignInForm = {
  step: "start",
  email: "",
  password: "",
  code: "",
  busy: false,
  errorReason: null,
  resent: false,
  codeOpen: false,
  autofillPending: false,
};

export type SignIn = ReturnType<typeof useSignIn>;

/** What the sign-in screen holds, and everything that can be done on it. */
export function useSignIn() {
  const { login, requestCode, loginWithCode } = useAuth();
  const [form, setForm] = useState(EMPTY);
  const change = (changes: Partial<SignInForm>) => setForm((now) => ({ ...now, ...changes }));

  const hasEmail = form.email.trim() !== "";
  const canSubmit = hasEmail && form.password !== "";
  const canSubmitCode = form.code.trim() !== "";

  const running = useRef<AbortController>(null);

  /** Tells whether the call succeeded. To a user who has gone on to another step, its answer means nothing any more. */
  const run = async (call: (signal: AbortSignal) => Promise<LoginFailure | null>): Promise<boolean> => {
    const control = new AbortController();
    running.current = control;
    change({ busy: true, errorReason: null, resent: false });
    // Whatever goes wrong, the screen must be usable again.
    const errorReason = await call(control.signal).catch((): LoginFailure => "unknown");
    if (control.signal.aborted) return false;
    change({ busy: false, errorReason });
    if (errorReason !== null) notificationAsync(NotificationFeedbackType.Error).catch(() => {});
    return errorReason === null;
  };

  const sendLink = async (again = false) => {
    const { email, busy } = form;
    if (!hasEmail || busy) return;
    if (!(await run(() => requestCode(email)))) return;
    change({
      step: "sent",
      // Where the mail went, whatever was typed meanwhile.
      email,
      code: "",
      resent: again,
      autofillPending: false,
      ...(!again && { codeOpen: false }),
    });
  };

  const submit = () => {
    if (canSubmit && !form.busy) void run((signal) => login(form.email, form.password, signal));
  };

  const submitCode = () => {
    if (canSubmitCode && !form.busy) void run((signal) => loginWithCode(form.email, form.code, signal));
  };

  /** Whoever goes to another step no longer wants what this one has asked for. */
  const goToStep = (step: SignInForm["step"], changes: Partial<SignInForm> = {}) => {
    running.current?.abort();
    const fresh = { busy: false, autofillPending: false, codeOpen: false, errorReason: null, resent: false };
    change({ step, ...fresh, ...changes });
  };

  const startOver = () => goToStep("start", { password: "" });

  const autofill = useAutofill({
    onPasswordStep: form.step === "password",
    busy: form.busy,
    autofillPending: form.autofillPending,
    onFilled: () => goToStep("password", { autofillPending: true }),
    onSettled: (isWhole) => {
      change({ autofillPending: false });
      if (isWhole) submit();
    },
  });

  const changeEmail = (email: string) => {
    autofill.emailChanged();
    change({ email });
  };

  const changePassword = (password: string) => {
    change({ password });
    if (autofillByChoice && password.length > form.password.length + 1) autofill.passwordJumped();
  };

  /** The hidden field of the first step: only the phone writes there. */
  const fillPassword = (password: string) => {
    change({ password });
    if (password !== "") autofill.passwordFilled();
  };

  const takeSavedLogin = useLatest(({ id, password }: SavedLogin) => {
    changeEmail(id);
    fillPassword(password);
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
