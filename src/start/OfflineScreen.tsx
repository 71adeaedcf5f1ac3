/*
 * Fills the display with the wordmark, a heading, an explanation and one button that runs the
 * retry from useAuth. The sole state is busy: a press raises it, the button shows it, and its fall
 * makes the effect speak the message again. Nothing here navigates, so a retry that succeeds has
 * to be answered by whoever draws this screen.
 */
import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { announce } from "@/platform/spoken/announce";
import { useAuth } from "@/session/useAuth";
import { GradientButton } from "@/ui/controls/GradientButton";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { loginMessages } from "./loginMessages";
import { Wordmark } from "./signIn/Brand";
import { useSignInColours } from "./signIn/colours";

/** For a start without a server and without a stored account: there is nothing else to show. */
export function OfflineScreen() {
  const t = useT(loginMessages);
  const { tryAgain } = useT(commonMessages);
  const colours = useSignInColours();
  const { retry } = useAuth();
  const [busy, setBusy] = useState(false);
  // Said again after each retry that ends where it began.
  useEffect(() => {
    // busy starts as false, so the message is spoken on mount. A press takes it from false to true
    // and back, and the guard keeps the start of the attempt silent.
    if (!busy) announce(t.serverUnreachable);
  }, [busy, t]);
  const tryOnce = async () => {
    setBusy(true);
    // Awaited, so that busy spans the whole attempt and not just the press.
    await retry();
    setBusy(false);
  };
  return (
    <View style={[styles.screen, { backgroundColor: colours.page }]}>
      <View style={styles.brand}>
        <Wordmark width={147} />
      </View>
      <Text role="heading" style={[styles.title, { color: colours.text }]}>
        {t.noConnection}
      </Text>
      <Text style={[styles.text, { color: colours.subtle }]}>{t.serverUnreachable}</Text>
      <GradientButton label={tryAgain} onPress={() => void tryOnce()} busy={busy} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: "center", justifyContent: "center", paddingHorizontal: 32, gap: 8 },
  brand: { marginBottom: 8 },
  title: { fontSize: 20, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, textAlign: "center" },
  button: { width: "100%", marginTop: 12 },
});
