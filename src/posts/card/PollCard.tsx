/*
 * Shows a poll, takes the viewer's answer and lets them change or withdraw it. The poll and the
 * sending state come from `usePoll`, while the answers being chosen are kept here as a draft.
 * `pollView` combines the three into one view that decides what is marked, locked, counted or
 * offered, so the markup holds few rules of its own. With a single answer, a press sends at once;
 * with several, presses build the draft and a button sends it.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { messageText } from "@/messages/messageText";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import type { Poll } from "@/posts/records";
import { usePoll } from "@/posts/usePoll";
import { Button } from "@/ui/controls/Button";
import { selectionAsync } from "@/ui/haptics";
import { Text } from "@/ui/Text";
import { formatShortDateTime, KAVRO_TIME_ZONE } from "@/ui/text/dates";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { PollChoice } from "./PollChoice";
import { optionPercent, pollFacts, pollView, withOption } from "./pollView";

interface PollCardProps {
  poll: Poll;
  postId: number;
}

/** A poll of a post, to be answered and read. */
export function PollCard({ poll: shown, postId }: PollCardProps) {
  const t = useT(postMessages);
  const theme = useTheme();
  const locale = useLocale();
  const { poll, pending, vote, unvote } = usePoll(postId, shown);
  // Null means that no choice is being made, which isn't the same as an empty list, where the user
  // has taken away every mark. Changing an answer starts from a draft that equals the votes
  // already given.
  const [draft, setDraft] = useState<readonly string[] | null>(null);
  const view = pollView(poll, draft, pending);
  // Null for a poll without a closing time. Otherwise the time is written in one fixed time zone,
  // so that all readers see the same hour wherever their device is.
  const closing = poll.closeAt === null ? null : formatShortDateTime(poll.closeAt, locale, KAVRO_TIME_ZONE);

  // Sends a full set of answers, not a difference from the earlier ones. The draft is dropped only
  // after `vote` has resolved, so `pollView` still gets it while the request is under way.
  const send = async (answers: readonly string[]) => {
    // The vibration is an extra: it isn't awaited, and a device that can't do it must not stop the
    // vote.
    selectionAsync().catch(() => {});
    await vote([...answers]);
    setDraft(null);
  };
  const press = (digest: string) => {
    // For a poll with one answer, the pressed option is the whole answer and no draft is made.
    if (!view.several) return void send([digest]);
    // Works out the selection after this press. When `withOption` gives nothing back, the press
    // has no effect and the draft stays as it was.
    const selection = withOption(poll, view.selection, digest);
    if (selection) setDraft(selection);
  };
  return (
    <View style={[styles.card, { borderColor: theme.cardBorder }]}>
      <Text accessibilityRole="header" style={[styles.question, { color: theme.text }]}>
        {poll.name}
      </Text>
      <View
        accessibilityRole={view.several ? undefined : "radiogroup"}
        aria-label={poll.name}
        style={styles.options}
      >
        {poll.options.map((option) => (
          <PollChoice
            key={option.digest}
            text={messageText({ bodyHtml: option.html, bodyMarkdown: null })}
            percent={view.numbers ? optionPercent(option, poll) : null}
            voters={view.numbers && poll.votersVisible ? (option.voters ?? []) : []}
            several={view.several}
            marked={view.marked.includes(option.digest)}
            disabled={view.numbers || view.locked}
            onPress={() => press(option.digest)}
          />
        ))}
      </View>
      {view.needsButton && (
        <Button
          label={t.vote}
          busy={pending}
          disabled={!pending && !view.canSend}
          onPress={() => void send(view.selection)}
        />
      )}
      <View style={styles.foot}>
        <Text style={[styles.facts, { color: theme.muted }]}>
          {pollFacts(poll, view, pending, closing, t)}
        </Text>
        {view.canChange && <TextButton label={t.changeAnswer} onPress={() => setDraft(poll.myVotes)} />}
        {view.canRemove && <TextButton label={t.removeVote} onPress={() => void unvote()} />}
      </View>
    </View>
  );
}

/**
 * A quiet button for the foot of the card, where changing and removing an answer stand beside the
 * facts.
 */
function TextButton({ label, onPress }: { label: string; onPress: () => void }) {
  const theme = useTheme();
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      aria-label={label}
      style={({ pressed }) => [styles.textButton, pressed && styles.pressed]}
    >
      <Text style={[styles.textButtonLabel, { color: theme.primary }]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: 12, paddingBottom: 4, borderRadius: 12, borderWidth: 1 },
  question: { fontSize: 16, fontWeight: "600" },
  options: { gap: 6 },
  foot: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 16 },
  facts: { flexGrow: 1, flexShrink: 1, fontSize: 13, fontWeight: "400", paddingBottom: 8 },
  textButton: { minHeight: 44, justifyContent: "center" },
  textButtonLabel: { fontSize: 14, fontWeight: "600" },
  pressed: { opacity: 0.6 },
});
