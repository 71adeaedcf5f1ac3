/*
 * Gives the sections of an event's page their common frame. Card is the bare frame, and Block
 * builds on it with a heading row, an optional edit button and the content below. The edit button
 * can also be used by itself.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Footing } from "@/platform/presses/Footing";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** One of the cards that make up an event's page. */
export function Card({ children }: { children: ReactNode }) {
  const theme = useTheme();
  return (
    <Footing style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}>
      {children}
    </Footing>
  );
}

interface BlockProps {
  title: string;
  /** Spoken on the button that edits the block; without it there is none. */
  editLabel?: string;
  /**
   * The button needs this as well as its label. A caller can thus pass the label at all times and
   * leave this undefined for viewers without the right to edit.
   */
  onEdit?: () => void;
  children: ReactNode;
}

/** A card with a heading. */
export function Block({ title, editLabel, onEdit, children }: BlockProps) {
  const theme = useTheme();
  return (
    <Card>
      <View style={styles.block}>
        <View style={styles.head}>
          <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
            {title}
          </Text>
          {editLabel !== undefined && onEdit && <EditButton label={editLabel} onPress={onEdit} />}
        </View>
        {children}
      </View>
    </Card>
  );
}

/**
 * The icon has no text, so label is what a screen reader says.
 */
export function EditButton({ label, onPress }: { label: string; onPress: () => void }) {
  const theme = useTheme();
  return (
    <Pressable
      onPress={onPress}
      hitSlop={8}
      accessibilityRole="button"
      aria-label={label}
      style={({ pressed }) => [styles.edit, pressed && { backgroundColor: theme.surface }]}
    >
      <Ionicons name="create-outline" size={20} color={theme.muted} />
    </Pressable>
  );
}

/**
 * The edit button is 36 high, but its margin of -4 on each side leaves it 36 - 8 = 28 in the
 * layout. That equals the heading row's minimum height, so the button by itself doesn't make the
 * row taller. The card clips its content, which keeps pressed backgrounds inside the rounded
 * corners.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: CARD_INSET,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
    overflow: "hidden",
  },
  block: { padding: 14, gap: 10 },
  head: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 28 },
  title: { flex: 1, fontSize: 17, fontWeight: "700" },
  edit: {
    width: 36,
    height: 36,
    margin: -4,
    borderRadius: 8,
    alignItems: "center",
    justifyContent: "center",
  },
});
