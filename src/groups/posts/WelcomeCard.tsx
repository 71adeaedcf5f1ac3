/*
 * Shows a card that welcomes the viewer to the group by name, with the group's own greeting or a
 * default text. PostsTab hands it to the paged list as its end.
 */
import { StyleSheet, View } from "react-native";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupMessages } from "../groupMessages";
import type { Group } from "../records";

/** The group's greeting, below its first post ever. */
export function WelcomeCard({ group: { name, welcomeGreeting } }: { group: Group }) {
  const theme = useTheme();
  const t = useT(groupMessages);
  // The default text stands in for an empty greeting as well as a missing one, which is why the
  // fallback uses || and not ??.
  return (
    <View
      accessible
      aria-label={t.welcomeFrom(name)}
      style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}
    >
      <Text style={[styles.label, { color: theme.primary }]}>{t.welcomeLabel}</Text>
      <Text style={[styles.title, { color: theme.text }]}>{t.welcomeTo(name)}</Text>
      <Text style={[styles.text, { color: theme.muted }]}>{welcomeGreeting || t.welcomeDefault}</Text>
    </View>
  );
}

/**
 * marginTop wins over the general margin, so the card sits 8 below what precedes it, the same
 * distance as between two posts.
 */
const styles = StyleSheet.create({
  card: {
    gap: 4,
    margin: CARD_INSET,
    marginTop: 8,
    padding: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
  },
  label: { fontSize: 13, fontWeight: "500" },
  title: { fontSize: 18, fontWeight: "600" },
  text: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
});
