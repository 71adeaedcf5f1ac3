/*
 * Shows two notes: the first names the address, or after a repeated sending says so without it,
 * and the second is the same in both cases.
 */
import { StyleSheet } from "react-native";
import { loginMessages } from "@/start/loginMessages";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useSignInColours } from "./colours";
import type { SignIn } from "./useSignIn";

/** Where the mail went, and why it may not come. */
export function SentIntro({ signIn }: { signIn: SignIn }) {
  const t = useT(loginMessages);
  const colours = useSignInColours();
  // An element, not a string, so that the translated sentence can place the address anywhere and
  // it still keeps its own weight and colour. The form holds the address as typed, hence the
  // trimming.
  const address = (
    <Text key="address" style={[styles.address, { color: colours.text }]}>
      {signIn.email.trim()}
    </Text>
  );
  return (
    <>
      <Text style={[styles.text, { color: colours.subtle }]}>
        {signIn.resent ? t.codeResent : t.linkSent(address)}
      </Text>
      <Text style={[styles.text, { color: colours.subtle }]}>{t.codeNoAccount}</Text>
    </>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20, marginBottom: 12 },
  address: { fontWeight: "500" },
});
