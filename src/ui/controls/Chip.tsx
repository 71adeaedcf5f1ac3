import { StyleSheet, View } from "react-native";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** The two that have the ground's own colour show by their edge. */
const CHIP_TONES = {
  plain: { background: "surface", text: "muted", border: "inputBorder" },
  primary: { background: "primaryMuted", text: "primary", border: "primaryMuted" },
  warn: { background: "warnBg", text: "warn", border: "warnBg" },
  green: { background: "greenBg", text: "green", border: "greenBg" },
  danger: { background: "surface", text: "danger", border: "inputBorder" },
} as const;

export type ChipTone = keyof typeof CHIP_TONES;

/** A small label for a role or a state. */
export function Chip({
  label,
  tone = "plain",
  icon,
}: {
  label: string;
  tone?: ChipTone;
  icon?: IoniconName;
}) {
  const theme = useTheme();
  const { background, text, border } = CHIP_TONES[tone];
  return (
    <View style={[styles.chip, { backgroundColor: theme[background], borderColor: theme[border] }]}>
      {icon && <Ionicons name={icon} size={10} color={theme[text]} />}
      <Text numberOfLines={2} maxFontSizeMultiplier={1.6} style={[styles.label, { color: theme[text] }]}>
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    gap: 3,
    maxWidth: 200,
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 10,
    borderWidth: StyleSheet.hairlineWidth,
  },
  label: { fontSize: 12, fontWeight: "500", flexShrink: 1 },
});
