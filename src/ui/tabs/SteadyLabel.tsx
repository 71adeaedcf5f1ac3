import { StyleSheet, View, type ViewProps } from "react-native";
import { Text } from "@/ui/Text";

interface Props {
  label: string;
  on: boolean;
  color: string;
  size?: number;
  onLayout?: ViewProps["onLayout"];
}

/** A label that turns bold when chosen and keeps its width all the same. */
export function SteadyLabel({ label, on, color, size = 14, onLayout }: Props) {
  return (
    <View onLayout={onLayout}>
      <Text
        aria-hidden
        maxFontSizeMultiplier={MAX_SCALE}
        numberOfLines={1}
        style={[styles.room, { fontSize: size }]}
      >
        {label}
      </Text>
      <View style={styles.over}>
        <Text
          maxFontSizeMultiplier={MAX_SCALE}
          numberOfLines={1}
          style={{ color, fontSize: size, fontWeight: on ? "600" : "500" }}
        >
          {label}
        </Text>
      </View>
    </View>
  );
}

/** Tabs stop growing here, or a row would hold only one of them. */
export const MAX_SCALE = 1.6;

const styles = StyleSheet.create({
  room: { fontWeight: "600", opacity: 0 },
  over: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center" },
});
