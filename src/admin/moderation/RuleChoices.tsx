/*
 * Shows a group's rules as a set of radio buttons of which at most one is chosen. It keeps no
 * state: the caller holds the chosen id, gets the new one through onChoose and passes it back in,
 * as the form in VerdictSheet does.
 */
import { StyleSheet, View } from "react-native";
import type { GroupRule } from "@/admin/records";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface Props {
  title: string;
  rules: readonly GroupRule[];
  /**
   * Null when no rule is cited. An id that isn't among the rules leaves every button off.
   */
  chosen: number | null;
  onChoose: (ruleId: number | null) => void;
}

/** Which rule of the group something breaks, if any. */
export function RuleChoices({ title, rules, chosen, onChoose }: Props) {
  const theme = useTheme();
  return (
    <View role="radiogroup" aria-label={title} style={styles.rules}>
      <Text style={[styles.rulesTitle, { color: theme.muted }]}>{title}</Text>
      {rules.map(({ id, position, title: rule }) => {
        const isChosen = id === chosen;
        // A rule that isn't chosen sets no background, so what lies behind the list shows through.
        const colours = isChosen
          ? { borderColor: theme.primary, backgroundColor: theme.primaryMuted }
          : { borderColor: theme.border };
        return (
          <Pressable
            key={id}
            // The chosen rule is taken back by a second press.
            onPress={() => onChoose(isChosen ? null : id)}
            accessibilityRole="radio"
            aria-checked={isChosen}
            style={[styles.rule, colours]}
          >
            <Ionicons
              name={isChosen ? "radio-button-on" : "radio-button-off"}
              size={20}
              color={isChosen ? theme.primary : theme.subtle}
            />
            <Text style={[styles.ruleText, { color: theme.text }]}>{`${position}. ${rule}`}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * A rule's height is a minimum and its text takes the remaining width, so a long rule wraps and
 * its box grows.
 */
const styles = StyleSheet.create({
  rules: { gap: 8 },
  rulesTitle: { fontSize: 13, fontWeight: "600" },
  rule: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    borderWidth: 1,
  },
  ruleText: { flex: 1, fontSize: 15, fontWeight: "400" },
});
