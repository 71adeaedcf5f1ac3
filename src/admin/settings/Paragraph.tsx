import { StyleSheet } from "react-native";
import { EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** What a page says before it asks for a decision. */
export function Paragraph({ children }: { children: string }) {
  const theme = useTheme();
  return <Text style={[styles.text, { color: theme.text }]}>{children}</Text>;
}

const styles = StyleSheet.create({
  text: { marginHorizontal: EDGE + 16, marginBottom: 16, fontSize: 16, lineHeight: 22, fontWeight: "400" },
});
