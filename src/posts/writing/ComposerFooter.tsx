import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AboveKeyboard } from "@/platform/fields/AboveKeyboard";
import { Button } from "@/ui/controls/Button";
import { EDGE } from "@/ui/layout";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface ComposerFooterProps {
  error: string | null;
  submitLabel: string;
  busy: boolean;
  canSubmit: boolean;
  onSubmit: () => void;
  /** Whom a mention means. They lie over the tools, for above these stands the text that is being written. */
  suggestions: ReactNode;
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
  children,
}: ComposerFooterProps) {
  const theme = useTheme();
  const { bottom } = useSafeAreaInsets();
  return (
    <AboveKeyboard bottomInset={bottom}>
      <View
        style={[
          styles.footer,
          { backgroundColor: theme.bg, borderTopColor: theme.border, paddingBottom: bottom + 8 },
        ]}
      >
        <LiveRegion role="alert">
          {error !== null && <Text style={[styles.error, { color: theme.danger }]}>{error}</Text>}
        </LiveRegion>
        <View style={[styles.suggestions, { bottom }]}>{suggestions}</View>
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

const styles = StyleSheet.create({
  footer: { borderTopWidth: StyleSheet.hairlineWidth },
  error: { marginHorizontal: EDGE + 6, marginTop: 8, fontSize: 13, fontWeight: "400" },
  suggestions: {
    position: "absolute",
    top: 0,
    left: EDGE,
    right: EDGE,
    zIndex: 1,
    pointerEvents: "box-none",
  },
  submit: { marginHorizontal: EDGE },
});
