/*
 * Draws the card that stands above the inbox when there are requests, with their number in a
 * badge. It holds no state: the list counts the requests and decides where a press leads.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { dmMessages } from "../dmMessages";

/** Leads from the inbox to the people who would like to write to the user. */
export function RequestsRow({ count, onPress }: { count: number; onPress: () => void }) {
  const theme = useTheme();
  const t = useT(dmMessages);
  // The drawn label carries soft hyphens so that a long word can break in a narrow card; Android
  // heeds them only when hyphenation is on. The aria-label gives a screen reader the words without
  // them. Label and number share one limit on enlarged text.
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: pressed ? theme.surface : theme.card, borderColor: theme.cardBorder },
      ]}
    >
      <View style={[styles.icon, { backgroundColor: theme.primaryMuted }]}>
        <Ionicons name="mail-unread-outline" size={20} color={theme.primary} />
      </View>
      <Text
        aria-label={t.messageRequests}
        maxFontSizeMultiplier={CHROME_SCALE}
        android_hyphenationFrequency="normal"
        style={[styles.label, { color: theme.text }]}
      >
        {softHyphens(t.messageRequests)}
      </Text>
      <View style={[styles.count, { backgroundColor: theme.primary }]}>
        <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.number, { color: theme.primaryText }]}>
          {count}
        </Text>
      </View>
      <Ionicons name="chevron-forward" size={18} color={theme.subtle} />
    </Pressable>
  );
}

/**
 * The badge is a circle for a short number, 24 by 24 with a radius of 12, and grows sideways for a
 * longer one. The label takes the width that is left, which keeps badge and chevron at the end.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 60,
    marginHorizontal: CARD_INSET,
    marginTop: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
  },
  icon: { width: 36, height: 36, borderRadius: 18, alignItems: "center", justifyContent: "center" },
  label: { flex: 1, minWidth: 0, fontSize: 15, fontWeight: "500" },
  count: {
    minWidth: 24,
    minHeight: 24,
    borderRadius: 12,
    paddingHorizontal: 7,
    alignItems: "center",
    justifyContent: "center",
  },
  number: { fontSize: 13, fontWeight: "600" },
});
