/*
 * Draws a button that starts the identity check held by the shell and shows whether one is under
 * way. The shell's busy flag swaps the content for a spinner, dims the button and makes presses do
 * nothing, so a second press can't begin another check meanwhile.
 */
import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { feedPromptMessages } from "@/posts/feed/prompts/feedPromptMessages";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useShell } from "../useShell";

/** MitID's own blue, which the palettes leave alone. */
const MITID_BLUE = "#0060e6";

/** Begins the identity check of the signed-in user. `children` stand in place of the button's text. */
export function MitidButton({ children }: { children?: ReactNode }) {
  const { mitidA11y: label } = useT(feedPromptMessages);
  const { busy, start } = useShell().mitid;
  // Only the visible content gives way to the children. The localised label stays the accessible
  // name, also while the spinner stands in for both.
  const content = children ?? <Text style={styles.label}>{label}</Text>;
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={label}
      aria-busy={busy}
      aria-disabled={busy}
      onPress={() => !busy && start()}
      style={({ pressed }) => [styles.button, (pressed || busy) && styles.dimmed]}
    >
      {busy ? <ActivityIndicator color="#ffffff" aria-hidden /> : content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 6,
    borderRadius: 4,
    backgroundColor: MITID_BLUE,
  },
  dimmed: { opacity: 0.85 },
  label: { flexShrink: 1, color: "#ffffff", fontSize: 15, fontWeight: "500", textAlign: "center" },
});
