import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Text } from "@/ui/Text";
import { useSignInColours } from "./colours";

/** What somebody should know before they sign in, and below it what they can do about it. */
export function NoticeBox({ text, children }: { text: string; children?: ReactNode }) {
  const colours = useSignInColours();
  return (
    <View style={[styles.box, { backgroundColor: colours.surface2 }]}>
      <Text style={[styles.text, { color: colours.text }]}>{text}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: 12, borderRadius: 8, marginBottom: 16, gap: 8 },
  text: { fontSize: 14, lineHeight: 20 },
});
