/*
 * Lists the recent search terms above a row that opens "/grupper". It keeps no state: the terms
 * and both callbacks come from the parent, and a press hands a term back as it was listed. The
 * terms also serve as React keys, so they have to differ from each other.
 */
import { StyleSheet, View } from "react-native";
import { searchMessages } from "@/groups/searchMessages";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { Ionicons } from "@/ui/icons/Ionicons";
import { NavRow } from "@/ui/rows/NavRow";
import { PressableRow } from "@/ui/rows/Row";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

interface Props {
  /** What the user has searched for lately. */
  terms: readonly string[];
  onChoose: (term: string) => void;
  /**
   * useRecentSearches removes by exact comparison, so the term has to come back unchanged, with
   * its capitals.
   */
  onRemove: (term: string) => void;
}

/** What the search screen offers before anything is searched for. */
export function SearchStart({ terms, onChoose, onRemove }: Props) {
  const t = useT(searchMessages);
  const { openPath } = useShell();
  return (
    <>
      <Section title={t.recent}>
        {terms.map((term) => (
          <RecentRow key={term} term={term} onChoose={onChoose} onRemove={onRemove} />
        ))}
      </Section>
      <Section>
        <NavRow icon="compass-outline" label={t.explore} onPress={() => openPath("/grupper")} />
      </Section>
    </>
  );
}

/**
 * The two pressables lie side by side instead of one within the other, so a press on the cross
 * doesn't choose the term as well. The cross has no text, so its label names the term that it
 * removes.
 */
function RecentRow({ term, onChoose, onRemove }: Omit<Props, "terms"> & { term: string }) {
  const theme = useTheme();
  const t = useT(searchMessages);
  return (
    <View style={styles.row}>
      <View style={styles.term}>
        <PressableRow accessibilityRole="button" aria-label={term} onPress={() => onChoose(term)}>
          <Ionicons name="time-outline" size={20} color={theme.muted} />
          <Text numberOfLines={1} style={[styles.text, { color: theme.text }]}>
            {term}
          </Text>
        </PressableRow>
      </View>
      <Pressable
        accessibilityRole="button"
        aria-label={t.removeRecent(term)}
        onPress={() => onRemove(term)}
        style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
      >
        <Ionicons name="close" size={18} color={theme.muted} />
      </Pressable>
    </View>
  );
}

/**
 * The term takes the width that the 48 wide button leaves, and a long one is cut to one line there
 * instead of pushing the button out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "stretch" },
  term: { flex: 1 },
  text: { flex: 1, fontSize: 16, fontWeight: "400" },
  remove: { width: 48, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
