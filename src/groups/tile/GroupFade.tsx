import { LinearGradient } from "expo-linear-gradient";
import { StyleSheet } from "react-native";

/** Fills its box with a group's colour, which fades towards the lower right. `background` is "#" and six digits. */
export function GroupFade({ background, soft = false }: { background: string; soft?: boolean }) {
  return (
    <LinearGradient
      colors={[background, background + (soft ? "99" : "4d")]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={StyleSheet.absoluteFill}
    />
  );
}
