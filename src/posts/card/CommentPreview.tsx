/*
 * Lays out the comments shown under a post in a feed, and a plain link with their number for
 * pinned posts. The rows come ready from the preview hook: each is either a comment or a gap, and
 * both are wrapped in `Threaded`, which gets the line that ties a reply to its neighbours.
 * Pressing a comment, replying to it or choosing to edit it all go through `onOpenPost`, with
 * options that tell the post's screen which comment is meant and whether to focus the composer.
 */
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { authorLabel } from "@/posts/author/authorLabel";
import { postMessages } from "@/posts/postMessages";
import type { Comment, Post } from "@/posts/records";
import { CommentRow } from "@/posts/thread/CommentRow";
import { GapButton } from "@/posts/thread/GapButton";
import { GAP_MIDDLE, Threaded } from "@/posts/thread/Threaded";
import { threadLine } from "@/posts/thread/threadLine";
import { useCommentMenu } from "@/posts/thread/useCommentMenu";
import { useSelfId } from "@/session/useSelfId";
import { GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import type { CardActions } from "./cardActions";
import type { CommentPreview as Preview } from "./useCommentPreview";

/**
 * The callbacks of CardActions arrive alongside these and are gathered into `open` by the
 * component.
 */
interface CommentPreviewProps extends CardActions {
  post: Post;
  /**
   * Made by the parent, which calls the hook itself, so this component only draws the rows and
   * passes on `reveal`.
   */
  preview: Preview;
  active: boolean;
}

/** The comments that a card shows, each of which leads into the post. */
export function CommentPreview({ post, preview, active, ...open }: CommentPreviewProps) {
  const theme = useTheme();
  const locale = useLocale();
  const selfId = useSelfId();
  const { rows, isUnread, reveal, loading } = preview;
  // Editing isn't done in the card. The menu's callback opens the post with the composer in "edit"
  // mode on that comment.
  const menu = useCommentMenu(post.id, post.group, ({ id }) =>
    open.onOpenPost(post, { focusComposer: "edit", commentId: id }),
  );
  // This has to come after the hooks above, since React needs them called in the same order on
  // each render, with or without rows.
  if (rows.length === 0) return null;
  // Gives null when the row answers nobody or when the answered comment has been removed, so a
  // removed comment's author isn't named.
  const nameOf = (answered: Comment | null) =>
    answered && answered.state !== "removed" ? authorLabel(answered, selfId, locale).name : null;
  return (
    <View style={[styles.area, { borderColor: theme.border }]}>
      {rows.map((row, index) => {
        // Takes the whole list and the position, not just the row, because the line depends on
        // where the row stands among the others.
        const line = threadLine(rows, index);
        // A gap stands for comments left out at this place. Its button calls `reveal`, and its
        // line meets it at GAP_MIDDLE and not at the default height.
        if (row.kind === "gap") {
          return (
            <Threaded key={row.key} line={line} bridge={SPACING} at={GAP_MIDDLE}>
              <GapButton row={row} onReveal={reveal} loading={loading} />
            </Threaded>
          );
        }
        const { comment } = row;
        return (
          <Threaded key={row.key} line={line} bridge={SPACING}>
            <CommentRow
              comment={comment}
              group={post.group}
              reply={row.reply}
              replyToName={nameOf(row.replyTo)}
              unread={isUnread(comment)}
              active={active}
              onPress={() => open.onOpenPost(post, { commentId: comment.id })}
              onReply={() => open.onOpenPost(post, { focusComposer: true, commentId: comment.id })}
              onLongPress={menu.open(comment)}
              onOpenGroup={open.onOpenGroup}
              onOpenPath={open.onOpenPath}
              onOpenProfile={open.onOpenProfile}
            />
          </Threaded>
        );
      })}
      {menu.sheets}
    </View>
  );
}

/** Stands for the comments of a pinned post, which takes no more room than it needs. */
export function CommentsLink({ count, onPress }: { count: number; onPress: () => void }) {
  const theme = useTheme();
  const t = useT(postMessages);
  return (
    <Pressable
      onPress={onPress}
      accessibilityRole="link"
      style={({ pressed }) => [styles.link, { borderColor: theme.border }, pressed && styles.pressed]}
    >
      <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.linkText, { color: theme.muted }]}>
        {t.comments(count)}
      </Text>
    </Pressable>
  );
}

/**
 * Used both as the gap between rows and as the `bridge` of each `Threaded`. The two must stay
 * equal, or the thread lines would no longer match the space they cross.
 */
const SPACING = 10;

const styles = StyleSheet.create({
  area: {
    marginHorizontal: GUTTER,
    paddingVertical: 10,
    gap: SPACING,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  link: {
    minHeight: 44,
    justifyContent: "center",
    marginHorizontal: GUTTER,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  pressed: { opacity: 0.6 },
  linkText: { fontSize: 14, fontWeight: "500" },
});
