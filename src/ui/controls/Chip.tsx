import { StyleSheet, View } from "react-native";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

const CHIP_TONES = {
  plain: { background: "surface", text: "muted" },
  primary: { background: "primaryMuted", text: "primary" },
  warn: { background: "warnBg", text: "warn" },
  green: { background: "greenBg", text: "green" },
  danger: { background: "surface", text: "danger" },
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
  const { background, text } = CHIP_TONES[tone];
  return (
    <View style={[styles.chip, { backgroundColor: theme[background] }]}>
      {icon && <Ionicons name={icon} size={10} color={theme[text]} />}
      <Text numberOfLines={1} maxFontSizeMultiplier={1.6} style={[styles.label, { color: theme[text] }]}>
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
  },
  label: { fontSize: 12, fontWeight: "500", flexShrink: 1 },
});
