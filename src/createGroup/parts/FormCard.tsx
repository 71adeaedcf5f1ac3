import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { CARD_INSET } from "@/ui/layout";
import { useTheme } from "@/ui/theme";

/** Between the fields of a card. */
export const FIELD_GAP = 20;

/** The card that a form, or a step of it, stands on. */
export function FormCard({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return (
    <View style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: FIELD_GAP,
    marginHorizontal: CARD_INSET,
    padding: 16,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
  },
});
