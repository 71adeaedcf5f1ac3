/*
 * Changes an existing password or sets a first one, with the same two fields for the new password
 * in both cases. What differs is the proof: the current password, which is a value of the form, or
 * a mailed code, which has its own state beside it. proofIn brings the two together, and both the
 * check of the form and the request go through it, so what was checked is what is sent.
 */
import { useState } from "react";
import { Stack } from "expo-router";
import { showAlert } from "@/platform/alert";
import { useApi } from "@/session/api/ApiContext";
import { ApiError } from "@/session/api/ApiError";
import { createSendOnce } from "@/session/api/sendOnce";
import { serverMessage } from "@/session/api/serverMessage";
import { useAuthMaybe } from "@/session/useAuth";
import { useMe, useShell } from "@/shell/useShell";
import { useForm } from "@/ui/forms/useForm";
import { FieldRow } from "@/ui/rows/FieldRow";
import { ListScreen } from "@/ui/rows/ListScreen";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { AccountCodeSection } from "./AccountCodeSection";
import { accountMessages } from "./accountMessages";
import { CurrentPasswordRow } from "./CurrentPasswordRow";
import { identityProof, isTooShort, passwordReady } from "./identityProof";
import { useHasPassword } from "./useHasPassword";

/**
 * Spread into both fields for the new password, so that they are hidden alike and password
 * managers treat both as a new password. The const assertion keeps the literal types that the
 * props ask for.
 */
const NEW_PASSWORD = {
  secureTextEntry: true,
  textContentType: "newPassword",
  autoComplete: "new-password",
} as const;

/** Where the user changes their password, or chooses a first one. */
export function PasswordScreen() {
  const t = useT(accountMessages);
  const api = useApi();
  const auth = useAuthMaybe();
  const address = useMe()?.email ?? "";
  const { dockSpace } = useShell();
  const hasPassword = useHasPassword();
  // Sent anew after a lost answer, the old password would be a wrong one, and a code be used up.
  const [sendOnce] = useState(() => createSendOnce<unknown>());
  // It stands outside the form: whoever leaves loses nothing with it.
  const [code, setCode] = useState("");

  // The current password comes in as a parameter because useForm hands over its values; the code
  // is read from this render's state.
  const proofIn = (current: string) => identityProof(hasPassword, hasPassword ? current : code);
  const { values, change, saving, error } = useForm({
    from: { current: "", chosen: "", repeated: "" },
    label: hasPassword ? t.change : t.choose,
    // Ten characters are the least: nine make the form invalid even if both entries agree. The
    // proof must be filled in too, and the repetition must match exactly, blanks included.
    valid: ({ current, chosen, repeated }) => passwordReady(proofIn(current), chosen, repeated),
    onSave: async ({ current, chosen }) => {
      // Built once and used both to identify the request to sendOnce and as its content, so the
      // two can't differ. The repetition isn't sent: its work is done once the form is valid.
      const proof = proofIn(current);
      await sendOnce([proof, chosen], {
        send: (_, key) => api.changePassword(proof, chosen, key),
      });
      showAlert(hasPassword ? t.passwordChanged : t.passwordChosen, t.passwordChangedBody);
      // After a first password the user's record is out of date, as it still says there is none.
      // Changing an existing one leaves that as it was. The page keeps its present shape through
      // the refresh, because useHasPassword holds on to its first value.
      if (!hasPassword) void auth?.refreshMe();
    },
    // Just a 422 points at the proof; for anything else the user gets the general text, without a
    // look at the server's message.
    failed: (failure) =>
      failure instanceof ApiError && failure.status === 422
        ? serverMessage(failure, hasPassword ? t.checkCurrent : t.checkCode)
        : t.changeFailed,
  });

  // The mismatch shows from the first character of the repetition: with a chosen password of
  // twelve, it stays until the twelfth character agrees. An empty repetition shows no error on
  // either field.
  return (
    <ListScreen dockSpace={dockSpace}>
      <Stack.Screen options={{ title: hasPassword ? t.changePassword : t.choosePassword }} />
      {!hasPassword && (
        <>
          <Section footer={t.choosePasswordIntro} />
          <AccountCodeSection intro={t.passwordCodeIntro(address)} code={code} onCode={setCode} />
        </>
      )}
      <Section error={error}>
        {hasPassword && (
          <CurrentPasswordRow
            label={t.current}
            placeholder={t.currentPlaceholder}
            value={values.current}
            onChangeText={(current) => change({ current })}
            sending={saving}
            autoFocus
          />
        )}
        <FieldRow
          {...NEW_PASSWORD}
          label={t.new}
          placeholder={t.newPlaceholder}
          value={values.chosen}
          onChangeText={(chosen) => change({ chosen })}
          sending={saving}
          // Until the next field is begun, the user may still be writing it.
          error={values.repeated !== "" && isTooShort(values.chosen) ? t.newPlaceholder : undefined}
        />
        <FieldRow
          {...NEW_PASSWORD}
          label={t.confirmNew}
          placeholder={t.confirmPlaceholder}
          value={values.repeated}
          onChangeText={(repeated) => change({ repeated })}
          sending={saving}
          error={values.repeated !== "" && values.repeated !== values.chosen ? t.mismatch : undefined}
        />
      </Section>
    </ListScreen>
  );
}
