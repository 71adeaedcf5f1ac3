/*
 * Shows the poll of a post as a card: its question with a button to remove it, the options that
 * are filled in and a line of traits. It changes nothing itself; the poll is drawn as it is passed
 * in, and taps go to onOpen or onRemove. The card is a Pressable around two others, so a tap on
 * the cross removes the poll while one elsewhere opens it.
 */
import { StyleSheet, View } from "react-native";
import { filledOptions, type PollDraft } from "@/compose/polls/pollDraft";
import { PollMarker } from "@/compose/polls/PollMarker";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

interface PollCardProps {
  poll: PollDraft;
  /**
   * Given to the card and to the question inside it, so touch and screen readers reach the same
   * action.
   */
  onOpen: () => void;
  onRemove: () => void;
}

/** The poll that goes out with the post; a tap changes it. */
export function PollCard({ poll, onOpen, onRemove }: PollCardProps) {
  const t = useT(postComposerMessages);
  const theme = useTheme();
  // A trait that isn't set leaves a false, which the filter drops. Both set gives "Multiple choice
  // · Anonymous" in English, one gives its text without a separator, and with none the line is
  // left out.
  const traits = [poll.multiple && t.multipleChoice, poll.anonymous && t.anonymous].filter(Boolean);
  return (
    // All of it takes the tap; to readers, its question is the button.
    <Pressable
      onPress={onOpen}
      accessible={false}
      tabIndex={-1}
      style={[styles.card, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}
    >
      <View style={styles.head}>
        <Pressable
          onPress={onOpen}
          accessibilityRole="button"
          accessibilityHint={t.tapToChangePoll}
          style={styles.question}
        >
          <Text style={[styles.questionText, { color: theme.text }]}>{poll.question.trim()}</Text>
        </Pressable>
        <Pressable onPress={onRemove} hitSlop={10} accessibilityRole="button" aria-label={t.removePoll}>
          <Ionicons name="close" size={20} color={theme.muted} />
        </Pressable>
      </View>
      {filledOptions(poll).map((option, place) => (
        <View key={place} style={[styles.option, { borderColor: theme.border }]}>
          <PollMarker multiple={poll.multiple} />
          <Text style={[styles.optionText, { color: theme.text }]}>{option}</Text>
        </View>
      ))}
      {traits.length > 0 && <Text style={[styles.traits, { color: theme.muted }]}>{traits.join(" · ")}</Text>}
    </Pressable>
  );
}

/**
 * The heights of question and option are minimums, so a text of several lines makes its box grow.
 * The flex on the texts gives them the width that the cross or the marker leaves.
 */
const styles = StyleSheet.create({
  card: { gap: 8, marginTop: 12, padding: 12, borderWidth: StyleSheet.hairlineWidth, borderRadius: 12 },
  head: { flexDirection: "row", alignItems: "center", gap: 8 },
  question: { flex: 1, minHeight: 32, justifyContent: "center" },
  questionText: { fontSize: 16, lineHeight: 22, fontWeight: "600" },
  option: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    minHeight: 40,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 10,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  optionText: { flex: 1, fontSize: 15, fontWeight: "400" },
  traits: { fontSize: 13, fontWeight: "400" },
});
