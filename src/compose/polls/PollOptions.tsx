/*
 * Draws the answers of a poll as rows of text fields that can be added and removed within the
 * allowed numbers. The texts belong to the parent: each edit sends up a complete new list and
 * comes back through `draft`. The fields themselves are registered in a ref that the parent owns,
 * so that the return key can move from row to row here and the parent can focus the first answer.
 */
import { useState, type RefObject } from "react";
import { StyleSheet, View, type TextInput as Field } from "react-native";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { RING_ROOM } from "@/platform/spoken/focusRing";
import { Pressable } from "@/platform/Pressable";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Section } from "@/ui/rows/Section";
import { ErrorLine } from "@/ui/ErrorLine";
import { TextInput } from "@/ui/TextInput";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { hasDuplicates, MAX_OPTIONS, MIN_OPTIONS, type PollDraft } from "./pollDraft";
import { PollMarker } from "./PollMarker";

interface PollOptionsProps {
  draft: PollDraft;
  /** Of the answers, in their order. */
  fields: RefObject<(Field | null)[]>;
  /**
   * Gets the whole new list, with an entry for each row, empty ones included.
   */
  onChange: (options: string[]) => void;
}

/** The answers of a poll, each in a row of its own. */
export function PollOptions({ draft, fields, onChange }: PollOptionsProps) {
  const t = useT(postComposerMessages);
  const theme = useTheme();
  const { options, multiple } = draft;
  /** The row that the user asked for, and writes in next. */
  const [newest, setNewest] = useState<number | null>(null);
  // The old length is the place of the new row: with two rows, 2 is remembered and the third row
  // is added in the same press. The new field thus has `autoFocus` set when it mounts, which is
  // when that property takes effect.
  const addRow = () => {
    setNewest(options.length);
    onChange([...options, ""]);
  };
  // Answers are compared trimmed and with their case: "Lørdag" and " Lørdag" clash, "lørdag"
  // doesn't. Empty rows don't count.
  const duplicates = (
    <ErrorLine text={hasDuplicates(draft) && t.duplicateOptions} style={styles.duplicates} />
  );
  // Rows are keyed by place, not by text, so a field stays mounted while its text changes.
  // Removing "B" from "A", "B", "C" lets the second field show "C" and unmounts the third.
  return (
    <Section footer={duplicates}>
      {options.map((option, place) => (
        <View key={place} style={styles.row}>
          <PollMarker multiple={multiple} />
          <TextInput
            ref={(field) => {
              // React passes null when a row goes, so the slot of a removed row holds null.
              // Submitting the last row therefore finds nothing to focus, which the optional call
              // allows for.
              fields.current[place] = field;
            }}
            value={option}
            onChangeText={(text) => onChange(options.map((other, i) => (i === place ? text : other)))}
            placeholder={t.option(place + 1)}
            aria-label={t.option(place + 1)}
            autoFocus={place === newest}
            returnKeyType={place + 1 < options.length ? "next" : "done"}
            submitBehavior={place + 1 < options.length ? "submit" : "blurAndSubmit"}
            onSubmitEditing={() => fields.current[place + 1]?.focus()}
            style={[styles.field, RING_ROOM, { color: theme.text }]}
          />
          {options.length > MIN_OPTIONS && (
            <Pressable
              onPress={() => onChange(options.filter((_, i) => i !== place))}
              hitSlop={10}
              accessibilityRole="button"
              aria-label={t.removeOption(place + 1)}
            >
              <Ionicons name="close" size={20} color={theme.muted} />
            </Pressable>
          )}
        </View>
      ))}
      {options.length < MAX_OPTIONS && <ButtonRow icon="add" label={t.addOption} onPress={addRow} />}
    </Section>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: 48, paddingHorizontal: 16 },
  // A browser's field is at least twenty letters wide otherwise.
  field: { flex: 1, minWidth: 0, minHeight: 48, fontSize: 16, fontWeight: "400" },
  duplicates: { marginHorizontal: 16, marginTop: 6, fontSize: 13, fontWeight: "400" },
});
