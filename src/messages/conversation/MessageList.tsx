import { useEffect, useImperativeHandle, useRef, useState, type Ref, type RefObject } from "react";
import { FlatList, StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from "react-native";
import type { SharedValue } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { BarFrame } from "@/emoji/reactions/barPlacement";
import { AboveKeyboard } from "@/platform/fields/AboveKeyboard";
import { DRAG_ENDS_TYPING } from "@/platform/fields/dragEndsTyping";
import { chatScroll } from "@/platform/chatScroll";
import { PageFooter } from "@/ui/lists/PageFooter";
import { useLocale } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import type { Conversation } from "../records";
import type { ThreadState } from "../sync/useThread";
import type { ChatRow } from "../viewRecords";
import type { BubbleHandlers } from "./bubble/MessageBubble";
import { buildRows } from "./chatRows";
import { ConversationStart } from "./ConversationStart";
import { ThreadRow } from "./ThreadRow";
import { ToNewest } from "./ToNewest";

/** Further from the newest messages than this, the user is reading older ones. */
const AWAY = 240;
const HIGHLIGHT_MS = 900;
const MOST_STEPS = 5;
const STEP_MS = 350;

export interface MessageListHandle {
  /** After something was sent, which the user wants to see. */
  showNewest: () => void;
}

interface MessageListProps {
  ref?: Ref<MessageListHandle>;
  thread: ThreadState;
  conversation: Conversation | undefined;
  /** The newest message that the user had read when the screen opened. */
  readBefore: number | null;
  barFrame: SharedValue<BarFrame | null>;
  on: Omit<BubbleHandlers, "onQuote">;
}

/** The messages of a conversation, the newest at the bottom. */
export function MessageList({ ref, thread, conversation, readBefore, barFrame, on }: MessageListProps) {
  const locale = useLocale();
  const { bottom } = useSafeAreaInsets();
  const list = useRef<FlatList<ChatRow>>(null);
  const { messages, pending, retry, discard } = thread;
  const rows = newestFirst(messages, pending, {
    isGroup: conversation?.isGroup ?? false,
    lastReadId: readBefore,
    locale,
  });

  const { away, unseen, onScroll, seen } = useAway(thread);
  const toNewest = () => {
    seen();
    list.current?.scrollToOffset({ offset: 0, animated: true });
  };
  useImperativeHandle(ref, () => ({ showNewest: toNewest }));

  const { highlighted, jump, near } = useJump(rows, list);
  const handlers: BubbleHandlers = { ...on, onQuote: jump };
  return (
    <View style={styles.fill}>
      <FlatList
        ref={list}
        inverted
        data={rows}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => (
          <ThreadRow
            row={item}
            highlighted={item.kind === "message" && item.message.id === highlighted}
            barFrame={barFrame}
            on={handlers}
            onRetry={retry}
            onDiscard={discard}
          />
        )}
        renderScrollComponent={chatScroll(bottom, true)}
        keyboardDismissMode={DRAG_ENDS_TYPING}
        keyboardShouldPersistTaps="handled"
        onScroll={onScroll}
        scrollEventThrottle={32}
        // What the user reads stays where it is when new messages come.
        maintainVisibleContentPosition={away ? { minIndexForVisible: 0 } : undefined}
        onEndReached={() => void thread.loadOlder()}
        onEndReachedThreshold={0.4}
        onScrollToIndexFailed={near}
        initialNumToRender={12}
        maxToRenderPerBatch={5}
        windowSize={9}
        contentContainerStyle={styles.content}
        ListFooterComponent={
          <PageFooter loading={thread.loadingOlder} failed={thread.olderFailed} onRetry={thread.loadOlder}>
            {thread.hasOlder === false && conversation && <ConversationStart conversation={conversation} />}
          </PageFooter>
        }
      />
      {away && (
        <View style={styles.toNewest}>
          <AboveKeyboard bottomInset={bottom}>
            <ToNewest unseen={unseen} onPress={toNewest} />
          </AboveKeyboard>
        </View>
      )}
    </View>
  );
}

function newestFirst(
  messages: ThreadState["messages"],
  pending: ThreadState["pending"],
  options: Parameters<typeof buildRows>[1],
): ChatRow[] {
  const waiting = pending.map((one): ChatRow => ({ kind: "pending", key: one.tempId, pending: one }));
  return [...buildRows(messages, options), ...waiting].reverse();
}

/** Whether the user has scrolled away from the newest messages, and how many have come from others since. */
function useAway({ messages }: Pick<ThreadState, "messages">) {
  /** The newest message when they left, or when they last asked to see it. */
  const [leftAt, setLeftAt] = useState<number | null>(null);
  const newest = messages.at(-1)?.id ?? 0;
  return {
    away: leftAt !== null,
    unseen: leftAt === null ? 0 : messages.filter(({ id, isMine }) => id > leftAt && !isMine).length,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const isAway = nativeEvent.contentOffset.y > AWAY;
      if (isAway !== (leftAt !== null)) setLeftAt(isAway ? newest : null);
    },
    seen: () => setLeftAt(leftAt === null ? null : newest),
  };
}

/** Leads to a message that another one quotes, and marks it for a moment. */
function useJump(rows: readonly ChatRow[], list: RefObject<FlatList<ChatRow> | null>) {
  /** A new one for every step, so that the mark is still there when the list has arrived. */
  const [target, setTarget] = useState<{ id: number } | null>(null);
  const steps = useRef(0);
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    if (!target) return;
    const timer = setTimeout(() => setTarget(null), HIGHLIGHT_MS);
    return () => clearTimeout(timer);
  }, [target]);
  useEffect(() => () => clearTimeout(waiting.current), []);

  const go = useLatest((id: number) => {
    const index = rows.findIndex((row) => row.kind === "message" && row.message.id === id);
    if (index === -1) return;
    setTarget({ id });
    list.current?.scrollToIndex({ index, viewPosition: 0.5, animated: true });
  });
  const jump = useLatest((id: number) => {
    steps.current = 0;
    go(id);
  });
  // A row that was never drawn has no place yet: the list goes near it, and looks again.
  const near = useLatest(({ index, averageItemLength }: { index: number; averageItemLength: number }) => {
    const row = rows[index];
    list.current?.scrollToOffset({ offset: index * averageItemLength, animated: true });
    steps.current += 1;
    if (row?.kind !== "message" || steps.current > MOST_STEPS) return;
    clearTimeout(waiting.current);
    waiting.current = setTimeout(() => go(row.message.id), STEP_MS);
  });
  return { highlighted: target?.id ?? null, jump, near };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingVertical: 8 },
  toNewest: { position: "absolute", right: 16, bottom: 16 },
});
