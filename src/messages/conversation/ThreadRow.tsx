/*
 * Turns each kind of row into what is drawn for it. The kind alone picks the component: a message
 * goes to its bubble with the shared handlers, a pending one to its own bubble with retry and
 * discard, and the rest are plain lines. It holds no state, so a row changes only with its props,
 * the theme, the language or the clock.
 */
import { StyleSheet, View } from "react-native";
import type { SharedValue } from "react-native-reanimated";
import type { BarFrame } from "@/emoji/reactions/barPlacement";
import type { Instant } from "@/session/records";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { separatorLabel } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { dmMessages } from "../dmMessages";
import type { ThreadState } from "../sync/useThread";
import type { ChatRow } from "../viewRecords";
import { type BubbleHandlers, MessageBubble } from "./bubble/MessageBubble";
import { PendingBubble } from "./PendingBubble";

interface ThreadRowProps {
  row: ChatRow;
  /**
   * True for a moment on the message that a press on a quote has led to.
   */
  highlighted: boolean;
  barFrame: SharedValue<BarFrame | null>;
  /**
   * Complete with onQuote, which the list adds to the handlers it gets from the screen.
   */
  on: BubbleHandlers;
  onRetry: ThreadState["retry"];
  onDiscard: ThreadState["discard"];
}

/** One row of a conversation: a message, or what stands between two. */
export function ThreadRow({ row, onRetry, onDiscard, ...bubble }: ThreadRowProps) {
  // Read before the switch though just one case uses it, because hooks must run in the same order
  // whatever the kind of row.
  const theme = useTheme();
  switch (row.kind) {
    case "time":
      return <Time at={row.at} />;
    case "unread":
      return <UnreadMark />;
    case "system":
      return <Text style={[styles.system, { color: theme.muted }]}>{row.text}</Text>;
    case "pending":
      return <PendingBubble pending={row.pending} onRetry={onRetry} onDiscard={onDiscard} />;
    // Here bubble holds highlighted, barFrame and on, the props left over once the row and the two
    // callbacks for pending messages are taken out.
    case "message": {
      const { message, pos, showName, showAvatar } = row;
      return (
        <MessageBubble message={message} pos={pos} showName={showName} showAvatar={showAvatar} {...bubble} />
      );
    }
  }
}

/**
 * A component of its own because its label comes from a hook, which couldn't be called inside one
 * case of the switch.
 */
function Time({ at }: { at: Instant }) {
  const theme = useTheme();
  return <Text style={[styles.time, { color: theme.subtle }]}>{useTimeLabel(at, separatorLabel)}</Text>;
}

function UnreadMark() {
  const theme = useTheme();
  const t = useT(dmMessages);
  // One element drawn twice, on either side of the words; both take an equal share of the width
  // that is left.
  const line = <View style={[styles.line, { backgroundColor: theme.primary }]} />;
  return (
    <View style={styles.unread}>
      {line}
      <Text style={[styles.newMessages, { color: theme.primary }]}>{t.newMessages}</Text>
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  time: { marginTop: 16, marginBottom: 4, fontSize: 12, fontWeight: "500", textAlign: "center" },
  system: {
    marginVertical: 8,
    marginHorizontal: 32,
    fontSize: 13,
    lineHeight: 18,
    fontWeight: "400",
    textAlign: "center",
  },
  unread: { flexDirection: "row", alignItems: "center", gap: 10, marginTop: 12, paddingHorizontal: 16 },
  line: { flex: 1, height: StyleSheet.hairlineWidth, opacity: 0.4 },
  newMessages: { fontSize: 12, fontWeight: "600" },
});
