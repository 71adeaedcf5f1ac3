/*
 * Draws a small label with a camera sign and the film's length over the lower left corner of a
 * picture. It is placed absolutely and lets touches through, so the picture beneath keeps its
 * taps.
 */
import { StyleSheet, View } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { formatDuration } from "@/ui/text/timeLabels";

interface DurationBadgeProps {
  seconds: number | null | undefined;
  /** Higher up, clear of a bubble's round corner. */
  raised?: boolean;
}

/** How long a film lasts, in the corner of its picture. */
export function DurationBadge({ seconds, raised = false }: DurationBadgeProps) {
  // Null, undefined and 0 all mean that there is no length to show, so the badge is left out.
  if (!seconds) return null;
  return (
    <View style={[styles.badge, { bottom: raised ? 14 : 8 }]}>
      <Ionicons name="videocam" size={12} color="#ffffff" />
      <Text maxFontSizeMultiplier={1.2} style={styles.text}>
        {formatDuration(seconds)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: "absolute",
    left: 8,
    pointerEvents: "none",
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    borderRadius: 10,
    paddingHorizontal: 7,
    paddingVertical: 3,
    backgroundColor: "rgba(0,0,0,0.6)",
  },
  text: { color: "#ffffff", fontSize: 12, fontWeight: "500" },
});
