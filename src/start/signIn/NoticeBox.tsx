import type { ReactNode } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Text } from "@/ui/Text";
import { useSignInColours } from "./colours";

interface Props {
  text: string;
  /** The text says what is under way. */
  busy?: boolean;
  children?: ReactNode;
}

/** What somebody should know before they sign in, and below it what they can do about it. */
export function NoticeBox({ text, busy, children }: Props) {
  const colours = useSignInColours();
  return (
    <View style={[styles.box, { backgroundColor: colours.surface2 }]}>
      <View style={styles.row}>
        {busy && <ActivityIndicator color={colours.text} aria-hidden />}
        <Text style={[styles.text, { color: colours.text }]}>{text}</Text>
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: 12, borderRadius: 8, marginBottom: 16, gap: 8 },
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  text: { fontSize: 14, lineHeight: 20, flexShrink: 1 },
});
