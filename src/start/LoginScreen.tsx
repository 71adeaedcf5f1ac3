/*
 * Draws the steps of signing in from one `signIn` object, which its parts share and act upon. The
 * sent step shows what to do with the mail; the others show the login fields. Layout flows
 * upwards: the parts in use report their extent, and the frame around them receives it. Texts that
 * appear are also spoken, and a change of step moves the screen reader's focus.
 */
import { useEffect, useRef, useState } from "react";
import { StyleSheet, View, type Text as PlatformText } from "react-native";
import { announce } from "@/platform/spoken/announce";
import { focusReader } from "@/platform/spoken/readerFocus";
import { useAuth } from "@/session/useAuth";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { loginMessages } from "./loginMessages";
import { CodeEntry } from "./signIn/CodeEntry";
import { useSignInColours } from "./signIn/colours";
import { FailureLine } from "./signIn/FailureLine";
import { HeldInvitation } from "./signIn/HeldInvitation";
import { extentOf, type Extent } from "./signIn/keyboardScroll";
import { LoginFields } from "./signIn/LoginFields";
import { NoticeBox } from "./signIn/NoticeBox";
import { SentActions } from "./signIn/SentActions";
import { SentIntro } from "./signIn/SentIntro";
import { SignInFooter } from "./signIn/SignInFooter";
import { SignInFrame } from "./signIn/SignInFrame";
import { useHeldInvitation } from "./signIn/useHeldInvitation";
import { useSignIn } from "./signIn/useSignIn";

/** All that somebody sees who isn't signed in. A sign-in that succeeds takes the screen away. */
export function LoginScreen() {
  const t = useT(loginMessages);
  const colours = useSignInColours();
  const { state, linkOpening } = useAuth();
  const signIn = useSignIn();
  const invitation = useHeldInvitation();
  const title = useTitleOfStep(signIn.step);
  const [fields, setFields] = useState<Extent | null>(null);
  const [codeEntry, setCodeEntry] = useState<Extent | null>(null);

  const sent = signIn.step === "sent";
  // The measured extent stays in state after the code's field has closed, so it counts only while
  // the field is open. Before the first layout it is null as well.
  const codeEntryInUse = signIn.codeOpen ? codeEntry : null;
  const notice = state.status === "signedOut" && state.notice ? t.notice(state.notice) : null;
  // A link that is opening takes the notice's place, in speech as on the screen. If it ends with
  // the user still signed out, the notice is spoken again, because the text has changed back.
  useAnnounced(linkOpening ? t.signingIn : notice);
  useAnnounced(signIn.errorReason && t.error(signIn.errorReason));
  useAnnounced(signIn.resent ? t.codeResent : null);

  return (
    <SignInFrame active={sent ? codeEntryInUse : fields} sent={sent}>
      <Text
        ref={title}
        role="heading"
        tabIndex={-1}
        style={[styles.title, sent && styles.titleOfSent, { color: colours.text }]}
      >
        {sent ? t.checkEmail : t.welcomeBack}
      </Text>
      {sent && <SentIntro signIn={signIn} />}
      {signIn.step === "start" && invitation !== null && <HeldInvitation path={invitation} />}
      {linkOpening ? <NoticeBox text={t.signingIn} busy /> : notice !== null && <NoticeBox text={notice} />}

      {sent ? (
        <>
          {/* With the code's field open it stands there: above it, it would push the field out of sight. */}
          {!signIn.codeOpen && <FailureLine reason={signIn.errorReason} />}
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
      <SignInFooter />
    </SignInFrame>
  );
}

/** What was pressed or typed in goes with its step, so the reader begins at the title of the next one. */
function useTitleOfStep(step: string) {
  const title = useRef<PlatformText>(null);
  // Begins as the step of the first render, so that opening the screen moves no focus.
  const lastStep = useRef(step);
  useEffect(() => {
    // The password's step puts the caret into its field.
    if (step !== lastStep.current && step !== "password") focusReader(title.current);
    // Kept up to date for the password's step too: going from start to password and back to start
    // then counts as a change, and the title gets the focus.
    lastStep.current = step;
  }, [step]);
  return title;
}

function useAnnounced(text: string | null): void {
  // Speaks only when the text changes. To be heard twice, the same text must give way to null or
  // another one in between.
  useEffect(() => {
    if (text) announce(text);
  }, [text]);
}

/**
 * The title can take focus, so its outline has no width, lest a browser draw a ring around it. In
 * the sent step the later style wins, and the margin below shrinks from 24 to 8.
 */
const styles = StyleSheet.create({
  title: {
    fontSize: 20,
    lineHeight: 26,
    fontWeight: "600",
    marginBottom: 24,
    outlineStyle: "solid",
    outlineWidth: 0,
  },
  titleOfSent: { marginBottom: 8 },
  codeEntry: { marginTop: 12 },
});
