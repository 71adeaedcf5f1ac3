import { StyleSheet, type StyleProp, type TextStyle } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { useSignInColours } from "./colours";

interface Props {
  label: string;
  onPress: () => void;
  /** A link leads to a web page, a button does something here. */
  role: "link" | "button";
  /** Something is under way for which this has to wait. */
  busy?: boolean;
  style?: StyleProp<TextStyle>;
}

/** An action that stands on a line of its own and looks like a link. */
export function LinkText({ label, onPress, role, busy = false, style }: Props) {
  const { link } = useSignInColours();
  return (
    <Pressable onPress={onPress} accessibilityRole={role} aria-disabled={busy} hitSlop={TOUCH_MARGIN}>
      <Text style={[styles.text, { color: link, opacity: busy ? 0.5 : 1 }, style]}>{label}</Text>
    </Pressable>
  );
}

const TOUCH_MARGIN = { top: 12, bottom: 12, left: 8, right: 8 };

const styles = StyleSheet.create({ text: { fontSize: 14, lineHeight: 20, fontWeight: "500" } });
