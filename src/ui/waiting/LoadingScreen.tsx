/*
 * Fills its parent with the given background, or the theme's ground, and leaves centring the ring
 * to `Loader`.
 */
import { View } from "react-native";
import { useTheme } from "@/ui/theme";
import { Loader } from "./Loader";

export function LoadingScreen({ label, background }: { label?: string; background?: string }) {
  const theme = useTheme();
  return (
    <View style={{ flex: 1, backgroundColor: background ?? theme.ground }}>
      <Loader label={label} />
    </View>
  );
}
