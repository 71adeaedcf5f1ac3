/*
 * Draws grey blocks laid out like an event's page: a picture, some lines of text and two buttons.
 * It takes no props and knows nothing of any event; only the colour scheme and theme change it.
 */
import { StyleSheet, View, type DimensionValue } from "react-native";
import { useColourScheme } from "@/platform/colourScheme";
import { CARD_INSET } from "@/ui/layout";
import { useTheme } from "@/ui/theme";

/**
 * Drawn from top to bottom. Width and height together make the key, so no two bars may share both.
 */
const BARS: [width: DimensionValue, height: number][] = [
  ["35%", 12],
  ["70%", 22],
  ["50%", 12],
  ["40%", 12],
];

/** The shapes of an event's page. */
export function PageSkeleton() {
  const theme = useTheme();
  const dark = useColourScheme() === "dark";
  // In the dark both shades are the same fill. In the light the picture, the first button and bars
  // taller than 12 get the stronger one: of the four bars, just the one of 22.
  const [strong, soft] = dark ? [theme.fill, theme.fill] : ["#cbd5e1", "#e2e8f0"];
  const shape = (width: DimensionValue, height: number, color: string) => (
    <View key={`${width} ${height}`} style={{ width, height, borderRadius: 8, backgroundColor: color }} />
  );
  return (
    <View style={[styles.card, { backgroundColor: theme.card }]}>
      <View style={{ height: 220, backgroundColor: strong }} />
      <View style={styles.body}>
        {BARS.map(([width, height]) => shape(width, height, height > 12 ? strong : soft))}
        <View style={styles.buttons}>
          {shape(168, 46, strong)}
          {shape(80, 46, soft)}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: CARD_INSET, marginTop: 12, borderRadius: 16, overflow: "hidden" },
  body: { padding: 16, gap: 12 },
  buttons: { flexDirection: "row", gap: 10, marginTop: 8 },
});
