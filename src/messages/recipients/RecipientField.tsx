/*
 * Shows the chosen people as chips that wrap over several rows, then an add button, if asked for,
 * and the text field. It keeps neither the people nor the text: both come in as props, and presses
 * and keystrokes go out through the callbacks, so nothing changes until the parent passes new
 * props. The last of the chosen decides on the button, the placeholder, the width of the field and
 * what Backspace takes away.
 */
import { useRef, type Ref } from "react";
import { ScrollView, StyleSheet, type TextInput as PlatformTextInput } from "react-native";
import { RING_ROOM } from "@/platform/spoken/focusRing";
import { Pressable } from "@/platform/Pressable";
import type { Person } from "@/session/records";
import { Ionicons } from "@/ui/icons/Ionicons";
import { EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { TextInput } from "@/ui/TextInput";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { fullName } from "../names";

interface RecipientFieldProps {
  /**
   * The order counts, as Backspace takes the last one. Ids must differ, since they are the keys of
   * the chips.
   */
  picked: readonly Person[];
  onUnpick: (person: Person) => void;
  /**
   * The field shows exactly this, so the parent has to store what onQuery reports, or typing is
   * undone.
   */
  query: string;
  onQuery: (query: string) => void;
  inputRef?: Ref<PlatformTextInput>;
  autoFocus?: boolean;
  /** Adds a button for further people behind those who are chosen. */
  onAdd?: () => void;
  selfId?: number | null;
}

/** The people who were chosen, and the field in which more are found. */
export function RecipientField(props: RecipientFieldProps) {
  const { picked, onUnpick, query, onQuery, onAdd } = props;
  const theme = useTheme();
  const t = useT(dmMessages);
  const last = picked.at(-1);
  const scroll = useRef<ScrollView>(null);
  return (
    <ScrollView
      ref={scroll}
      keyboardShouldPersistTaps="handled"
      alwaysBounceVertical={false}
      // The field itself stands last, and stays in sight.
      onContentSizeChange={() => scroll.current?.scrollToEnd({ animated: false })}
      style={[styles.field, { borderBottomColor: theme.border }]}
      contentContainerStyle={styles.people}
    >
      <Text style={[styles.to, { color: theme.muted }]}>{t.to}</Text>
      {picked.map((person) => (
        <Chip key={person.id} person={person} isSelf={person.id === props.selfId} onUnpick={onUnpick} />
      ))}
      {onAdd && last && (
        <Pressable
          onPress={onAdd}
          hitSlop={6}
          accessibilityRole="button"
          aria-label={t.addParticipants}
          style={[styles.add, { backgroundColor: theme.primaryMuted }]}
        >
          <Ionicons name="add" size={20} color={theme.primary} />
        </Pressable>
      )}
      <TextInput
        ref={props.inputRef}
        value={query}
        onChangeText={onQuery}
        onKeyPress={({ nativeEvent }) => {
          // The key comes before the change of text, so query is still what stood there. With one
          // letter left, Backspace only erases it; the next press finds the field empty and takes
          // the last person away.
          if (nativeEvent.key === "Backspace" && query === "" && last) onUnpick(last);
        }}
        autoFocus={props.autoFocus}
        autoCorrect={false}
        placeholder={last ? undefined : t.typeName}
        aria-label={t.typeName}
        // Until something is typed, a line of its own would only push people out of sight.
        style={[styles.input, { color: theme.text, minWidth: last && query === "" ? 24 : 100 }]}
      />
    </ScrollView>
  );
}

interface ChipProps {
  person: Person;
  isSelf: boolean;
  onUnpick: (person: Person) => void;
}

/**
 * The whole chip is the button that removes its person, not just the cross, so its label speaks of
 * removing and names them.
 */
function Chip({ person, isSelf, onUnpick }: ChipProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const { remove } = useT(commonMessages);
  const name = fullName(person, useLocale());
  const shown = isSelf ? t.yourselfTitle(name) : name;
  return (
    <Pressable
      onPress={() => onUnpick(person)}
      hitSlop={4}
      accessibilityRole="button"
      aria-label={remove(shown)}
      style={[styles.chip, { backgroundColor: theme.primaryMuted }]}
    >
      <Text numberOfLines={1} style={[styles.name, { color: theme.primary }]}>
        {shown}
      </Text>
      <Ionicons name="close" size={16} color={theme.primary} />
    </Pressable>
  );
}

/**
 * Rows of 36 with gaps of 8, below a padding of 8, end the third row at 132 and begin the fourth
 * at 140, so at 148 a strip of the fourth shows that there is more to scroll to. In a chip the
 * name may shrink, which keeps the cross inside when a long name meets the maxWidth.
 */
const styles = StyleSheet.create({
  // A conversation may have a hundred people.
  field: { flexGrow: 0, flexShrink: 0, maxHeight: 148, borderBottomWidth: StyleSheet.hairlineWidth },
  people: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 8,
    paddingHorizontal: EDGE + 4,
    paddingVertical: 8,
  },
  to: { fontSize: 16, fontWeight: "400" },
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    minHeight: 36,
    maxWidth: "100%",
    paddingStart: 12,
    paddingEnd: 8,
    borderRadius: 18,
  },
  name: { flexShrink: 1, fontSize: 15, fontWeight: "500" },
  add: { width: 36, height: 36, borderRadius: 18, alignItems: "center", justifyContent: "center" },
  input: {
    flex: 1,
    minHeight: 36,
    paddingVertical: 4,
    fontSize: 16,
    fontWeight: "400",
    ...RING_ROOM,
  },
});
