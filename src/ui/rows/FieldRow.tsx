/*
 * Draws a text field with its label above and its hint and error below, choosing among three
 * inputs that share one set of props. A secure field goes to `PasswordInput`, even when its label
 * is hidden; a hidden label otherwise leads to `UnlabelledInput`, and the rest get the plain
 * `TextInput`. The drawn hint is hidden from screen readers because they get it as the input's
 * accessibility hint, unless the caller gives another.
 */
import { StyleSheet, View } from "react-native";
import { RING_ROOM } from "@/platform/spoken/focusRing";
import { PasswordInput } from "@/ui/controls/PasswordInput";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { TextInput, type TextInputProps } from "@/ui/TextInput";
import { useTheme } from "@/ui/theme";
import { spoken } from "./spoken";

interface Props extends TextInputProps {
  label: string;
  hint?: string;
  /**
   * The live region around this text stays mounted without an error, so that one appearing later
   * is a change inside it, which is what screen readers announce.
   */
  error?: string;
  /** A password is on its way to the server, and is no longer shown. */
  sending?: boolean;
  /** The label is only spoken; the placeholder says what to write. */
  labelHidden?: boolean;
}

/** A labelled text field inside a card. */
export function FieldRow({
  label,
  hint,
  error,
  sending,
  labelHidden = false,
  secureTextEntry,
  accessibilityHint = hint,
  style,
  ...props
}: Props) {
  const theme = useTheme();
  // The label comes after the spread, so the field keeps its spoken name when the label isn't
  // drawn. The caller's `style` stands last and wins over those before it.
  const input = {
    ...props,
    accessibilityLabel: label,
    accessibilityHint,
    style: [styles.input, { color: theme.text }, props.multiline && styles.multiline, style],
  };
  return (
    <View style={styles.row}>
      {!labelHidden && <Text style={[styles.label, { color: theme.muted }]}>{label}</Text>}
      {secureTextEntry ? (
        <PasswordInput {...input} sending={sending} />
      ) : labelHidden ? (
        <UnlabelledInput {...input} />
      ) : (
        <TextInput {...input} />
      )}
      {!!hint && (
        <Text aria-hidden style={[styles.hint, { color: theme.muted }]}>
          {hint}
        </Text>
      )}
      <LiveRegion>
        {!!error && <Text style={[styles.error, { color: theme.danger }]}>{error}</Text>}
      </LiveRegion>
    </View>
  );
}

/** Draws its placeholder itself, so that the text stands at the very edge where the typed one will. */
function UnlabelledInput({ placeholder, accessibilityHint, style, ...props }: TextInputProps) {
  const theme = useTheme();
  // `??` passes over only null and undefined, so a `value` of "" counts as empty whatever
  // `defaultValue` holds.
  const isEmpty = !(props.value ?? props.defaultValue);
  return (
    <View>
      <TextInput
        {...props}
        accessibilityHint={spoken(placeholder, accessibilityHint)}
        style={[style, styles.bare]}
      />
      {isEmpty && !!placeholder && (
        <View aria-hidden style={[styles.placeholder, props.multiline && styles.atTop]}>
          <Text numberOfLines={1} style={{ color: theme.placeholder, fontSize: 16, fontWeight: "400" }}>
            {placeholder}
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * `placeholder` lies over the input, and `pointerEvents` lets taps through to it. It is centred
 * for a single line; `atTop` moves it up for a multiline field, where typing begins at the top.
 */
const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 10 },
  label: { marginBottom: 4, fontSize: 13, fontWeight: "500" },
  input: { minHeight: 28, paddingVertical: 4, fontSize: 16, fontWeight: "400", ...RING_ROOM },
  multiline: { minHeight: 96, textAlignVertical: "top" },
  bare: { paddingHorizontal: 0 },
  placeholder: { ...StyleSheet.absoluteFill, justifyContent: "center", pointerEvents: "none" },
  atTop: { justifyContent: "flex-start", paddingTop: 4 },
  hint: { marginTop: 4, fontSize: 13, lineHeight: 18 },
  error: { marginTop: 4, fontSize: 13 },
});
