import { StyleSheet, View } from "react-native";
import { useTheme } from "@/ui/theme";

/** The empty box before an answer: a square where several may be chosen, a circle where one is. */
export function PollMarker({ multiple }: { multiple: boolean }) {
  const theme = useTheme();
  return <View style={[styles.marker, { borderColor: theme.subtle, borderRadius: multiple ? 4 : 9 }]} />;
}

const styles = StyleSheet.create({ marker: { width: 18, height: 18, borderWidth: 1.5 } });
