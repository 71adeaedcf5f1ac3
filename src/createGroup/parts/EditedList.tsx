import { useState, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { TextField } from "@/ui/controls/TextField";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useTheme } from "@/ui/theme";
import type { AnswerStore, CreateAnswers } from "../answers";
import { Fold } from "./Fold";
import { TextButton } from "./TextButton";
import { useFoldingRows } from "./useFoldingRows";

const GAP = 8;

interface EditedRow<Item> {
  item: Item;
  /** Its number in the list, from 1. */
  n: number;
  change: (item: Item) => void;
  remove: () => void;
  /** The user has just asked for the row, and writes in it next. */
  autoFocus: boolean;
}

interface Props<Item> {
  answers: AnswerStore;
  /** Has to be the same function each time. */
  listOf: (answers: CreateAnswers) => readonly Item[];
  onChange: (list: Item[]) => void;
  blank: Item;
  addLabel: string;
  most: number;
  children: (row: EditedRow<Item>) => ReactNode;
}

/** A list of which the user adds, writes and removes the rows. */
export function EditedList<Item>({
  answers,
  listOf,
  onChange,
  blank,
  addLabel,
  most,
  children,
}: Props<Item>) {
  const { folding, rows } = useFoldingRows(answers, listOf);
  const [newest, setNewest] = useState<number | null>(null);
  const list = rows.filter(({ isLeaving }) => !isLeaving).map(({ item }) => item);
  const remove = (key: number) => {
    const rest = folding.remove(key);
    if (rest) onChange(rest);
  };
  const add = () => {
    setNewest(list.length);
    onChange([...list, blank]);
  };
  return (
    <View style={styles.list}>
      {rows.map(({ key, item, place, isNew, isLeaving }) => (
        <Fold key={key} open={!isLeaving} appear={isNew} gap={GAP} onShut={() => folding.forget(key)}>
          {children({
            item,
            n: place + 1,
            change: (changed) => {
              if (!isLeaving) onChange(list.map((other, at) => (at === place ? changed : other)));
            },
            remove: () => remove(key),
            autoFocus: place === newest,
          })}
        </Fold>
      ))}
      {list.length < most && <TextButton label={`+ ${addLabel}`} spoken={addLabel} onPress={add} />}
    </View>
  );
}

interface TextRowProps {
  /** Both spoken and shown while the row is blank. */
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  maxLength?: number;
  autoFocus: boolean;
  removeLabel: string;
  onRemove: () => void;
}

/** A text of such a list, with the button that removes its row. */
export function TextRow({ label, removeLabel, onRemove, ...field }: TextRowProps) {
  const theme = useTheme();
  return (
    <View style={styles.row}>
      <TextField {...field} placeholder={label} aria-label={label} style={styles.field} />
      <Pressable
        onPress={onRemove}
        accessibilityRole="button"
        aria-label={removeLabel}
        style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
      >
        <Ionicons name="close" size={20} color={theme.muted} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: GAP },
  row: { flexDirection: "row", alignItems: "center" },
  // A browser's field is at least twenty letters wide otherwise.
  field: { flex: 1, minWidth: 0 },
  remove: { width: 44, height: 44, marginEnd: -8, alignItems: "center", justifyContent: "center" },
  pressed: { opacity: 0.6 },
});
