/*
 * Draws a message from its pending record, with its quoted message, pictures, count of other
 * files, text and a line of state. The record decides everything: while it is neither failed nor
 * stored the bubble is dimmed and can't be pressed, once stored it looks settled, and once failed
 * it gets a red-toned border and takes presses. A press hands the record back through onRetry, and
 * a long press asks first and then drops it by its tempId. A failure that happens while the bubble
 * is on the screen is also spoken.
 */
import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { Pressable } from "@/platform/Pressable";
import { announce } from "@/platform/spoken/announce";
import { EDGE } from "@/ui/layout";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import { messageText } from "../messageText";
import { authorLabel } from "../names";
import type { PendingMessage } from "../viewRecords";
import { bubbleCorners } from "./bubble/bubbleCorners";
import { ReplyQuote } from "./bubble/ReplyQuote";

interface PendingBubbleProps {
  pending: PendingMessage;
  onRetry: (pending: PendingMessage) => void;
  /**
   * Takes only the temporary id, which is also the key of the row in the list, while a retry needs
   * the whole record.
   */
  onDiscard: (tempId: string) => void;
}

/** A message that the server doesn't have yet. One that failed can be sent again, or held to drop it. */
export function PendingBubble({ pending, onRetry, onDiscard }: PendingBubbleProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const common = useT(commonMessages);
  const locale = useLocale();
  const { confirm } = useConfirm();
  const { body, replyTo, files, tempId, failed, storedId } = pending;
  const pictures = files.filter(({ isImage }) => isImage);
  // Files that aren't pictures are only counted, not drawn. With three files of which two are
  // pictures, others is 1 and the bubble shows two images and a line for one attachment.
  const others = files.length - pictures.length;
  const attached = others > 0 ? t.attachedCount(others) : "";
  const answered = replyTo ? t.replyingTo(authorLabel(replyTo, locale)) : "";
  // Compared with undefined and not tested for truth, so any id at all counts as stored.
  const isStored = storedId !== undefined;
  // Starts at the present value, so a bubble that is drawn with its failure already known, as when
  // its row comes back into the list, doesn't speak.
  const hadFailed = useRef(failed);
  useEffect(() => {
    // By then the reader has gone on to something else.
    if (failed && !hadFailed.current) announce(t.notSent);
    // Written after the comparison above, which needs the value of the run before. A retry that
    // sets failed back to false is noted here too, so a second failure is spoken again. A change
    // of language runs the effect as well, but finds true here and stays silent.
    hadFailed.current = failed;
  }, [failed, t.notSent]);
  // Serves both the long press and the accessibility action, so a screen reader user gets the same
  // question. It quotes the text of the message, or the count of files when there is no text.
  const askToDiscard = () =>
    confirm(common.deleteUnsentTitle, body || attached, common.delete, () => onDiscard(tempId));
  // Failure comes first, so a failed message reads as not sent whatever its storedId. A stored one
  // has no state, which leaves out the line under the bubble and its part of the spoken label.
  const state = failed ? t.notSent : isStored ? "" : common.sending;
  return (
    <Pressable
      onPress={() => onRetry(pending)}
      onLongPress={askToDiscard}
      disabled={!failed}
      accessibilityRole={failed ? "button" : undefined}
      aria-label={[t.you, answered, body, attached, state].filter(Boolean).join(", ")}
      accessibilityActions={failed ? [{ name: "longpress", label: common.delete }] : undefined}
      onAccessibilityAction={askToDiscard}
      style={styles.message}
    >
      <View
        style={[
          styles.bubble,
          bubbleCorners(true, "single"),
          { backgroundColor: theme.mineBubble },
          failed && { borderWidth: 1.5, borderColor: theme.danger },
          !failed && !isStored && styles.sending,
        ]}
      >
        {replyTo && (
          <ReplyQuote
            message={{ isMine: true, author: replyTo.isMine ? replyTo.author : null }}
            quote={{ ...replyTo, excerpt: messageText(replyTo) }}
          />
        )}
        {pictures.map(({ key, uri }) => (
          <Image key={key} source={uri} contentFit="cover" style={styles.picture} />
        ))}
        {attached !== "" && <Text style={[styles.text, { color: theme.mineText }]}>{`📎 ${attached}`}</Text>}
        {body !== "" && <Text style={[styles.text, { color: theme.mineText }]}>{body}</Text>}
      </View>
      {state !== "" && (
        <Text style={[styles.state, { color: failed ? theme.danger : theme.subtle }]}>{state}</Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  message: { alignItems: "flex-end", paddingTop: 8, paddingHorizontal: EDGE },
  bubble: { maxWidth: "78%", gap: 4, paddingHorizontal: 12, paddingVertical: 8 },
  sending: { opacity: 0.6 },
  picture: { width: 200, height: 150, borderRadius: 12 },
  text: { fontSize: 16, lineHeight: 21, fontWeight: "400" },
  state: { marginTop: 3, marginEnd: 4, fontSize: 11, fontWeight: "400", textAlign: "right" },
});
