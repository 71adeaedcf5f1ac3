/*
 * Draws the chevron that folds a group's subgroups. The button keeps no state of its own: a press
 * hands the id to `toggleGroupFold`, and the icon, label and expanded state follow `collapsed`,
 * which the parent passes in.
 */
import { StyleSheet } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { GroupSummary } from "../records";
import { foldMessages } from "./foldMessages";
import { toggleGroupFold } from "./groupFolds";

/** Folds the groups below one away, and out again. */
export function FoldButton({ group: { id, name }, collapsed }: { group: GroupSummary; collapsed: boolean }) {
  const theme = useTheme();
  const t = useT(foldMessages);
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={collapsed ? t.foldOut(name) : t.foldIn(name)}
      aria-expanded={!collapsed}
      onPress={() => toggleGroupFold(id)}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Ionicons name={collapsed ? "chevron-forward" : "chevron-down"} size={20} color={theme.muted} />
    </Pressable>
  );
}

/**
 * The icon is only 20 wide. The width of 44 and the stretch to the row's full height make the area
 * that takes a press larger.
 */
const styles = StyleSheet.create({
  button: { width: 44, alignSelf: "stretch", alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
