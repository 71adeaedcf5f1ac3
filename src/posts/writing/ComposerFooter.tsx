/*
 * Draws the strip that rides above the keyboard in the composer: a live region for the error, the
 * mention suggestions, the tools passed as children and the submit button. It keeps no state; what
 * it shows comes in as props, and it reports its height after layout. The bottom safe area is
 * handed to AboveKeyboard, added as padding and taken off the reported height, so these three uses
 * have to stay in step.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AboveKeyboard } from "@/platform/fields/AboveKeyboard";
import { useWindowSize } from "@/platform/windowSize";
import { Button } from "@/ui/controls/Button";
import { EDGE } from "@/ui/layout";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface ComposerFooterProps {
  /**
   * Null shows no text, but the live region around it stays mounted, so that a later message is a
   * change within it.
   */
  error: string | null;
  submitLabel: string;
  busy: boolean;
  /**
   * The button is disabled only when this and busy are both false; while busy, it is told so
   * through its own prop instead.
   */
  canSubmit: boolean;
  onSubmit: () => void;
  /** Whom a mention means. */
  suggestions: ReactNode;
  /** Told how much of the screen the footer takes above the keyboard. */
  onHeight: (height: number) => void;
  /** The tools. */
  children: ReactNode;
}

/** What stands on the keyboard while a post is written. */
export function ComposerFooter({
  error,
  submitLabel,
  busy,
  canSubmit,
  onSubmit,
  suggestions,
  onHeight,
  children,
}: ComposerFooterProps) {
  const theme = useTheme();
  // Sets the ceiling for the suggestions: a window 800 high gives them at most 160.
  const { height: windowHeight } = useWindowSize();
  const { bottom } = useSafeAreaInsets();
  return (
    <AboveKeyboard bottomInset={bottom}>
      <View
        onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height - bottom)}
        style={[
          styles.footer,
          { backgroundColor: theme.bg, borderTopColor: theme.border, paddingBottom: bottom + 8 },
        ]}
      >
        <LiveRegion role="alert">
          {error !== null && <Text style={[styles.error, { color: theme.danger }]}>{error}</Text>}
        </LiveRegion>
        <View style={[styles.suggestions, { maxHeight: SUGGESTIONS_RATIO * windowHeight }]}>
          {suggestions}
        </View>
        {children}
        <Button
          label={submitLabel}
          busy={busy}
          disabled={!canSubmit && !busy}
          onPress={onSubmit}
          style={styles.submit}
        />
      </View>
    </AboveKeyboard>
  );
}

/** On a small phone, the text that is being written still shows above them. */
const SUGGESTIONS_RATIO = 0.2;

const styles = StyleSheet.create({
  footer: { borderTopWidth: StyleSheet.hairlineWidth },
  error: { marginHorizontal: EDGE + 6, marginTop: 8, fontSize: 13, fontWeight: "400" },
  suggestions: { marginHorizontal: EDGE },
  submit: { marginHorizontal: EDGE },
});
