/*
 * Stands in for a queue's rows with a loader, an error that can be retried, or a line saying that
 * nothing waits. The caller tells which by `loading` and `failed`; only the progress of a retry is
 * kept here, by `useRetry`.
 */
import { useEffect } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { announce } from "@/platform/spoken/announce";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";
import { useRetry } from "@/ui/waiting/useRetry";

interface Props {
  loading: boolean;
  failed: boolean;
  failedText: string;
  empty: string;
  onRetry: () => unknown;
}

/** What a queue shows in place of its rows: it loads, couldn't be read, or nothing waits. */
export function QueueState({ loading, failed, failedText, empty, onRetry }: Props) {
  const theme = useTheme();
  const { tryAgain } = useT(commonMessages);
  const { busy, onPress } = useRetry(onRetry);
  // Empty while loading or failed, so that "nothing waits" is spoken only once that is known. The
  // effect hangs on the text: drawing it again doesn't repeat it, but a new load in between does.
  const nothing = loading || failed ? "" : empty;
  useEffect(() => {
    if (nothing) announce(nothing);
  }, [nothing]);
  // A retry keeps the error and its button in place: with `loading`, `failed` and `busy` all true,
  // the spinner turns beside the button's text. Loading without a retry from here gives the
  // loader, even after a failure.
  if (loading && !(failed && busy)) return <Loader />;
  return (
    <View style={styles.block}>
      <Text
        role={failed ? "alert" : undefined}
        style={[styles.text, { color: failed ? theme.danger : theme.muted }]}
      >
        {failed ? failedText : empty}
      </Text>
      {failed && (
        <Pressable accessibilityRole="button" aria-busy={busy} onPress={onPress} style={styles.retry}>
          {busy && <ActivityIndicator size={16} color={theme.primary} aria-hidden />}
          <Text style={[styles.retryText, { color: theme.primary }]}>{tryAgain}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: "center", gap: 8, paddingVertical: 32, paddingHorizontal: 24 },
  text: { fontSize: 15, lineHeight: 21, fontWeight: "400", textAlign: "center" },
  retry: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 44, paddingHorizontal: 16 },
  retryText: { fontSize: 15, fontWeight: "600" },
});
