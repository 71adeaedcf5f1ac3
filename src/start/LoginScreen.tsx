import { useEffect, useRef, useState } from "react";
import { StyleSheet, View, type Text as PlatformText } from "react-native";
import { announce } from "@/platform/announce";
import { focusReader } from "@/platform/readerFocus";
import { textLink } from "@/platform/textLink";
import { KAVRO_URL, SITE_URL } from "@/session/config";
import { useAuth } from "@/session/useAuth";
import { holdLink } from "@/shell/links";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { loginMessages } from "./loginMessages";
import { CodeEntry } from "./signIn/CodeEntry";
import { useSignInColours } from "./signIn/colours";
import { FailureLine } from "./signIn/FailureLine";
import { extentOf, type Extent } from "./signIn/keyboardScroll";
import { LinkText } from "./signIn/LinkText";
import { LoginFields } from "./signIn/LoginFields";
import { SentActions } from "./signIn/SentActions";
import { SignInFrame } from "./signIn/SignInFrame";
import { openPage, useHeldInvitation } from "./signIn/useHeldLink";
import { useSignIn } from "./signIn/useSignIn";

/** All that somebody sees who isn't signed in. A sign-in that succeeds takes the screen away. */
export function LoginScreen() {
  const t = useT(loginMessages);
  const colours = useSignInColours();
  const { state } = useAuth();
  const signIn = useSignIn();
  const invitation = useHeldInvitation();
  const [fields, setFields] = useState<Extent | null>(null);
  const [codeEntry, setCodeEntry] = useState<Extent | null>(null);

  const sent = signIn.step === "sent";
  const active = sent ? signIn.codeOpen && codeEntry : fields;
  const notice = state.status === "signedOut" && state.notice ? t.notice(state.notice) : null;
  const failure = signIn.failure && t.error(signIn.failure);
  useEffect(() => {
    if (notice) announce(notice);
  }, [notice]);
  useEffect(() => {
    if (failure) announce(failure);
  }, [failure]);

  // What was pressed or typed in goes with its step. The password's step puts the caret into its field.
  const title = useRef<PlatformText>(null);
  const lastStep = useRef(signIn.step);
  useEffect(() => {
    if (signIn.step !== lastStep.current && signIn.step !== "password") focusReader(title.current);
    lastStep.current = signIn.step;
  }, [signIn.step]);

  const openInvitation = () => {
    if (invitation === null) return;
    holdLink(null);
    openPage(KAVRO_URL + invitation);
  };

  const footerLink = (url: string) => (label: string) => (
    <Text
      key={url}
      style={[styles.footerLink, { color: colours.link }]}
      {...textLink(url, () => openPage(url))}
    >
      {label}
    </Text>
  );

  return (
    <SignInFrame active={active || null}>
      <Text
        ref={title}
        role="heading"
        tabIndex={-1}
        style={[styles.title, sent && styles.titleOfSent, { color: colours.text }]}
      >
        {sent ? t.checkEmail : t.welcomeBack}
      </Text>

      {sent && (
        <>
          <Text style={[styles.intro, { color: colours.subtle }]}>
            {signIn.resent
              ? t.codeResent
              : t.linkSent(
                  <Text key="address" style={[styles.address, { color: colours.text }]}>
                    {signIn.email.trim()}
                  </Text>,
                )}
          </Text>
          <Text style={[styles.intro, { color: colours.subtle }]}>{t.codeNoAccount}</Text>
        </>
      )}
      {signIn.step === "start" && invitation !== null && (
        <View style={[styles.box, { backgroundColor: colours.surface2 }]}>
          <Text style={[styles.boxText, { color: colours.text }]}>{t.invitationHeld}</Text>
          <LinkText label={t.invitationNewcomer} role="link" onPress={openInvitation} />
        </View>
      )}
      {notice !== null && (
        <View style={[styles.box, { backgroundColor: colours.surface2 }]}>
          <Text style={[styles.boxText, { color: colours.text }]}>{notice}</Text>
        </View>
      )}

      {sent ? (
        <>
          <FailureLine failure={signIn.failure} />
          <SentActions signIn={signIn} />
          {signIn.codeOpen && (
            <View style={styles.codeEntry} onLayout={(event) => setCodeEntry(extentOf(event))}>
              <CodeEntry signIn={signIn} />
            </View>
          )}
        </>
      ) : (
        <View onLayout={(event) => setFields(extentOf(event))}>
          <LoginFields signIn={signIn} />
        </View>
      )}

      <Text style={[styles.footer, { color: colours.subtle }]}>
        {t.footer(footerLink(`${SITE_URL}/`), footerLink(`${SITE_URL}/tilmeld/`))}
      </Text>
      <LinkText
        label={t.privacyPolicy}
        role="link"
        onPress={() => openPage(`${KAVRO_URL}/privatlivspolitik`)}
        style={[styles.privacy, { color: colours.subtle }]}
      />
    </SignInFrame>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 20, lineHeight: 26, fontWeight: "600", marginBottom: 24, outlineWidth: 0 },
  titleOfSent: { marginBottom: 8 },
  intro: { fontSize: 14, lineHeight: 20, marginBottom: 12 },
  address: { fontWeight: "500" },
  box: { padding: 12, borderRadius: 8, marginBottom: 16, gap: 8 },
  boxText: { fontSize: 14, lineHeight: 20 },
  codeEntry: { marginTop: 12 },
  footer: { fontSize: 14, lineHeight: 20, marginTop: 24 },
  footerLink: { fontWeight: "500" },
  privacy: { fontSize: 12, fontWeight: "300", marginTop: 12 },
});
