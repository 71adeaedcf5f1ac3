/*
 * Shows one banned word with two ways to remove it, a swipe action and a trash button. Both depend
 * on `can.delete` from the server's record; without it the row is plain text and the swipe has no
 * action. The row is memoised, so it is drawn again for new props only if the parent passes
 * another word object or another `onRemove`.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import type { BannedWord } from "@/admin/records";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { SwipeRow } from "@/ui/swipe/SwipeRow";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { wordMessages } from "./wordMessages";

interface Props {
  /**
   * Compared by identity in the memo: a changed word has to arrive as a new object, or the row
   * keeps showing the old one.
   */
  word: BannedWord;
  /** The same function for every row. */
  onRemove: (id: number) => void;
}

/** A word of the list, which a swipe or its button takes away. */
export const WordRow = memo(function WordRow({ word: { id, word, can }, onRemove }: Props) {
  const theme = useTheme();
  const t = useT(wordMessages);
  const common = useT(commonMessages);
  // Binds the id for the swipe and the button alike, so that `onRemove` itself can be shared by
  // all rows. It is made anew on each render, which costs nothing in the memo's comparison since
  // it is not a prop of this row.
  const remove = () => onRemove(id);
  return (
    <SwipeRow
      right={can.delete ? { icon: "trash-outline", label: t.remove, color: theme.danger, run: remove } : null}
    >
      {() => (
        <View style={[styles.row, { backgroundColor: theme.card }]}>
          <Text style={[styles.word, { color: theme.text }]}>{word}</Text>
          {can.delete && (
            <Pressable
              accessibilityRole="button"
              aria-label={common.remove(word)}
              onPress={remove}
              style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
            >
              <Ionicons name="trash-outline" size={20} color={theme.muted} />
            </Pressable>
          )}
        </View>
      )}
    </SwipeRow>
  );
});

/**
 * The button's 44 fits within the row's minimum height of 48, so rows with and without it are
 * equally high for a one-line word at ordinary text size.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", minHeight: 48, paddingStart: 16 },
  word: { flex: 1, minWidth: 0, paddingVertical: 10, fontSize: 16, fontWeight: "400" },
  remove: { width: 44, height: 44, marginEnd: 4, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
