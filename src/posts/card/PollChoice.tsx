/*
 * Draws one option of a poll in one of two forms, chosen by `percent` alone. Null gives an icon to
 * tick beside the text; a number gives a bar behind the text, the faces of voters and the share
 * itself. The component keeps no state: the parent says what is marked and disabled, and a press
 * is only reported back. The accessibility role follows `several` in both forms, so a screen
 * reader tells a checkbox from a radio button even when the numbers are showing.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import type { Person } from "@/session/records";
import { Avatar } from "@/ui/Avatar";
import { Ionicons, type IoniconName } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

/**
 * Voters after the sixth are left out without a count: of nine, six faces are drawn.
 */
const MAX_FACES = 6;

interface PollChoiceProps {
  text: string;
  /** Null while the numbers aren't shown. */
  percent: number | null;
  /**
   * Empty when the voters aren't to be shown, which also leaves out the row of faces. Ignored
   * while `percent` is null.
   */
  voters: readonly Person[];
  /** The poll takes several answers. */
  several: boolean;
  /** The viewer's own answer, or one that they are choosing. */
  marked: boolean;
  /**
   * Blocks presses only. It doesn't change the colours, as an option with numbers is disabled but
   * still has to be read.
   */
  disabled: boolean;
  onPress: () => void;
}

/** One option of a poll: to be chosen, or with its share of the votes. */
export function PollChoice({ text, percent, voters, several, marked, disabled, onPress }: PollChoiceProps) {
  const t = useT(postMessages);
  const theme = useTheme();
  // The viewer's own choice is told by weight as well as by colour, in both forms.
  const label = [marked ? styles.markedText : styles.text, { color: theme.text }];
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      accessibilityRole={several ? "checkbox" : "radio"}
      aria-checked={marked}
      aria-label={percent === null ? text : t.optionPercent(text, percent)}
      style={({ pressed }) => [
        styles.row,
        { borderColor: marked ? theme.primary : theme.inputBorder },
        pressed && { backgroundColor: theme.surface },
      ]}
    >
      {percent === null ? (
        <>
          <Ionicons
            name={checkIcon(several, marked)}
            size={20}
            color={marked ? theme.primary : theme.subtle}
          />
          <Text style={label}>{text}</Text>
        </>
      ) : (
        <>
          <View
            style={[
              styles.bar,
              { width: `${percent}%`, backgroundColor: marked ? theme.primaryMuted : theme.surface2 },
            ]}
          />
          <View style={styles.middle}>
            <Text style={label}>{text}</Text>
            {voters.length > 0 && (
              <View style={styles.faces}>
                {voters.slice(0, MAX_FACES).map((voter) => (
                  <Avatar key={voter.id} user={voter} size={20} />
                ))}
              </View>
            )}
          </View>
          <Text style={[styles.percent, { color: theme.text }]}>{percent}%</Text>
        </>
      )}
    </Pressable>
  );
}

/**
 * Squares stand for several answers and circles for one, matching the role given to the row.
 */
function checkIcon(several: boolean, marked: boolean): IoniconName {
  if (several) return marked ? "checkbox" : "square-outline";
  return marked ? "radio-button-on" : "radio-button-off";
}

/**
 * The bar is laid out absolutely and drawn before the text, so it fills its share of the row
 * without moving anything. `overflow` cuts it to the rounded corners. Tabular digits keep the
 * percentages of the options aligned.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 10,
    borderWidth: 1,
    overflow: "hidden",
  },
  bar: { position: "absolute", left: 0, top: 0, bottom: 0 },
  middle: { flex: 1, gap: 6 },
  text: { flexShrink: 1, fontSize: 15, fontWeight: "400" },
  markedText: { flexShrink: 1, fontSize: 15, fontWeight: "600" },
  faces: { flexDirection: "row", gap: 2 },
  percent: { fontSize: 14, fontWeight: "500", fontVariant: ["tabular-nums"] },
});
