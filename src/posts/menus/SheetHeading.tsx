import { StyleSheet } from "react-native";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** Names what a sheet asks for, in line with what it holds. */
export function SheetHeading({ children }: { children: string }) {
  const theme = useTheme();
  return (
    <Text accessibilityRole="header" aria-level={2} style={[styles.heading, { color: theme.text }]}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  heading: { fontSize: 17, fontWeight: "600", paddingHorizontal: 20, paddingVertical: 10 },
});
