import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Button } from "@/ui/controls/Button";
import { ErrorLine } from "@/ui/ErrorLine";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import { useTextScale } from "@/ui/useTextScale";

interface Props {
  title: string;
  description?: string;
  /** What is filled in. */
  children?: ReactNode;
  error: string | null;
  /** What is done with it; see `SheetButtons`. */
  buttons: ReactNode;
}

/** What a sheet holds in which somebody decides something, and may add to it: a verdict, a report, a refusal. */
export function SheetForm({ title, description, children, error, buttons }: Props) {
  const theme = useTheme();
  const isEnlarged = useTextScale() > 1;
  return (
    <>
      <ScrollView
        style={styles.scroll}
        contentContainerStyle={styles.form}
        keyboardShouldPersistTaps="handled"
        alwaysBounceVertical={false}
      >
        <View style={styles.texts}>
          <Text
            accessibilityRole="header"
            aria-level={2}
            android_hyphenationFrequency="normal"
            style={[styles.title, { color: theme.text }]}
          >
            {isEnlarged ? softHyphens(title) : title}
          </Text>
          {description !== undefined && (
            <Text style={[styles.text, { color: theme.muted }]}>{description}</Text>
          )}
        </View>
        {children}
      </ScrollView>
      {/* In sight also where large text leaves no room for the whole form. */}
      <View style={styles.foot}>
        <ErrorLine gap={16} text={error} style={styles.text} />
        {buttons}
      </View>
    </>
  );
}

interface ButtonsProps {
  label: string;
  destructive?: boolean;
  busy: boolean;
  disabled?: boolean;
  onConfirm: () => void;
  onCancel: () => void;
  /** Nobody can give up what is already on its way. */
  held?: boolean;
}

/** The button that does it and, below, the way out. */
export function SheetButtons({
  label,
  destructive = false,
  busy,
  disabled,
  onConfirm,
  onCancel,
  held = false,
}: ButtonsProps) {
  const theme = useTheme();
  const { cancel } = useT(commonMessages);
  const waits = held && busy;
  return (
    <View style={styles.buttons}>
      <Button
        label={label}
        variant={destructive ? "destructive" : "primary"}
        busy={busy}
        disabled={disabled}
        onPress={onConfirm}
      />
      <Pressable
        onPress={onCancel}
        disabled={waits}
        accessibilityRole="button"
        style={({ pressed }) => [styles.cancel, (pressed || waits) && styles.dimmed]}
      >
        <Text style={[styles.cancelText, { color: theme.muted }]}>{cancel}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0, flexShrink: 1 },
  form: { gap: 16, paddingHorizontal: 20, paddingVertical: 8 },
  foot: { gap: 16, paddingHorizontal: 20, paddingVertical: 8 },
  texts: { gap: 8 },
  title: { fontSize: 20, fontWeight: "700" },
  text: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
  buttons: { gap: 4 },
  cancel: { minHeight: 44, alignItems: "center", justifyContent: "center" },
  cancelText: { fontSize: 15, fontWeight: "500" },
  dimmed: { opacity: 0.6 },
});
