/*
 * Draws the writing field of an event's discussion, with unsent pieces above it and the state of
 * sending below. The text, its sending and its failure all live in `useEventPostText`; this
 * component passes the read posts and `onSent` on to it and draws what comes back. The send button
 * and the retry of an unsent piece both go through the same `send`, the first without an argument
 * and the second with the piece.
 */
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { UnsentTexts } from "@/compose/composer/UnsentTexts";
import { groupMessages } from "@/groups/groupMessages";
import { keepsTyping } from "@/platform/fields/keepsTyping";
import { Pressable } from "@/platform/Pressable";
import type { Post } from "@/posts/records";
import { useMe } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { GrowingInput } from "@/ui/GrowingInput";
import { SendIcon } from "@/ui/icons/SendIcon";
import { EDGE } from "@/ui/layout";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { discussionMessages } from "./discussionMessages";
import { useEventPostText } from "./useEventPostText";

interface WriteEventPostProps {
  eventId: number;
  /** The posts that have been read. */
  posts: readonly Post[] | undefined;
  /**
   * Handed on to the sending code, which also uses it for a retried piece, so it shouldn't assume
   * that the text now in the field is what was sent.
   */
  onSent: () => void;
}

/** Writes a plain post about the event. */
export function WriteEventPost({ eventId, posts, onSent }: WriteEventPostProps) {
  const theme = useTheme();
  const t = useT(discussionMessages);
  const { writeSomething } = useT(groupMessages);
  const common = useT(commonMessages);
  // May be missing, in which case the row starts with the field.
  const me = useMe();
  const { writing, text, change, sending, failed, send } = useEventPostText(eventId, posts, onSent);
  // The send button exists only while the text has something besides white space. During sending
  // it is marked busy and disabled for screen readers but still takes presses; the guard in `send`
  // is what stops a second post. The live region stays mounted while its contents come and go,
  // which lets screen readers announce the change.
  return (
    <View style={styles.writer}>
      <UnsentTexts
        writing={writing}
        failed={t.eventPostFailed}
        onRetry={(piece) => void send(piece)}
        gap={styles.writer.gap}
      />
      <View style={styles.row}>
        {me && <Avatar user={{ ...me, isBot: false }} size={36} />}
        <View style={styles.fill}>
          <GrowingInput
            value={text}
            onChangeText={change}
            placeholder={writeSomething}
            aria-label={writeSomething}
            style={[styles.field, { color: theme.text, backgroundColor: theme.fill }]}
          />
        </View>
        {text.trim() !== "" && (
          <Pressable
            {...keepsTyping}
            onPress={() => void send()}
            accessibilityRole="button"
            aria-label={t.sendEventPost}
            aria-busy={sending}
            aria-disabled={sending}
            hitSlop={4}
            style={[styles.send, { backgroundColor: theme.primary }]}
          >
            {sending ? (
              <ActivityIndicator size={18} color={theme.primaryText} aria-hidden />
            ) : (
              <SendIcon size={18} color={theme.primaryText} />
            )}
          </Pressable>
        )}
      </View>
      <LiveRegion>
        {sending && <Text style={[styles.note, { color: theme.muted }]}>{common.sending}</Text>}
        {failed && (
          <Text role="alert" style={[styles.note, { color: theme.danger }]}>
            {t.eventPostFailed}
          </Text>
        )}
      </LiveRegion>
    </View>
  );
}

/**
 * The notes start at 44, which is the avatar's 36 plus the row's gap of 8, so they line up with
 * the field. The field's least height equals the button's 40, and the row aligns to the bottom, so
 * the button stays by the last line as the text grows.
 */
const styles = StyleSheet.create({
  writer: { gap: 4, paddingHorizontal: EDGE, paddingVertical: 10 },
  row: { flexDirection: "row", alignItems: "flex-end", gap: 8 },
  fill: { flex: 1 },
  field: {
    minHeight: 40,
    maxHeight: 140,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: 20,
    fontSize: 15,
    fontWeight: "400",
  },
  send: { width: 40, height: 40, borderRadius: 20, alignItems: "center", justifyContent: "center" },
  note: { marginStart: 44, fontSize: 13, fontWeight: "400" },
});
