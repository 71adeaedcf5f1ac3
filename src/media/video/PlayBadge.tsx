import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { Ionicons } from "@/ui/icons/Ionicons";

/** The sign on a still picture that it is a film. */
export function PlayBadge({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={styles.place}>
      <View style={[styles.badge, style]}>
        <Ionicons name="play" size={26} color="#ffffff" style={styles.icon} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    ...StyleSheet.absoluteFill,
    pointerEvents: "none",
    alignItems: "center",
    justifyContent: "center",
  },
  badge: {
    width: 56,
    height: 56,
    borderRadius: 28,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "rgba(0,0,0,0.45)",
  },
  // The triangle's weight lies to the left.
  icon: { marginLeft: 3 },
});
