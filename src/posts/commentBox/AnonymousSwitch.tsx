/*
 * Draws the round button that switches anonymous commenting on and off; it keeps no state, so the
 * caller passes the value as `on` and flips it in `onChange`.
 */
import { StyleSheet } from "react-native";
import { commentComposerMessages } from "@/compose/commentComposerMessages";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

export function AnonymousSwitch({ on, onChange }: { on: boolean; onChange: () => void }) {
  const theme = useTheme();
  const t = useT(commentComposerMessages);
  // The icon stays the same and only the colours change, so `aria-checked` is what tells a screen
  // reader the state.
  return (
    <Pressable
      onPress={onChange}
      hitSlop={4}
      accessibilityRole="switch"
      aria-checked={on}
      aria-label={t.commentAnonymously}
      style={[styles.button, on && { backgroundColor: theme.anonBg }]}
    >
      <Ionicons name="person-remove-outline" size={20} color={on ? theme.anon : theme.muted} />
    </Pressable>
  );
}

/**
 * The radius is half of 38, which makes a circle; hitSlop widens the touch area to 46.
 */
const styles = StyleSheet.create({
  button: { width: 38, height: 38, borderRadius: 19, alignItems: "center", justifyContent: "center" },
});
