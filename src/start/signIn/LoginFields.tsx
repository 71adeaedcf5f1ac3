/*
 * Lays out the login form: the e-mail field, the password field with its link for a forgotten one
 * when signIn.step is "password", then the last failure and the buttons. All values live in
 * signIn, so what is typed survives the change between the two ways in. The keyboard's last key
 * does what the main button does: it sends the link, or submits the password.
 */
import { useRef } from "react";
import { StyleSheet, View, type TextInput as PlatformTextInput } from "react-native";
import { autofillByChoice } from "@/platform/fields/autofill";
import { KAVRO_URL } from "@/session/config";
import { loginMessages } from "@/start/loginMessages";
import { PasswordInput } from "@/ui/controls/PasswordInput";
import { useT } from "@/ui/text/localisation";
import { TextInput } from "@/ui/TextInput";
import { FailureLine } from "./FailureLine";
import { FIELD_GAP, useFieldLook } from "./fieldLook";
import { LinkText } from "./LinkText";
import { LoginButtons } from "./LoginButtons";
import { SavedPasswordSlot } from "./SavedPasswordSlot";
import { openPage } from "./openPage";
import type { SignIn } from "./useSignIn";

/** The e-mail, and beside it the password for those who want to use theirs. */
export function LoginFields({ signIn }: { signIn: SignIn }) {
  const t = useT(loginMessages);
  const look = useFieldLook();
  // Empty until the password field is drawn, hence the optional call when the e-mail's next key
  // moves the focus there.
  const passwordField = useRef<PlatformTextInput>(null);
  const withPassword = signIn.step === "password";

  // The unseen slot lies over the e-mail field, in the same View, and ends FIELD_GAP above its
  // lower edge. It gives way once the real password field is there, so the form has one password
  // field at most.
  return (
    <>
      <View role="form">
        <View>
          <TextInput
            {...look}
            value={signIn.email}
            onChangeText={signIn.changeEmail}
            placeholder={t.email}
            aria-label={t.email}
            autoCapitalize="none"
            autoCorrect={false}
            keyboardType="email-address"
            textContentType="username"
            autoComplete="username"
            returnKeyType={withPassword ? "next" : "send"}
            blurOnSubmit={false}
            onSubmitEditing={() => (withPassword ? passwordField.current?.focus() : signIn.sendLink())}
          />
          {autofillByChoice && !withPassword && (
            <SavedPasswordSlot value={signIn.password} onChange={signIn.fillPassword} bottom={FIELD_GAP} />
          )}
        </View>
        {withPassword && (
          <>
            <PasswordInput
              {...look}
              ref={passwordField}
              style={[look.style, styles.password]}
              value={signIn.password}
              onChangeText={signIn.changePassword}
              placeholder={t.password}
              aria-label={t.password}
              textContentType="password"
              autoComplete="current-password"
              autoFocus={!signIn.autofillPending}
              sending={signIn.busy}
              returnKeyType="go"
              blurOnSubmit={false}
              onSubmitEditing={signIn.submit}
            />
            <LinkText
              label={t.forgotPassword}
              role="link"
              onPress={() => openPage(`${KAVRO_URL}/login/forgot-password`)}
              style={styles.forgot}
            />
          </>
        )}
      </View>
      <FailureLine reason={signIn.errorReason} />
      <LoginButtons signIn={signIn} />
    </>
  );
}

/**
 * The link sits close below the password, so it carries the gap to what follows.
 */
const styles = StyleSheet.create({
  password: { marginBottom: 6 },
  forgot: { fontSize: 12, lineHeight: 16, marginBottom: FIELD_GAP },
});
