/*
 * Puts together one comment of a thread: avatar, bubble, link preview, videos, attachments,
 * actions and the view of who reacted. A single `useReaction` feeds the double-tap heart, the
 * chips and `WhoReacted`, so they share one summary and one `toggle`. Presses on the bubble and on
 * attachments go through `useDoubleTapHeart`. A removed comment keeps its bubble with the notice,
 * but loses avatar, media and actions.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { HEART, heartOf } from "@/emoji/reactions/reactions";
import { useDoubleTapHeart } from "@/emoji/reactions/useDoubleTapHeart";
import type { GroupReference } from "@/groups/records";
import { Attachments } from "@/media/attachments/Attachments";
import { YouTube } from "@/media/attachments/YouTube";
import { AuthorAvatar } from "@/posts/author/AuthorAvatar";
import { authorLabel } from "@/posts/author/authorLabel";
import { useReaction } from "@/posts/useReaction";
import { WhoReacted } from "@/posts/WhoReacted";
import { bodyLinks, previewLink, youtubeId } from "@/richText/bodyLinks";
import { LinkPreviewCard } from "@/richText/previews/LinkPreviewCard";
import { useSelfId } from "@/session/useSelfId";
import { useLocale } from "@/ui/text/localisation";
import { ACTIONS_HEIGHT, CommentActions } from "./CommentActions";
import { CommentBubble, type CommentBubbleProps } from "./CommentBubble";
import { useIsLeaving } from "@/posts/thread/leavingComments";

/**
 * The three left out are worked out in `CommentRow`, which passes them to the bubble itself.
 */
interface CommentRowProps extends Omit<CommentBubbleProps, "label" | "mayReact" | "onTap"> {
  /** Of the post; its own emojis are offered. */
  group: GroupReference;
  /** It stands under another comment. */
  reply?: boolean;
  /** Films may play. */
  active?: boolean;
  /** The list only runs past it, so that nothing can be done with it. */
  passing?: boolean;
  onReply?: () => void;
}

/** One comment of a thread. */
export function CommentRow({
  comment,
  group,
  reply = false,
  active = true,
  passing = false,
  ...props
}: CommentRowProps) {
  const { onOpenPath, onOpenProfile } = props;
  const locale = useLocale();
  const label = authorLabel(comment, useSelfId(), locale);
  const { summary, toggle } = useReaction(comment.id, comment.reactions);
  // The emoji whose reactions are being looked at; null keeps `WhoReacted` closed.
  const [who, setWho] = useState<string | null>(null);
  const isRemoved = comment.state === "removed";
  const isPending = comment.publishedAt === null;
  // True until the deletion settles. If it fails, the row is no longer dimmed and stays.
  const isLeaving = useIsLeaving(comment.id);
  // Even with the right to react, a comment that is pending or removed takes no reactions.
  const mayReact = !isPending && !isRemoved && comment.can.react;
  const hearts = useDoubleTapHeart(mayReact, heartOf(summary), () => toggle(HEART));

  // May be null; then, as for an anonymous label, the avatar can't be pressed.
  const { author } = comment;
  // With no links for a removed comment, the preview and the videos below fall away without checks
  // of their own.
  const links = isRemoved ? [] : bodyLinks(comment);
  const preview = previewLink(links, comment.dismissedLinkPreviewUrl);
  // A set, because a text may link the same video twice: links with the ids a, b and a give two
  // players, and each id can serve as a key.
  const videos = new Set(links.map(youtubeId).filter((id) => id !== null));
  // While the list runs past, an empty box of 32 stands in for the actions, so that the row keeps
  // its height when they appear, unless they wrap.
  return (
    <View
      ref={hearts.box}
      aria-busy={isLeaving}
      style={[styles.row, (comment.isHidden || isPending || isLeaving) && styles.dimmed]}
    >
      {!isRemoved && (
        <AuthorAvatar
          label={label}
          user={author}
          size={reply ? REPLY_AVATAR : AVATAR}
          onPress={author && !label.anon ? () => onOpenProfile(author.id) : undefined}
        />
      )}
      <View style={styles.column}>
        <CommentBubble {...props} comment={comment} label={label} mayReact={mayReact} onTap={hearts.press} />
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
        {!isRemoved && passing && <View style={styles.withoutActions} />}
        {!isRemoved && !passing && (
          <CommentActions
            comment={comment}
            group={group}
            reactions={summary}
            mayReact={mayReact}
            onToggle={toggle}
            onWho={setWho}
            onReply={props.onReply}
            onMenu={props.onLongPress}
          />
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

/**
 * The line in `Threaded` fits this size: 2 wide from 15, it has its middle at 16, half the avatar,
 * and under a parent it begins at 36, which is 4 below it.
 */
const AVATAR = 32;
/**
 * Half of it is 12, the height at which `Threaded` lets its line meet a row by default.
 */
const REPLY_AVATAR = 24;

/**
 * The column aligns its children to the start, so a bubble is as wide as its text; media need
 * their full width set for that reason.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 8 },
  dimmed: { opacity: 0.6 },
  column: { flex: 1, alignItems: "flex-start", gap: 4 },
  attached: { width: "100%", maxWidth: 400 },
  video: { width: "100%", maxWidth: 360 },
  withoutActions: { height: ACTIONS_HEIGHT },
});
