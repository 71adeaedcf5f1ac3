/*
 * Lists a group's rules as numbered lines that unfold their full text when pressed. `Rules` holds
 * which one is open and `Rule` draws a line from that, so opening one closes the one before.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { GroupRule } from "@/admin/records";
import { Pressable } from "@/platform/Pressable";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

/** The group's rules by their titles; one at a time shows what it says in full. */
export function Rules({ rules }: { rules: readonly GroupRule[] }) {
  // The id of the open rule, or null for none. With rule 1 open, a press on rule 2 puts 2 here,
  // and a second press on 2 puts null.
  const [open, setOpen] = useState<number | null>(null);
  return (
    <View>
      {rules.map((rule) => (
        <Rule
          key={rule.id}
          rule={rule}
          open={rule.id === open}
          onPress={() => setOpen(rule.id === open ? null : rule.id)}
        />
      ))}
    </View>
  );
}

function Rule({ rule, open, onPress }: { rule: GroupRule; open: boolean; onPress: () => void }) {
  const theme = useTheme();
  const { position, title, body } = rule;
  // Built once for both forms below. The arrow is there only when a body can be unfolded; it is
  // left out of the button's `aria-label`, as `aria-expanded` tells the same.
  const line = (
    <Text style={[styles.title, { color: theme.muted }]}>
      <Text style={{ color: theme.text, fontWeight: "500" }}>{`${position}.`}</Text>
      {` ${title}`}
      {!!body && <Text style={{ color: theme.subtle, fontWeight: "400" }}>{open ? " ⌄" : " ›"}</Text>}
    </Text>
  );
  // A rule with a title alone has nothing to unfold, so it is no button and can't be pressed.
  if (!body) return <View style={styles.line}>{line}</View>;
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        aria-label={`${position}. ${title}`}
        aria-expanded={open}
        onPress={onPress}
        style={styles.line}
      >
        {line}
      </Pressable>
      {open && <Text style={[styles.body, { color: theme.muted }]}>{body}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 36, justifyContent: "center" },
  title: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
  body: { paddingBottom: 8, fontSize: 13, lineHeight: 19, fontWeight: "400" },
});
