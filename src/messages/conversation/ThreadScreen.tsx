/*
 * Puts a conversation together from its record, its messages and the state that its parts share.
 * The record and the thread load separately, so the header, list and writing area each cope with
 * one being there before the other. The open layer, the hovered cell and the message being
 * answered or edited live here, because bubbles set them and other parts show them. Handlers go
 * down to the list, and what they set comes back through the layers and the writing area. In place
 * of the messages there may be a problem or a loading view.
 */
import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useIsFocused } from "expo-router";
import { useSharedValue } from "react-native-reanimated";
import type { BarFrame } from "@/emoji/reactions/barPlacement";
import { HEART } from "@/emoji/reactions/reactions";
import { queryClient } from "@/session/cache/queryClient";
import { useOffline } from "@/session/useAuth";
import { useOnScreen } from "@/session/useOnScreen";
import { useShell } from "@/shell/useShell";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { OfflineState } from "@/ui/panels/OfflineState";
import { useT } from "@/ui/text/localisation";
import { QUICK_REACTIONS, useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { dmMessages } from "../dmMessages";
import { conversationKey } from "../keys";
import { useConversation } from "../queries";
import { useThread, type ThreadState } from "../sync/useThread";
import type { BubbleHandlers } from "./bubble/MessageBubble";
import { ConversationHeader } from "./ConversationHeader";
import { MessageList, type MessageListHandle } from "./MessageList";
import { type Layer, ThreadLayers } from "./ThreadLayers";
import { ThreadLoading } from "./ThreadLoading";
import { useReadBefore, useReadMarks } from "./useReadMarks";
import { useMessageTarget } from "./useMessageTarget";
import { WritingArea } from "./WritingArea";

interface ThreadScreenProps {
  id: number;
  /** The user has come to write. */
  focusComposer?: boolean;
  /** Stands in a screen that keeps its own header. */
  embedded?: boolean;
}

/** One conversation. Its host gives it a key of the id, so that nothing passes from one to the next. */
export function ThreadScreen({ id, focusComposer = false, embedded = false }: ThreadScreenProps) {
  const theme = useTheme();
  const { openPath } = useShell();
  const focused = useIsFocused();
  // The error matters only while there is no record at all; with one in hand, a failed refresh
  // isn't shown below.
  const { data: conversation, error: recordError, refetch } = useConversation(id);
  const thread = useThread(id, focused);
  const readBefore = useReadBefore(conversation);
  // Loaded messages with an error may be behind the server, so both have to hold.
  const isUpToDate = thread.loaded && thread.error === null;
  // Left undefined until the messages are up to date, so that read marks never rest on an old
  // list. It is undefined for an empty conversation too.
  const newest = isUpToDate ? thread.messages.at(-1)?.id : undefined;
  useReadMarks(id, conversation, newest, useOnScreen(focused));
  useFreshRecord(id, thread);

  const { target, setTarget } = useMessageTarget(id, thread.messages);
  // One value for all layers, so opening one closes the one before.
  const [layer, setLayer] = useState<Layer | null>(null);
  const [hover, setHover] = useState<number | null>(null);
  // Handed to both the bubbles and the menu. As a shared value it can change during a gesture
  // without a render of the screen.
  const barFrame = useSharedValue<BarFrame | null>(null);
  const list = useRef<MessageListHandle>(null);

  /** The cell after the quick reactions leads to all the others. */
  const pick = (cell: number) => {
    // A cell means something only while the menu is open, as the message to react to is taken from
    // it.
    if (layer?.kind !== "menu") return;
    const { message } = layer;
    // Past the end of the quick reactions this is undefined. If there were six, cells 0 to 5 would
    // give an emoji and cell 6 would open the picker for the same message.
    const emoji = QUICK_REACTIONS[cell];
    setLayer(emoji === undefined ? { kind: "picker", message } : null);
    if (emoji !== undefined) void thread.toggleReaction(message, emoji);
  };
  const on = useBubbleHandlers({
    onReply: (message) => setTarget({ kind: "reply", message }),
    onToggleHeart: (message) => void thread.toggleReaction(message, HEART),
    onMenu: (message, rect) => setLayer({ kind: "menu", message, rect }),
    onBarHover: setHover,
    // The hover is cleared first in any case. Released outside the cells, the menu stays open; the
    // check is against null because cell 0 is a real choice.
    onBarRelease: (cell) => {
      setHover(null);
      if (cell !== null) pick(cell);
    },
    onReactions: (message) => setLayer({ kind: "reactions", message }),
    onOpenPath: openPath,
  });

  // Messages or pending ones already at hand are enough to show the list before the server has
  // answered.
  const { show, fade } = useLoadGate(thread.loaded || hasSomething(thread));
  // Trying again fetches both the record and the messages, since either may be what failed.
  const problem = useProblem(thread, conversation ? null : recordError, () =>
    Promise.all([refetch(), thread.reload()]),
  );
  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      {!embedded && (
        <ConversationHeader conversation={conversation} onPress={() => setLayer({ kind: "settings" })} />
      )}
      {problem ??
        (show ? (
          <Arrive fade={fade} style={styles.screen}>
            <MessageList
              ref={list}
              thread={thread}
              conversation={conversation}
              readBefore={readBefore}
              barFrame={barFrame}
              on={on}
            />
          </Arrive>
        ) : (
          <ThreadLoading withComposer={!conversation} />
        ))}
      {conversation && (
        <WritingArea
          conversation={conversation}
          thread={thread}
          target={target}
          onTargetDone={() => setTarget(null)}
          onSent={() => list.current?.showNewest()}
          autoFocus={focusComposer}
          onOpenPath={openPath}
        />
      )}
      <ThreadLayers
        layer={layer}
        onLayer={setLayer}
        conversation={conversation}
        thread={thread}
        hover={hover}
        barFrame={barFrame}
        onPick={pick}
        onWrite={setTarget}
        onOpenPath={openPath}
      />
    </View>
  );
}

/** Who takes part and what the conversation is called changes with a line in it that says so. */
function useFreshRecord(id: number, { messages, loaded }: ThreadState): void {
  // The id of the newest line that isn't an ordinary message, 0 when there is none, and null while
  // nothing is loaded. The null keeps "not known yet" apart from "no such line".
  const told = loaded ? (messages.filter(({ kind }) => kind !== "regular").at(-1)?.id ?? 0) : null;
  const known = useRef<number>(null);
  useEffect(() => {
    const before = known.current;
    known.current = told;
    // The first id found after loading is only remembered. Going from null to 12 does nothing,
    // while going from 12 to 15 marks the record as stale, so that the names and title are fetched
    // again.
    if (before !== null && before !== told) {
      void queryClient.invalidateQueries({ queryKey: conversationKey(id) });
    }
  }, [id, told]);
}

/**
 * Pending messages count, so something unsent stays visible even when the conversation can't be
 * loaded.
 */
function hasSomething({ messages, pending }: ThreadState): boolean {
  return messages.length > 0 || pending.length > 0;
}

/**
 * What stands in place of the messages when there are none to show and the server didn't answer. `recordError` says why
 * it isn't even known whose conversation it is.
 */
function useProblem(thread: ThreadState, recordError: Error | null, retry: () => unknown) {
  const t = useT(dmMessages);
  const offline = useOffline();
  const { loaded, error } = thread;
  const hasFailed = !loaded || error !== null;
  // Anything to show wins over any error. An empty conversation that loaded well, with its record
  // known, is no problem either.
  if (hasSomething(thread) || (!hasFailed && !recordError)) return null;
  // Comes before the check on loading, because without a connection the user would otherwise be
  // left looking at a loader.
  if (offline) return <OfflineState onRetry={retry} style={styles.problem} />;
  const failure = recordError ?? error;
  // With a connection but nothing loaded yet there is no verdict, and the screen goes on to its
  // loading view.
  if (!loaded || failure === null) return null;
  // The same words for a conversation that is forbidden, not found or gone: the user can't open it
  // in any of these cases.
  const gone = { title: t.conversationGone, text: t.conversationGoneHint };
  return (
    <LoadFailed
      error={failure}
      onRetry={retry}
      failed={{ title: t.loadFailed }}
      answers={{ 403: gone, 404: gone, 410: gone }}
      style={styles.problem}
    />
  );
}

/** The same functions for the screen's whole life, so that a change of the screen draws no bubble anew. */
function useBubbleHandlers(handlers: Omit<BubbleHandlers, "onQuote">): Omit<BubbleHandlers, "onQuote"> {
  // Each function is wrapped by itself, as every wrapper is a hook and needs a fixed place in the
  // order. The object returned is a new one each time; it is the functions in it that stay the
  // same. The list adds onQuote on its own, as only it can scroll to a message.
  const onReply = useLatest(handlers.onReply);
  const onToggleHeart = useLatest(handlers.onToggleHeart);
  const onMenu = useLatest(handlers.onMenu);
  const onBarHover = useLatest(handlers.onBarHover);
  const onBarRelease = useLatest(handlers.onBarRelease);
  const onReactions = useLatest(handlers.onReactions);
  const onOpenPath = useLatest(handlers.onOpenPath);
  return { onReply, onToggleHeart, onMenu, onBarHover, onBarRelease, onReactions, onOpenPath };
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  problem: { flex: 1, justifyContent: "center" },
});
