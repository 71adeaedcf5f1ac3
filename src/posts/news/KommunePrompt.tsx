/*
 * Draws a card that asks the user to pick a municipality, with a button to do so and a cross to
 * put the card away. It keeps no state: both presses go to the caller, which decides whether the
 * card is shown at all.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Button } from "@/ui/controls/Button";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { newsMessages } from "./newsMessages";

/** Without a municipality, there is no local news. */
export function KommunePrompt({ onPick, onClose }: { onPick: () => void; onClose: () => void }) {
  const theme = useTheme();
  // The sentence of the card is used twice, as its text and in the spoken name of the cross, so
  // that a screen reader says what is being closed.
  const t = useT(newsMessages);
  const { close } = useT(commonMessages);
  return (
    <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
      <View style={styles.head}>
        <Text style={[styles.text, { color: theme.text }]}>{t.pickKommune}</Text>
        <Pressable
          accessibilityRole="button"
          aria-label={`${close}: ${t.pickKommune}`}
          hitSlop={8}
          onPress={onClose}
          style={styles.close}
        >
          <Ionicons name="close" size={20} color={theme.muted} />
        </Pressable>
      </View>
      <Button label={t.pickKommuneButton} onPress={onPick} size="small" style={styles.button} />
    </View>
  );
}

/**
 * The cross is 36 wide with a margin of -8 on each side, so it takes up 36 - 16 = 20 in the row,
 * the size of its icon, while the area to press stays larger.
 */
const styles = StyleSheet.create({
  card: {
    gap: 12,
    marginHorizontal: CARD_INSET,
    marginTop: 8,
    padding: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
  },
  head: { flexDirection: "row", alignItems: "flex-start", gap: 8 },
  text: { flex: 1, fontSize: 15, lineHeight: 21, fontWeight: "500" },
  close: { width: 36, height: 36, margin: -8, alignItems: "center", justifyContent: "center" },
  button: { alignSelf: "flex-start" },
});
