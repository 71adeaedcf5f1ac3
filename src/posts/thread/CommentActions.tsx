/*
 * Draws what stands under a comment: its age, a chip if it is hidden, the buttons to react, reply
 * and open the menu, and the chips that count the reactions. It keeps no state of its own:
 * `CommentRow` passes in the reaction summary and the callbacks, and a press goes straight back
 * through them. Which buttons appear follows from `mayReact`, from the comment's own rights and
 * from which optional callbacks are given.
 */
import { StyleSheet, View } from "react-native";
import { LikeButton } from "@/emoji/reactions/LikeButton";
import { ReactionChips } from "@/emoji/reactions/ReactionChips";
import type { ReactionSummary } from "@/emoji/records";
import type { GroupReference } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import { HiddenChip } from "@/posts/author/HiddenChip";
import { postMessages } from "@/posts/postMessages";
import type { Comment } from "@/posts/records";
import { Ionicons } from "@/ui/icons/Ionicons";
import { ReplyIcon } from "@/ui/icons/ReplyIcon";
import { SmilePlusIcon } from "@/ui/icons/SmilePlusIcon";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";

/** Of the line, unless it wraps. */
export const ACTIONS_HEIGHT = 32;
/**
 * Height of the buttons, and width of the one for the menu. The negative margins in the styles
 * take the surplus back: (32 - 44) / 2 = -6, so a button reaches 6 above and below the line, which
 * stays 32 high.
 */
const TARGET = 44;
/**
 * Also sets the side margins of the menu button: (15 - 44) / 2 = -14.5, so it takes up 15 in the
 * row although 44 can be pressed.
 */
const MORE_ICON = 15;

interface CommentActionsProps {
  comment: Comment;
  /** Of the post; its own emojis are offered. */
  group: GroupReference;
  /**
   * `CommentRow` takes it from `useReaction`, not from `comment.reactions`, so that the chips and
   * the double-tap heart go by the same summary.
   */
  reactions: ReactionSummary;
  /**
   * Without it the react button is missing, and a press on a chip shows who reacted instead of
   * toggling.
   */
  mayReact: boolean;
  onToggle: (emoji: string, url: string | null) => void;
  /** The user wants to see who reacted with this emoji. */
  onWho: (emoji: string) => void;
  /**
   * The reply button needs this as well as the right to reply.
   */
  onReply?: () => void;
  /**
   * `CommentRow` gives its long-press handler here; without one there is no menu button.
   */
  onMenu?: () => void;
}

/** The line under a comment: when it was written, what one can do with it, and how others have reacted. */
export function CommentActions({ comment, group, reactions, mayReact, ...on }: CommentActionsProps) {
  // A comment that isn't published yet takes no replies, whatever `can.reply` says.
  const mayReply = comment.publishedAt !== null && comment.can.reply;
  return (
    <View style={styles.actions}>
      <Time comment={comment} />
      {comment.isHidden && <HiddenChip />}
      {mayReact && (
        <LikeButton summary={reactions} group={group} onPick={on.onToggle} style={styles.action}>
          <React />
        </LikeButton>
      )}
      {mayReply && on.onReply && <Reply onPress={on.onReply} />}
      {on.onMenu && <More onPress={on.onMenu} />}
      <ReactionChips
        key={comment.id}
        counts={reactions.counts}
        inRow
        onToggle={(emoji, url) => (mayReact ? on.onToggle(emoji, url) : on.onWho(emoji))}
        onWho={on.onWho}
      />
    </View>
  );
}

/**
 * The suffix of an edited comment follows the age directly, so a space between them has to be part
 * of the message.
 */
function Time({ comment: { createdAt, editedAt } }: Pick<CommentActionsProps, "comment">) {
  const theme = useTheme();
  const t = useT(postMessages);
  const age = useTimeLabel(createdAt, timeAgo);
  return (
    <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.small, { color: theme.muted }]}>
      {age}
      {editedAt !== null && t.editedSuffix}
    </Text>
  );
}

/** What the button that reacts is made of. */
function React() {
  const theme = useTheme();
  const t = useT(postMessages);
  return (
    <>
      <SmilePlusIcon size={15} color={theme.muted} />
      <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.small, { color: theme.muted }]}>
        {t.react}
      </Text>
    </>
  );
}

function Reply({ onPress }: { onPress: () => void }) {
  const theme = useTheme();
  const t = useT(commonMessages);
  return (
    <Pressable onPress={onPress} accessibilityRole="button" style={styles.action}>
      <ReplyIcon size={15} color={theme.muted} />
      <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.small, { color: theme.muted }]}>
        {t.reply}
      </Text>
    </Pressable>
  );
}

/** Opens the menu that a long press opens, for those who can't hold or don't know. */
function More({ onPress }: { onPress: () => void }) {
  const theme = useTheme();
  const t = useT(commonMessages);
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="button"
      aria-label={t.moreActions}
      style={[styles.action, styles.more]}
    >
      <Ionicons name="ellipsis-horizontal" size={MORE_ICON} color={theme.muted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  actions: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 14,
    minHeight: ACTIONS_HEIGHT,
    paddingLeft: 12,
  },
  // The buttons are taller than the line, and reach out of it.
  action: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    minHeight: TARGET,
    marginVertical: (ACTIONS_HEIGHT - TARGET) / 2,
  },
  more: { justifyContent: "center", width: TARGET, marginHorizontal: (MORE_ICON - TARGET) / 2 },
  small: { fontSize: 12, fontWeight: "500" },
});
