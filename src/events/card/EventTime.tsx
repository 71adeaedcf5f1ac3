import { StyleSheet, type StyleProp, type TextStyle } from "react-native";
import { Text } from "@/ui/Text";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import { withWholeTimes } from "../eventLabels";

interface Props {
  /** As `eventWhen` writes it. */
  when: string;
  style?: StyleProp<TextStyle>;
}

/** When an event is, so that it breaks well on a narrow card: Greenlandic weekdays are long. */
export function EventTime({ when, style }: Props) {
  const theme = useTheme();
  return (
    <Text
      aria-label={when}
      android_hyphenationFrequency="normal"
      style={[styles.time, { color: theme.primary }, style]}
    >
      {softHyphens(withWholeTimes(when))}
    </Text>
  );
}

const styles = StyleSheet.create({
  time: { fontSize: 12, fontWeight: "600", textTransform: "uppercase" },
});
