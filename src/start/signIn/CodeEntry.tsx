/*
 * Shows a field for a login code, the reason of the last failure, a button that signs in and
 * another that goes over to the password. It keeps no state of its own: the text, the busy mark
 * and the error come from signIn, and each key or press goes back to it.
 */
import { StyleSheet } from "react-native";
import { loginMessages } from "@/start/loginMessages";
import { GradientButton } from "@/ui/controls/GradientButton";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { TextInput } from "@/ui/TextInput";
import { useSignInColours } from "./colours";
import { FailureLine } from "./FailureLine";
import { useFieldLook } from "./fieldLook";
import { SecondaryButton } from "./SecondaryButton";
import type { SignIn } from "./useSignIn";

/** For those who read the mail on another device than this one. */
export function CodeEntry({ signIn }: { signIn: SignIn }) {
  const t = useT(loginMessages);
  const colours = useSignInColours();
  const look = useFieldLook();
  // The field's style comes after the spread and replaces the one in look, so look.style is listed
  // again. The go key calls submitCode directly, while canSubmitCode governs the button.
  return (
    <>
      <Text style={[styles.label, { color: colours.subtle }]}>{t.orEnterCode}</Text>
      <TextInput
        {...look}
        style={[look.style, styles.code]}
        value={signIn.code}
        onChangeText={signIn.changeCode}
        placeholder={t.code}
        aria-label={t.orEnterCode}
        keyboardType="number-pad"
        textContentType="oneTimeCode"
        autoComplete="one-time-code"
        autoFocus
        maxLength={32}
        returnKeyType="go"
        blurOnSubmit={false}
        onSubmitEditing={signIn.submitCode}
      />
      <FailureLine reason={signIn.errorReason} />
      <GradientButton
        label={signIn.busy ? t.signingIn : t.signIn}
        onPress={signIn.submitCode}
        busy={signIn.busy}
        disabled={!signIn.canSubmitCode}
      />
      <SecondaryButton
        label={t.usePasswordInstead}
        kind="lock"
        onPress={signIn.choosePassword}
        busy={signIn.busy}
      />
    </>
  );
}

const styles = StyleSheet.create({
  label: { fontSize: 14, marginBottom: 8 },
  code: { fontSize: 20, letterSpacing: 6, textAlign: "center" },
});
