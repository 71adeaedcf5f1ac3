/*
 * Draws a row's main text, with an optional icon and hint, in the width that the row's other parts
 * leave. Further view props reach the outer view, such as `aria-hidden` from `SwitchRow`, but a
 * `style` among them is replaced by the block's own.
 */
import { StyleSheet, View, type ViewProps } from "react-native";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import { useTextScale } from "@/ui/useTextScale";

export interface LabelProps {
  label: string;
  hint?: string;
  icon?: IoniconName;
}

interface Props extends LabelProps, ViewProps {
  dimmed?: boolean;
}

/** A row's text, with what explains it below and its icon before it. */
export function Label({ label, hint, icon, dimmed = false, ...props }: Props) {
  const theme = useTheme();
  // At a text scale of 1 the label is drawn unchanged; at 1.3, say, it goes through `softHyphens`
  // first, so that long words can break where enlarged text runs out of room.
  const isEnlarged = useTextScale() > 1;
  return (
    <View {...props} style={[styles.block, dimmed && styles.dimmed]}>
      {icon && <Ionicons name={icon} size={20} color={theme.muted} />}
      <View style={styles.texts}>
        <Text
          android_hyphenationFrequency="normal"
          style={{ color: theme.text, fontSize: 16, fontWeight: "400" }}
        >
          {isEnlarged ? softHyphens(label) : label}
        </Text>
        {!!hint && <Text style={[styles.hint, { color: theme.muted }]}>{hint}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flex: 1, flexDirection: "row", alignItems: "center", gap: 12 },
  dimmed: { opacity: 0.5 },
  texts: { flex: 1 },
  hint: { marginTop: 2, fontSize: 13, lineHeight: 18 },
});
