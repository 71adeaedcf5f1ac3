import { StyleSheet, View } from "react-native";
import { useTheme } from "@/ui/theme";

/** Between two rows of a tab. It begins where their texts do. */
export function RowLine({ start }: { start: number }) {
  const { border } = useTheme();
  return <View style={[styles.line, { marginStart: start, backgroundColor: border }]} />;
}

const styles = StyleSheet.create({ line: { height: StyleSheet.hairlineWidth } });
