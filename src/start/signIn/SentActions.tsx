/*
 * Offers three actions once the mail is sent: send it again, change the address, and open or close
 * the code part. They all call into `signIn`, which also holds `busy` and `codeOpen`; the only
 * state kept here is whether the row has wrapped, measured from its layout.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { loginMessages } from "@/start/loginMessages";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useSignInColours } from "./colours";
import { LinkText } from "./LinkText";
import type { SignIn } from "./useSignIn";

/** What to do when the mail doesn't come, or is read elsewhere. */
export function SentActions({ signIn }: { signIn: SignIn }) {
  const t = useT(loginMessages);
  const { subtle } = useSignInColours();
  /** In large text the second action has a line of its own, and nothing to be kept apart from. */
  const [wrapped, setWrapped] = useState(false);
  // The dot turns transparent instead of being removed, so that it keeps its width: without it the
  // second link might fit on the first line again, and the two layouts could alternate. The link
  // counts as wrapped once its `y` reaches its own height: with links 20 high, a second line
  // begins at 20 + 12 = 32. Changing the address isn't held back by `busy`, as `startOver` aborts
  // the running request and its answer is then ignored.
  return (
    <>
      <View style={styles.row}>
        <LinkText
          label={t.sendAgain}
          role="button"
          busy={signIn.busy}
          onPress={() => signIn.sendLink(true)}
        />
        <Text
          style={[styles.text, { color: subtle, opacity: wrapped ? 0 : 1 }]}
          aria-hidden
          importantForAccessibility="no"
        >
          ·
        </Text>
        <View onLayout={({ nativeEvent }) => setWrapped(nativeEvent.layout.y >= nativeEvent.layout.height)}>
          <LinkText label={t.changeEmail} role="button" onPress={signIn.startOver} />
        </View>
      </View>
      <Pressable
        onPress={signIn.toggleCode}
        accessibilityRole="button"
        aria-expanded={signIn.codeOpen}
        style={styles.toggle}
      >
        <Text style={[styles.text, { color: subtle }]}>
          {t.otherWays}{" "}
          <Ionicons name={signIn.codeOpen ? "chevron-up" : "chevron-down"} size={14} color={subtle} />
        </Text>
      </Pressable>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 8, rowGap: 12 },
  toggle: { marginTop: 12, paddingVertical: 8 },
  text: { fontSize: 14, lineHeight: 20 },
});
