/*
 * Draws a chip with the name of the searched group and a cross beside it. Only the cross can be
 * pressed, and it just calls `onRemove`: the chip keeps no state, so it stays until the parent
 * stops rendering it.
 */
import { StyleSheet, View } from "react-native";
import { searchMessages } from "@/groups/searchMessages";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { CARD_INSET } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

/** Names the group that is searched, and lets the user search everywhere instead. */
export function ScopeChip({ name, onRemove }: { name: string; onRemove: () => void }) {
  const theme = useTheme();
  const t = useT(searchMessages);
  // The cross is 32 wide and high, and `hitSlop` adds 6 on each side, which makes a touch target
  // of 44.
  return (
    <View style={[styles.chip, { backgroundColor: theme.primaryMuted }]}>
      <Text numberOfLines={1} style={[styles.label, { color: theme.primary }]}>
        {t.scopedTo(name)}
      </Text>
      <Pressable
        accessibilityRole="button"
        aria-label={t.removeScope(name)}
        hitSlop={6}
        onPress={onRemove}
        style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
      >
        <Ionicons name="close" size={16} color={theme.primary} />
      </Pressable>
    </View>
  );
}

/**
 * A long name shrinks and is cut at the 90% limit, while the cross keeps its fixed width.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    maxWidth: "90%",
    marginHorizontal: CARD_INSET,
    marginTop: 4,
    paddingStart: 12,
    borderRadius: 16,
  },
  label: { flexShrink: 1, fontSize: 14, fontWeight: "500" },
  remove: { width: 32, height: 32, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
