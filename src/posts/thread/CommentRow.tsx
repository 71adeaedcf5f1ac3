import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { LikeButton } from "@/emoji/reactions/LikeButton";
import { ReactionChips } from "@/emoji/reactions/ReactionChips";
import { HEART, heartOf } from "@/emoji/reactions/reactions";
import { useDoubleTapHeart } from "@/emoji/reactions/useDoubleTapHeart";
import type { GroupReference } from "@/groups/records";
import { Attachments } from "@/media/attachments/Attachments";
import { YouTube } from "@/media/attachments/YouTube";
import { Pressable } from "@/platform/Pressable";
import { AuthorAvatar } from "@/posts/author/AuthorAvatar";
import { authorLabel, type ShownAuthor } from "@/posts/author/authorLabel";
import { AuthorLine } from "@/posts/author/AuthorLine";
import { HiddenChip } from "@/posts/author/HiddenChip";
import { filledComment } from "@/posts/filled";
import { postMessages } from "@/posts/postMessages";
import type { Comment } from "@/posts/records";
import { useReaction } from "@/posts/useReaction";
import { WhoReacted } from "@/posts/WhoReacted";
import { BlockBody } from "@/richText/body/BlockBody";
import { bodyLinks, previewLink, youtubeId } from "@/richText/bodyLinks";
import { LinkPreviewCard } from "@/richText/previews/LinkPreviewCard";
import { useSelfId } from "@/session/useSelfId";
import { Ionicons } from "@/ui/icons/Ionicons";
import { ReplyIcon } from "@/ui/icons/ReplyIcon";
import { SmilePlusIcon } from "@/ui/icons/SmilePlusIcon";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { separatorLabel, timeAgo } from "@/ui/text/timeLabels";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { useColourless } from "@/ui/useColourless";
import { commentText } from "./commentText";
import { Fold } from "./Fold";

export interface CommentRowProps {
  comment: Comment;
  /** Of the post; its own emojis are offered. */
  group: GroupReference;
  /** It stands under another comment. */
  reply?: boolean;
  /** Who wrote the comment that this one answers, where that isn't plain. */
  replyToName?: string | null;
  /** Marked, because it is new or because a link led to it. */
  unread?: boolean;
  /** Said to be new; as `unread` unless given. */
  isNew?: boolean;
  selectable?: boolean;
  /** Films may play. */
  active?: boolean;
  onPress?: () => void;
  onReply?: () => void;
  onLongPress?: () => void;
  onOpenGroup: (group: GroupReference) => void;
  onOpenPath: (path: string) => void;
  onOpenProfile: (userId: number) => void;
}

/** One comment of a thread. */
export function CommentRow({ comment: given, ...props }: CommentRowProps) {
  const comment = filledComment(given);
  const { reply = false, active = true, onOpenPath, onOpenProfile } = props;
  const locale = useLocale();
  const label = authorLabel(comment, useSelfId(), locale);
  const { summary, toggle } = useReaction(comment.id, comment.reactions);
  const [who, setWho] = useState<string | null>(null);
  const isRemoved = comment.state === "removed";
  const isPending = comment.publishedAt === null;
  const mayReact = !isPending && !isRemoved && comment.can.react;
  const hearts = useDoubleTapHeart(mayReact, heartOf(summary), () => toggle(HEART));

  const { author } = comment;
  const links = isRemoved ? [] : bodyLinks(comment);
  const preview = previewLink(links, comment.dismissedLinkPreviewUrl);
  const videos = new Set(links.map(youtubeId).filter((id) => id !== null));
  return (
    <View ref={hearts.box} style={[styles.row, (comment.isHidden || isPending) && styles.dimmed]}>
      {!isRemoved && (
        <AuthorAvatar
          label={label}
          user={author}
          size={reply ? REPLY_AVATAR : AVATAR}
          onPress={author && !label.anon ? () => onOpenProfile(author.id) : undefined}
        />
      )}
      <View style={styles.column}>
        <Bubble {...props} comment={comment} label={label} mayReact={mayReact} onTap={hearts.press} />
        {preview !== null && (
          <LinkPreviewCard url={preview} onOpenPath={onOpenPath} style={styles.attached} />
        )}
        {[...videos].map((id) => (
          <View key={id} style={styles.video}>
            <YouTube videoId={id} active={active} />
          </View>
        ))}
        {!isRemoved && comment.attachments.length > 0 && (
          <View style={styles.attached}>
            <Attachments attachments={comment.attachments} active={active} tap={hearts.press} />
          </View>
        )}
        {!isRemoved && (
          <View style={styles.actions}>
            <Time comment={comment} />
            {comment.isHidden && <HiddenChip />}
            {mayReact && (
              <LikeButton summary={summary} group={props.group} onPick={toggle} style={styles.action}>
                <React />
              </LikeButton>
            )}
            {!isPending && comment.can.reply && props.onReply && <Reply onPress={props.onReply} />}
            {props.onLongPress && <More onPress={props.onLongPress} />}
            <ReactionChips
              key={comment.id}
              counts={summary.counts}
              inRow
              onToggle={(emoji, url) => (mayReact ? toggle(emoji, url) : setWho(emoji))}
              onWho={setWho}
            />
          </View>
        )}
      </View>
      {hearts.heart}
      <WhoReacted
        id={comment.id}
        open={who !== null}
        startOn={who}
        summary={summary}
        onClose={() => setWho(null)}
        onRemoveMine={toggle}
        onOpenProfile={onOpenProfile}
      />
    </View>
  );
}

interface BubbleProps extends CommentRowProps {
  label: ShownAuthor;
  mayReact: boolean;
  onTap: ReturnType<typeof useDoubleTapHeart>["press"];
}

function Bubble({ comment, label, unread = false, isNew = unread, mayReact, onTap, ...props }: BubbleProps) {
  const { onPress, onLongPress } = props;
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(postMessages);
  const colourless = useColourless();
  const isRemoved = comment.state === "removed";
  const colour = unread ? theme.highlight : theme.fill;
  const spoken = `${label.name}, ${separatorLabel(comment.createdAt, locale)}. ${commentText(comment)}`;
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

type ContentProps = Omit<CommentRowProps, "unread" | "isNew"> & {
  label: ShownAuthor;
  marksNew: boolean;
  /** Of the bubble. */
  colour: string;
};

function Content({ comment, label, marksNew, colour, replyToName, selectable, ...open }: ContentProps) {
  const theme = useTheme();
  const t = useT(postMessages);
  const [expanded, setExpanded] = useState(false);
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
        long={commentText(comment).length > LONG_TEXT}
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
        />
      </Fold>
    </>
  );
}

function Time({ comment: { createdAt, editedAt } }: Pick<CommentRowProps, "comment">) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(postMessages);
  return (
    <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.small, { color: theme.muted }]}>
      {timeAgo(createdAt, locale)}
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
      hitSlop={6}
      accessibilityRole="button"
      aria-label={t.moreActions}
      style={styles.action}
    >
      <Ionicons name="ellipsis-horizontal" size={15} color={theme.muted} />
    </Pressable>
  );
}

const AVATAR = 32;
const REPLY_AVATAR = 24;
/** In UTF-16 units, of the plain text. */
const LONG_TEXT = 300;
const FOLDED_LINES = 7;

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 8 },
  dimmed: { opacity: 0.6 },
  column: { flex: 1, alignItems: "flex-start", gap: 4 },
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
  attached: { width: "100%", maxWidth: 400 },
  video: { width: "100%", maxWidth: 360 },
  actions: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 14,
    minHeight: 32,
    paddingLeft: 12,
  },
  action: { flexDirection: "row", alignItems: "center", gap: 4, minHeight: 32 },
  small: { fontSize: 12, fontWeight: "500" },
});
