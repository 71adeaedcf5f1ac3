/*
 * Draws one row that can be opened, moved and deleted, and reports each of these to its owner, who
 * holds the order and passes the new `index` back. `editing` decides which means are on show:
 * outside it a swipe deletes and a press opens, within it a button deletes and arrows move. A
 * callback that is left out takes its controls with it.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { RowButton } from "@/ui/controls/RowButton";
import { Ionicons } from "@/ui/icons/Ionicons";
import { spoken } from "@/ui/rows/spoken";
import { SwipeRow } from "@/ui/swipe/SwipeRow";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { adminMessages } from "./adminMessages";

interface Props {
  /** Its place, from 0, among `count` rows. */
  index: number;
  /**
   * Tells the last row from the others. With a `count` of 1, the row is first and last at once,
   * and neither arrow works.
   */
  count: number;
  label: string;
  hint?: string;
  /** The list is being put in order; see `EditToggle`. */
  editing: boolean;
  onOpen?: () => void;
  /** By -1 up, by 1 down. */
  onMove?: (offset: -1 | 1) => void;
  onDelete?: () => void;
}

/** A row of a short list that is ordered by hand. What a swipe or the arrows do, a screen reader's actions do too. */
export function OrderedRow({ index, count, label, hint, editing, onOpen, onMove, onDelete }: Props) {
  const theme = useTheme();
  const t = useT(adminMessages);
  // Renamed, as `delete` is a reserved word and can't name a variable.
  const { delete: remove } = useT(commonMessages);
  const isFirst = index === 0;
  const isLast = index === count - 1;
  // Decides the arrow at the row's end, the pressed colour and the press itself together. While
  // the list is edited, the text stays enabled, but a press on it does nothing.
  const opens = onOpen !== undefined && !editing;

  // What can't be done has no `run` and is filtered out, so a screen reader never offers it: at
  // `index` 0 of 3, "up" is dropped, while "down" and "delete" stay if their callbacks are given.
  // `editing` isn't asked here, so these actions are there without switching to it first.
  const actions = [
    { name: "up", label: t.moveUp, run: isFirst ? undefined : onMove && (() => onMove(-1)) },
    { name: "down", label: t.moveDown, run: isLast ? undefined : onMove && (() => onMove(1)) },
    { name: "delete", label: remove, run: onDelete },
  ].filter(({ run }) => run !== undefined);

  // Withheld during editing, when the button at the row's start deletes instead.
  const swipe =
    onDelete && !editing
      ? { icon: "trash-outline" as const, label: remove, color: theme.danger, run: onDelete }
      : null;
  // `isAside` is a function, so that the press asks for the state at that moment and not at the
  // last drawing; while it says yes, the row doesn't open.
  return (
    <SwipeRow right={swipe}>
      {(isAside) => (
        <View style={[styles.row, { backgroundColor: theme.card }]}>
          {/* For those who can't swipe. */}
          {editing && onDelete && (
            <Pressable
              accessibilityRole="button"
              aria-label={`${remove}: ${label}`}
              onPress={onDelete}
              style={styles.remove}
            >
              <Ionicons name="remove-circle-outline" size={22} color={theme.danger} />
            </Pressable>
          )}
          <Pressable
            accessibilityRole="button"
            aria-label={spoken(label, hint)}
            accessibilityActions={actions.map(({ name, label: action }) => ({ name, label: action }))}
            onAccessibilityAction={({ nativeEvent: { actionName } }) =>
              actions.find(({ name }) => name === actionName)?.run?.()
            }
            disabled={onOpen === undefined || undefined}
            onPress={() => opens && !isAside() && onOpen()}
            style={({ pressed }) => [styles.texts, pressed && opens && { backgroundColor: theme.surface2 }]}
          >
            <View style={styles.lines}>
              <Text style={[styles.label, { color: theme.text }]}>{label}</Text>
              {!!hint && (
                <Text numberOfLines={2} style={[styles.hint, { color: theme.muted }]}>
                  {hint}
                </Text>
              )}
            </View>
            {opens && <Ionicons name="chevron-forward" size={18} color={theme.subtle} />}
          </Pressable>
          {editing && onMove && (
            <>
              <RowButton
                color={theme.primary}
                icon="arrow-up"
                label={t.moveUp}
                disabled={isFirst}
                onPress={() => onMove(-1)}
              />
              <RowButton
                color={theme.primary}
                icon="arrow-down"
                label={t.moveDown}
                disabled={isLast}
                onPress={() => onMove(1)}
              />
            </>
          )}
        </View>
      )}
    </SwipeRow>
  );
}

/**
 * The row centres its parts, so `texts` needs the 48 as well, or a row of one line could be
 * pressed only at the height of its text. The remove button's icon, 22 wide in 44, has 11 free on
 * each side; with the margin of -8 and the padding of 16, the text begins 19 after the icon.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", minHeight: 48 },
  texts: {
    flex: 1,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  lines: { flex: 1, gap: 2 },
  label: { fontSize: 16, fontWeight: "400" },
  hint: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  remove: { width: 44, height: 44, marginEnd: -8, alignItems: "center", justifyContent: "center" },
});
