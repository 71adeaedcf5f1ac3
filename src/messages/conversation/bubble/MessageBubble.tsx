/*
 * Puts one message on screen and connects it to touch and to the screen reader. Two nested views
 * share the work: the outer one is measured to place the menu and carries the gestures, the inner
 * one moves with the finger and holds the contents, the reactions and the heart. Nearly all of it
 * follows from the props; only the time, shown or hidden by a tap on the text, is kept here.
 * Whatever else the user asks for leaves through the handlers in `on`.
 */
import { memo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { GestureDetector } from "react-native-gesture-handler";
import Animated, { type SharedValue } from "react-native-reanimated";
import type { BarFrame } from "@/emoji/reactions/barPlacement";
import { HEART, ownReactions } from "@/emoji/reactions/reactions";
import { useDoubleTapHeart } from "@/emoji/reactions/useDoubleTapHeart";
import { splitMedia } from "@/media/splitMedia";
import { dmMessages } from "@/messages/dmMessages";
import { messageText } from "@/messages/messageText";
import { authorLabel } from "@/messages/names";
import type { Message } from "@/messages/records";
import type { RunPosition } from "@/messages/viewRecords";
import { placeOnScreen } from "@/platform/placeOnScreen";
import { readAsOne } from "@/platform/spoken/readAsOne";
import { bodyLinks, previewLink } from "@/richText/bodyLinks";
import { domainOf } from "@/richText/linkTargets";
import { openLink } from "@/richText/openLink";
import { describe } from "@/richText/previews/describe";
import { useLinkPreview } from "@/richText/previews/queries";
import { Avatar } from "@/ui/Avatar";
import { Ionicons } from "@/ui/icons/Ionicons";
import { EDGE } from "@/ui/layout";
import type { Frame } from "@/ui/sheets/menuPlacement";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { shortTime } from "@/ui/text/timeLabels";
import { useTheme } from "@/ui/theme";
import { BubbleBody } from "./BubbleBody";
import { ReactionPill } from "./ReactionPill";
import { useBubbleGestures } from "./useBubbleGestures";

/** What a bubble tells its screen. The same functions for every bubble, for as long as the screen lives. */
export interface BubbleHandlers {
  onReply: (message: Message) => void;
  onToggleHeart: (message: Message) => void;
  /** The menu is wanted, for a bubble at this place on screen. */
  onMenu: (message: Message, rect: Frame) => void;
  /** A finger that opened the menu slides over a cell of its reaction bar, or beside it. */
  onBarHover: (cell: number | null) => void;
  onBarRelease: (cell: number | null) => void;
  onReactions: (message: Message) => void;
  onQuote: (messageId: number) => void;
  onOpenPath: (path: string) => void;
}

/**
 * The bubble is memoised, so props that keep their identity spare it a render. A new `on` object
 * would render it again even with the same functions inside.
 */
interface MessageBubbleProps {
  message: Message;
  pos: RunPosition;
  showName: boolean;
  /**
   * When false, the avatar's space stays empty instead of closing, so the bubbles of one sender
   * keep a common left edge. The viewer's own messages have no such space.
   */
  showAvatar: boolean;
  /** A tap on a quote has led here. */
  highlighted: boolean;
  /**
   * A shared value is passed on as it is: a change in it reaches the gestures without rendering
   * the bubble.
   */
  barFrame: SharedValue<BarFrame | null>;
  on: BubbleHandlers;
}

/**
 * The time below another's bubble is indented by 28 + 8 = 36. The name above it gets 12 more, 48
 * in all, which puts it level with the words inside the bubble's padding.
 */
const AVATAR = 28;
const AVATAR_GAP = 8;

/** One message of a conversation, with all that fingers can do to it. */
export const MessageBubble = memo(function MessageBubble(props: MessageBubbleProps) {
  const { message, pos, showName, showAvatar, highlighted, barFrame, on } = props;
  const theme = useTheme();
  const { isMine, reactions, can } = message;
  const [timeShown, setTimeShown] = useState(false);

  // Split once and handed down, because the width below depends on it too, and because BubbleBody
  // compares these objects with the message's attachments.
  const media = splitMedia(message.attachments);
  const cardLink = useCardLink(message);
  const own = ownReactions(reactions).map(({ emoji }) => emoji);
  // The heart comes before other reactions of the viewer's. With a thumb and a heart this is the
  // heart, with a thumb alone the thumb, and without any it is null.
  const current = own.includes(HEART) ? HEART : (own[0] ?? null);
  const heart = useDoubleTapHeart(can.react, current, () => on.onToggleHeart(message));
  const { box, gesture, moving, arrow } = useBubbleGestures({
    mine: isMine,
    mayReply: can.quote,
    barFrame,
    // The handlers are the same for all bubbles, so the message they are about is filled in here.
    onReply: () => on.onReply(message),
    onHold: (rect) => on.onMenu(message, rect),
    onHover: on.onBarHover,
    onRelease: on.onBarRelease,
  });
  // The way to the menu for those who can't hold a finger on the bubble. The place is measured
  // when the menu is asked for, since the list may have scrolled after the last render.
  const openMenu = () => placeOnScreen(box.current, (place) => on.onMenu(message, place));
  const spoken = useSpoken(message, openMenu, on.onOpenPath);

  // A card or several pictures take the full 78 % of the row, while other bubbles are only as wide
  // as their contents, up to that limit. A single picture doesn't count as wide.
  const isWide = cardLink !== null || media.grid.length > 1;
  // A message that continues a run moves up to the one before it, with 2 above it instead of 8.
  const isJoined = pos === "middle" || pos === "last";
  return (
    <View style={[styles.message, isJoined && styles.joined, reactions.length > 0 && styles.reacted]}>
      {showName && <AuthorName message={message} />}
      <View style={[styles.row, isMine && styles.mine]}>
        <Animated.View style={[styles.arrow, isMine ? styles.arrowRight : styles.arrowLeft, arrow]}>
          <Ionicons name="arrow-undo" size={18} color={theme.muted} />
        </Animated.View>
        {!isMine && (
          <View style={styles.avatar}>{showAvatar && <Avatar user={message.author} size={AVATAR} />}</View>
        )}
        <GestureDetector gesture={gesture} touchAction="pan-y">
          <View ref={box} collapsable={false} style={[styles.bubble, isWide && styles.wide]}>
            <Animated.View
              {...spoken.box}
              ref={heart.box}
              style={[moving, highlighted && styles.highlighted]}
            >
              <BubbleBody
                message={message}
                pos={pos}
                media={media}
                cardLink={cardLink}
                spoken={spoken.text}
                onTap={() => setTimeShown(!timeShown)}
                tap={heart.press}
                onQuote={on.onQuote}
                onOpenPath={on.onOpenPath}
              />
              {reactions.length > 0 && (
                <ReactionPill reactions={reactions} mine={isMine} onPress={() => on.onReactions(message)} />
              )}
              {heart.heart}
            </Animated.View>
          </View>
        </GestureDetector>
      </View>
      <Meta message={message} pos={pos} timeShown={timeShown} />
    </View>
  );
});

/** The link whose card stands in the bubble; none until there is something to show on it. */
function useCardLink(message: Message): string | null {
  const locale = useLocale();
  // May be null when there is no link to preview. The hook below is called all the same, since
  // hooks can't be skipped.
  const link = previewLink(bodyLinks(message));
  const { data: preview } = useLinkPreview(link);
  // Null also while the preview is loading, so the bubble begins at the width of its text and
  // widens when there is a card to draw.
  return preview && describe(preview, locale) ? link : null;
}

/** Sender, text and time in one go, and what can be done with the message. */
function useSpoken(message: Message, openMenu: () => void, onOpenPath: (path: string) => void) {
  const locale = useLocale();
  const t = useT(dmMessages);
  const { moreActions } = useT(commonMessages);
  const { isMine, replyTo, createdAt } = message;
  const sender = isMine ? t.you : authorLabel(message, locale);
  // A list of one or none, so that it can be spread into the label without a test there.
  const answered = replyTo ? [t.replyingTo(authorLabel(replyTo, locale))] : [];
  // Empty parts are filtered out, so a message without words leaves no stray comma. As the bubble
  // is read as one, its links can't be reached one by one; each becomes an action named after its
  // domain instead.
  return readAsOne({
    label: [sender, ...answered, messageText(message), shortTime(createdAt, locale)]
      .filter(Boolean)
      .join(", "),
    actions: [
      { label: moreActions, run: openMenu },
      ...bodyLinks(message).map((link) => ({
        label: `${t.open} ${domainOf(link)}`,
        run: () => openLink(link, onOpenPath),
      })),
    ],
  });
}

/**
 * Hidden from screen readers, because the label from useSpoken already begins with the sender.
 */
function AuthorName({ message }: { message: Message }) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(dmMessages);
  const { author, importedAuthorName } = message;
  // The imported name counts only where there is no author. With both present, the author is shown
  // and the note about the import is left out.
  const isImported = !author && !!importedAuthorName;
  return (
    <Text aria-hidden style={[styles.name, { color: theme.muted }]}>
      {isImported ? importedAuthorName : authorLabel(message, locale)}
      {isImported && <Text style={{ color: theme.subtle, fontWeight: "400" }}>{` · ${t.imported}`}</Text>}
    </Text>
  );
}

interface MetaProps {
  message: Message;
  pos: RunPosition;
  timeShown: boolean;
}

function Meta({ message: { isMine, editedAt, createdAt }, pos, timeShown }: MetaProps) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(dmMessages);
  // The mark for an edited message stands unasked only at the end of a run, where it doesn't part
  // two bubbles that belong together.
  const isLast = pos === "single" || pos === "last";
  // An edited message in the middle of a run shows nothing until it is tapped, then both the time
  // and the mark. At the end of a run it shows the mark at once, and a tap puts the time in front
  // of it.
  if (!timeShown && !(editedAt && isLast)) return null;
  return (
    <Text style={[styles.meta, isMine ? styles.metaMine : styles.metaTheirs, { color: theme.subtle }]}>
      {[timeShown && shortTime(createdAt, locale), editedAt && t.edited].filter(Boolean).join(" · ")}
    </Text>
  );
}

const styles = StyleSheet.create({
  message: { paddingTop: 8, paddingHorizontal: EDGE },
  joined: { paddingTop: 2 },
  // Room for the pill that hangs below the bubble.
  reacted: { paddingBottom: 19 },
  row: { flexDirection: "row", alignItems: "flex-end" },
  mine: { justifyContent: "flex-end" },
  avatar: { width: AVATAR, marginEnd: AVATAR_GAP },
  bubble: { maxWidth: "78%" },
  wide: { width: "78%" },
  highlighted: { opacity: 0.55 },
  arrow: { position: "absolute", top: 0, bottom: 0, justifyContent: "center" },
  arrowRight: { right: 18 },
  arrowLeft: { left: 54 },
  name: {
    marginStart: AVATAR + AVATAR_GAP + 12,
    marginBottom: 2,
    fontSize: 12,
    fontWeight: "400",
  },
  meta: { marginTop: 3, fontSize: 11, fontWeight: "400" },
  metaMine: { textAlign: "right", marginEnd: 4 },
  metaTheirs: { marginStart: AVATAR + AVATAR_GAP },
});
