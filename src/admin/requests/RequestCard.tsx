/*
 * Shows one join request: the person, their answers to the group's questions and the buttons for
 * deciding. The person's part opens their profile. Which buttons appear follows from the `can`
 * flags on the member, while useAnswerRequest supplies both what they do and the state they are
 * in. The card is memoised, so a list that is drawn again leaves cards with the same member object
 * alone.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { useShell } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { Button } from "@/ui/controls/Button";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useAsOfNow, useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import type { Member } from "../records";
import { requestMessages } from "./requestMessages";
import { spokenAgo } from "./spokenAgo";
import { useAnswerRequest } from "./useAnswerRequest";

interface Props {
  slug: string;
  /**
   * Its `id` may be null by type, so the card works with `member.user.id` instead, as
   * PendingRequests does for its keys.
   */
  member: Member;
}

/** Somebody who asks to join, what they answered to the group's questions, and the moderator's answers to them. */
export const RequestCard = memo(function RequestCard({ slug, member }: Props) {
  // Each flag in `can` is looked at by itself: somebody may be allowed to approve without being
  // offered the ban button.
  const { user, createdAt, applicationAnswers, can } = member;
  const theme = useTheme();
  const t = useT(requestMessages);
  const { unknown } = useT(commonMessages);
  // The age on screen and the one for screen readers are made separately, from the same
  // `createdAt`.
  const age = useTimeLabel(createdAt, timeAgo);
  // The label built from this replaces the texts inside the link for a screen reader, so it has to
  // carry both the name and the age.
  const spokenAge = useAsOfNow(createdAt, (now) => spokenAgo(createdAt, t, now));
  const { openPath } = useShell();
  // With `||` an empty name falls back as well, where `??` would let "" through and leave the
  // button labels without a person.
  const name = user.name || unknown;
  // One call serves all three buttons, so their states come from a common source. Each button
  // spreads its `stateOf` result last, which means that a prop returned there wins over one of the
  // same name written before it.
  const { stateOf, approve, reject, ban } = useAnswerRequest(slug, user.id, name);
  // Null answers become an empty list, and the grey box is then left out. Otherwise the pairs keep
  // the object's key order, except that JavaScript puts whole-number keys such as "2" first. The
  // question's text can serve as React key since an object has each key once.
  const answers = Object.entries(applicationAnswers ?? {});
  return (
    <View style={styles.card}>
      <Pressable
        accessibilityRole="link"
        aria-label={t.requestedA11y(name, spokenAge)}
        onPress={() => openPath(`/profil/${user.id}`)}
        style={({ pressed }) => [styles.person, pressed && styles.pressed]}
      >
        <Avatar user={user} size={44} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
            {name}
          </Text>
          <Text style={[styles.time, { color: theme.muted }]}>{t.requested(age)}</Text>
        </View>
      </Pressable>
      {answers.length > 0 && (
        <View style={[styles.answers, { backgroundColor: theme.fill }]}>
          {answers.map(([question, answer]) => (
            <View key={question}>
              <Text style={[styles.question, { color: theme.muted }]}>{question}</Text>
              <Text style={[styles.answer, { color: theme.text }]}>{answer}</Text>
            </View>
          ))}
        </View>
      )}
      <View style={styles.buttons}>
        {can.approve && (
          <Button
            label={t.approve}
            accessibilityLabel={t.approveName(name)}
            onPress={approve}
            {...stateOf("approve")}
          />
        )}
        {can.reject && (
          <Button
            variant="secondary"
            label={t.reject}
            accessibilityLabel={t.rejectName(name)}
            onPress={reject}
            {...stateOf("reject")}
          />
        )}
        {can.ban && (
          <Button
            variant="secondary"
            label="…"
            accessibilityLabel={t.moreActionsFor(name)}
            onPress={ban}
            style={styles.more}
            {...stateOf("ban")}
          />
        )}
      </View>
    </View>
  );
});

/**
 * `texts` takes the width beside the picture, which gives a long name a limit at which its single
 * line is cut off. The buttons may wrap to another line when they don't fit side by side.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 14 },
  person: { flexDirection: "row", alignItems: "center", gap: 12 },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
  name: { fontSize: 16, fontWeight: "600" },
  time: { fontSize: 13, fontWeight: "400" },
  answers: { gap: 8, padding: 12, borderRadius: 10 },
  question: { fontSize: 13, fontWeight: "500" },
  answer: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  /** Narrow enough to stand beside the others with the largest text. */
  more: { minWidth: 44, paddingHorizontal: 12 },
});
