/*
 * Looks up who in a group fits the query and offers them as rows to press, together with a row for
 * everyone where that is allowed. The query decides what is seen: null means that no mention is
 * being typed, and then nothing is drawn. A press only reports an id and a name through onChoose,
 * so putting the mention into the text is left to the host. Closing works the same way, since the
 * list disappears only when the host stops giving a query.
 */
import type { ReactElement } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { commentComposerMessages } from "@/compose/commentComposerMessages";
import { Pressable } from "@/platform/Pressable";
import { Footing } from "@/platform/presses/Footing";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useOpenPart } from "@/ui/floating/useOpenPart";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { mentionAllRank, type MentionChoice } from "./mentionTyping";
import { useMentionCandidates } from "./useMentionCandidates";

interface MentionListProps {
  groupId: number;
  /** What is typed behind the "@"; null while no mention is typed. */
  query: string | null;
  /** Whether everyone in the group may be mentioned at once. */
  allowAll?: boolean;
  onChoose: (choice: MentionChoice) => void;
  /** The user wants nobody of them: the host gives no query until more is typed. */
  onClose: () => void;
}

const PEOPLE = 5;
/**
 * Shared by the avatars and the plate of the row for everyone, so that all names begin at the same
 * place.
 */
const AVATAR = 28;

/** The people whom a mention that is being typed may mean. */
export function MentionList({ groupId, query, allowAll = false, onChoose, onClose }: MentionListProps) {
  const t = useT(commentComposerMessages);
  const theme = useTheme();
  // Without data, as before the first answer, the list counts as empty and the box stays closed
  // unless everyone can be offered.
  const { data: members = [] } = useMentionCandidates(groupId, query);
  // People without a name are dropped before the cut, so they don't use up any of the five places.
  // Copying the name into the new object also tells TypeScript that it is there.
  const people = members
    .flatMap((person) => (person.name ? [{ ...person, name: person.name }] : []))
    .slice(0, PEOPLE);
  // Gets the number of people after the cut, so at most 5. The result is the place of the row for
  // everyone, "first" or "last", or null for no such row.
  const all = query === null ? null : mentionAllRank(query, allowAll, people.length);
  // Compared with null because an empty query is a valid one: it is what stands behind a lone "@".
  const open = query !== null && (people.length > 0 || all !== null);
  // Has to stay above the early return, since React needs the same hooks in every render, also
  // while the box is closed.
  const box = useOpenPart(open, onClose);
  if (!open) return null;

  // Built once and placed at one end of the list below. Its id and name are "alle" in every
  // language, because that is how the mention is written in the text, as "@[alle]"; only the label
  // and the detail are translated.
  const everyone = all && (
    <Suggestion
      label={t.mentionEveryone}
      hint={t.notifyEveryone}
      picture={
        <View style={[styles.plate, { backgroundColor: theme.surface2 }]}>
          <Ionicons name="people" size={16} color={theme.muted} />
        </View>
      }
      name="alle"
      detail={t.notifyEveryone}
      onPress={() => onChoose({ id: "alle", name: "alle" })}
    />
  );
  // Taps persist in the ScrollView because otherwise the first one would only close the keyboard
  // and not choose anybody.
  return (
    <View
      ref={box}
      role="group"
      aria-label={t.mentionSuggestions}
      style={[styles.box, { borderColor: theme.border, backgroundColor: theme.card }]}
    >
      <ScrollView keyboardShouldPersistTaps="always" style={styles.rows}>
        {all === "first" && everyone}
        {people.map((person) => (
          <Footing key={person.id}>
            <Suggestion
              label={t.mention(person.name)}
              picture={<Avatar user={person} size={AVATAR} />}
              name={person.name}
              onPress={() => onChoose({ id: person.id, name: person.name })}
            />
          </Footing>
        ))}
        {all === "last" && everyone}
      </ScrollView>
    </View>
  );
}

interface SuggestionProps {
  label: string;
  /**
   * Read out by screen readers and not drawn, unlike `detail`, which is the second line of the
   * row.
   */
  hint?: string;
  picture: ReactElement;
  name: string;
  detail?: string;
  onPress: () => void;
}

function Suggestion({ label, hint, picture, name, detail, onPress }: SuggestionProps) {
  const theme = useTheme();
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      aria-label={label}
      accessibilityHint={hint}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: theme.surface }]}
    >
      {picture}
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
          {name}
        </Text>
        {detail && <Text style={[styles.detail, { color: theme.muted }]}>{detail}</Text>}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    flexShrink: 1,
    marginVertical: 6,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 12,
    overflow: "hidden",
  },
  rows: { flexGrow: 0 },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  plate: {
    width: AVATAR,
    height: AVATAR,
    borderRadius: AVATAR / 2,
    alignItems: "center",
    justifyContent: "center",
  },
  words: { flex: 1 },
  name: { fontSize: 15, fontWeight: "500" },
  detail: { fontSize: 12, fontWeight: "400" },
});
