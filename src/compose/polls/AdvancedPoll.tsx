/*
 * Draws the part of a poll's editor that sets who sees the results and when voting ends, folded
 * behind a line that can be pressed. It keeps no state: the draft, the current day and whether it
 * is unfolded come in as props, and a choice goes out through `onChange` as a patch with just the
 * field that changed. While folded, the line also shows a summary of the two settings, so that
 * they can be read without opening it.
 */
import { StyleSheet } from "react-native";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CloseTime } from "./CloseTime";
import { dayOffsetOf, RESULTS, type PollDraft } from "./pollDraft";

interface AdvancedPollProps {
  draft: PollDraft;
  /**
   * Its calendar day is day 0 for the summary and for the day chips alike, so both count a closing
   * day from the same start.
   */
  today: Date;
  expanded: boolean;
  onToggle: () => void;
  onChange: (changes: Partial<PollDraft>) => void;
}

/** Who sees the result and when the poll closes; on one line until the user opens it. */
export function AdvancedPoll({ draft, today, expanded, onToggle, onChange }: AdvancedPollProps) {
  const t = useT(postComposerMessages);
  const theme = useTheme();
  const { results, closeAt } = draft;
  // Empty when there is nothing to tell. The spoken label has it also while the section is open,
  // the visible line only while it is folded.
  const summary = useSummary(draft, today);
  return (
    <>
      <Pressable
        onPress={onToggle}
        accessibilityRole="button"
        aria-label={summary ? t.advancedWith(summary) : t.advanced}
        aria-expanded={expanded}
        style={styles.toggle}
      >
        <Text numberOfLines={2} style={[styles.label, { color: theme.text }]}>
          {t.advanced}
          {!expanded && summary !== "" && (
            <Text style={[styles.summary, { color: theme.muted }]}>{` · ${summary}`}</Text>
          )}
        </Text>
        <Ionicons name={expanded ? "chevron-up" : "chevron-down"} size={18} color={theme.muted} />
      </Pressable>
      {expanded && (
        <>
          <Section title={t.whoSeesResults}>
            {RESULTS.map((choice) => (
              <ChoiceRow
                key={choice}
                label={t.results(choice)}
                selected={choice === results}
                onPress={() => onChange({ results: choice })}
              />
            ))}
          </Section>
          <CloseTime
            today={today}
            closeAt={closeAt}
            required={results === "on_close"}
            onChange={(time) => onChange({ closeAt: time })}
          />
        </>
      )}
    </>
  );
}

/**
 * Hands `pollSummary` three things: the choice of results, or null for the default "always"; the
 * closing time, or null when the poll never closes; and whether the results wait for the close.
 * With today on 1 May and a close on 3 May at 12:00, the day is worded from offset 2.
 */
function useSummary({ results, closeAt }: PollDraft, today: Date): string {
  const t = useT(postComposerMessages);
  const closes = closeAt === null ? null : new Date(closeAt);
  return t.pollSummary(
    results === "always" ? null : t.results(results),
    closes && t.closeTime(t.day(dayOffsetOf(today, closes.getTime()), closes, true), closes),
    results === "on_close",
  );
}

const styles = StyleSheet.create({
  toggle: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    minHeight: 48,
    marginHorizontal: 16,
    marginBottom: 12,
    paddingHorizontal: 12,
  },
  label: { flex: 1, fontSize: 16, fontWeight: "500" },
  summary: { fontSize: 14, fontWeight: "400" },
});
