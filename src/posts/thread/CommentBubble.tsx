/*
 * Draws the bubble with a comment's author and text, and passes on the presses on it.
 * `CommentBubble` chooses the colour and the spoken label and shows a removed comment as a short
 * notice; otherwise `Content` draws the names, the new mark and the body, folded if long. The one
 * piece of state is whether the text is unfolded. `unread` colours the bubble while `isNew` has it
 * called new, so a comment that a link led to can be marked without being called new.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { useDoubleTapHeart } from "@/emoji/reactions/useDoubleTapHeart";
import type { GroupReference } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import type { ShownAuthor } from "@/posts/author/authorLabel";
import { AuthorLine } from "@/posts/author/AuthorLine";
import { postMessages } from "@/posts/postMessages";
import type { Comment } from "@/posts/records";
import { BlockBody } from "@/richText/body/BlockBody";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { separatorLabel } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { useColourless } from "@/ui/useColourless";
import { commentText } from "./commentText";
import { Fold } from "./Fold";

export interface CommentBubbleProps {
  comment: Comment;
  label: ShownAuthor;
  /** Who wrote the comment that this one answers, where that isn't plain. */
  replyToName?: string | null;
  /** Marked, because it is new or because a link led to it. */
  unread?: boolean;
  /** Said to be new; as `unread` unless given. */
  isNew?: boolean;
  selectable?: boolean;
  /**
   * Keeps the bubble pressable even without the two handlers below, since a double tap must still
   * arrive.
   */
  mayReact: boolean;
  /** Makes the press handler, which tells double taps from single ones. */
  onTap: ReturnType<typeof useDoubleTapHeart>["press"];
  onPress?: () => void;
  onLongPress?: () => void;
  onOpenGroup: (group: GroupReference) => void;
  onOpenPath: (path: string) => void;
  onOpenProfile: (userId: number) => void;
}

/** What a comment says, and who says it. */
export function CommentBubble({
  comment,
  label,
  unread = false,
  isNew = unread,
  mayReact,
  onTap,
  ...props
}: CommentBubbleProps) {
  // Read here but left in `props`, so that `Content` gets them too and hands them on with the link
  // handlers.
  const { onPress, onLongPress } = props;
  const theme = useTheme();
  const written = useTimeLabel(comment.createdAt, separatorLabel);
  const t = useT(postMessages);
  // Where this is true, an unread bubble gets a border and a new one a written badge, so the mark
  // doesn't hang on the background alone.
  const colourless = useColourless();
  const isRemoved = comment.state === "removed";
  // Goes to `Fold` as well, whose last line fades into it: with another colour there, the fade
  // would show as a band.
  const colour = unread ? theme.highlight : theme.fill;
  // Holds the whole text, even while the bubble shows just the beginning of it.
  const spoken = `${label.name}, ${written}. ${commentText(comment)}`;
  // Without `onPress` the bubble isn't one accessible element, so that a screen reader can reach
  // the names and links inside. With it, the label speaks for the whole content. A removed comment
  // is read as deleted, without name or time.
  return (
    <Pressable
      onPress={onTap(onPress)}
      onLongPress={onLongPress}
      disabled={!onPress && !onLongPress && !mayReact}
      accessible={onPress !== undefined}
      aria-label={isRemoved ? t.commentDeleted : isNew ? `${t.newComment}. ${spoken}` : spoken}
      style={[
        styles.bubble,
        { backgroundColor: colour },
        unread && colourless && { borderWidth: 1, borderColor: theme.text },
      ]}
    >
      {isRemoved ? (
        <Text style={[styles.removed, { color: theme.muted }]}>{t.commentDeleted}</Text>
      ) : (
        <Content comment={comment} label={label} marksNew={isNew && colourless} colour={colour} {...props} />
      )}
    </Pressable>
  );
}

/**
 * Leaves out what the bubble has used up itself: `unread` and `isNew` arrive here as `colour` and
 * `marksNew`.
 */
type ContentProps = Omit<CommentBubbleProps, "unread" | "isNew" | "mayReact" | "onTap"> & {
  marksNew: boolean;
  /** Of the bubble. */
  colour: string;
};

function Content({ comment, label, marksNew, colour, replyToName, selectable, ...open }: ContentProps) {
  const theme = useTheme();
  const t = useT(postMessages);
  // Lasts as long as `Content` is mounted: a comment that is drawn anew starts folded.
  const [expanded, setExpanded] = useState(false);
  // Goes by length, not by the lines drawn: 300 units stay whole and 301 are folded, but a short
  // text with many line breaks isn't.
  const isLong = commentText(comment).length > LONG_TEXT;
  return (
    <>
      <View style={styles.names}>
        <AuthorLine
          label={label}
          author={comment.author}
          affiliation={comment.authorAffiliation}
          viaApp={comment.viaApp}
          size={13}
          kind="comment"
          onOpenProfile={open.onOpenProfile}
          onOpenGroup={open.onOpenGroup}
        />
        {marksNew && (
          <Text
            maxFontSizeMultiplier={CHROME_SCALE}
            style={[styles.new, { color: theme.text, borderColor: theme.text }]}
          >
            {t.newComment}
          </Text>
        )}
      </View>
      {!!replyToName && (
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={CHROME_SCALE}
          style={[styles.replyTo, { color: theme.primary, backgroundColor: theme.primaryMuted }]}
        >
          {`@${replyToName}`}
        </Text>
      )}
      <Fold
        long={isLong}
        lines={FOLDED_LINES}
        expanded={expanded}
        onToggle={() => setExpanded(!expanded)}
        fadeTo={colour}
      >
        <BlockBody
          blocks={comment.bodyBlocks}
          fallback={Array.isArray(comment.bodyBlocks) ? "" : commentText(comment)}
          links={open}
          selectable={selectable}
          lines={isLong && !expanded ? FOLDED_LINES : undefined}
        />
      </Fold>
    </>
  );
}

/** In UTF-16 units, of the plain text. */
const LONG_TEXT = 300;
/**
 * Goes both to `Fold`, which cuts by height, and to `BlockBody`, which limits the text until it is
 * expanded. The two must agree for the fade to lie on the last line.
 */
const FOLDED_LINES = 7;

const styles = StyleSheet.create({
  bubble: { maxWidth: "100%", borderRadius: 18, paddingHorizontal: 12, paddingVertical: 8, gap: 2 },
  removed: { fontSize: 15, fontWeight: "400", fontStyle: "italic" },
  names: { flexDirection: "row", alignItems: "center", gap: 6 },
  new: {
    fontSize: 11,
    fontWeight: "600",
    paddingHorizontal: 5,
    borderRadius: 4,
    borderWidth: 1,
    overflow: "hidden",
  },
  replyTo: {
    alignSelf: "flex-start",
    maxWidth: "100%",
    fontSize: 13,
    fontWeight: "500",
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: 6,
    overflow: "hidden",
  },
});
