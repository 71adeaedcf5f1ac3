/*
 * Shows two buttons whose roles swap with signIn.step: at "password" the main one submits the
 * password and the lesser one sends a link, at other steps the main one sends the link and the
 * lesser one chooses the password.
 */
import { loginMessages } from "@/start/loginMessages";
import { GradientButton } from "@/ui/controls/GradientButton";
import { LockOpenIcon } from "@/ui/icons/LockOpenIcon";
import { SendIcon } from "@/ui/icons/SendIcon";
import { useT } from "@/ui/text/localisation";
import { SecondaryButton } from "./SecondaryButton";
import type { SignIn } from "./useSignIn";

/** The way in that the user has chosen, and below it the other one. */
export function LoginButtons({ signIn }: { signIn: SignIn }) {
  const t = useT(loginMessages);
  const { busy } = signIn;
  // sendLink is called through an arrow function, so that the press event doesn't reach it as an
  // argument. Sending needs just an e-mail, signing in whatever canSubmit asks for.
  return signIn.step === "password" ? (
    <>
      <GradientButton
        label={busy ? t.signingIn : t.signIn}
        icon={<LockOpenIcon color="#fff" />}
        onPress={signIn.submit}
        busy={busy}
        disabled={!signIn.canSubmit}
      />
      <SecondaryButton
        label={t.signInWithoutPassword}
        kind="send"
        onPress={() => signIn.sendLink()}
        busy={busy}
        disabled={!signIn.hasEmail}
      />
    </>
  ) : (
    <>
      <GradientButton
        label={busy ? t.sending : t.signInWithoutPassword}
        icon={<SendIcon color="#fff" />}
        onPress={() => signIn.sendLink()}
        busy={busy}
        disabled={!signIn.hasEmail}
      />
      <SecondaryButton label={t.usePasswordInstead} kind="lock" onPress={signIn.choosePassword} busy={busy} />
    </>
  );
}
