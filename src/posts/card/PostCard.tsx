/*
 * Draws a post in a feed or at the head of its own screen. An event goes to its own card; any
 * other post goes to `WrittenPost`, which holds the state of the card: whether the text is
 * expanded, which sheet is open, and whether it was reported or removed. Reactions and the comment
 * preview come from hooks, and their results are shared between the visible parts and the spoken
 * actions. A post that isn't published shows a note in place of reactions, action bar and
 * comments. In a feed, the card is wrapped so that a screen reader can use it as one element.
 */
import { memo, useContext, useState } from "react";
import { StyleSheet, View } from "react-native";
import { ReactionChips } from "@/emoji/reactions/ReactionChips";
import { HEART, heartOf } from "@/emoji/reactions/reactions";
import { useDoubleTapHeart } from "@/emoji/reactions/useDoubleTapHeart";
import { EventFeedCard } from "@/events/card/EventFeedCard";
import { showAlert } from "@/platform/alert";
import { GroupTab } from "@/posts/author/GroupTab";
import { copyWithSign } from "@/posts/copyWithSign";
import { filableFiles } from "@/posts/menus/filableFiles";
import { menuItems } from "@/posts/menus/menuItems";
import { PostSheets } from "@/posts/menus/PostSheets";
import { postMessages } from "@/posts/postMessages";
import type { Post } from "@/posts/records";
import { useReaction } from "@/posts/useReaction";
import { WhoReacted } from "@/posts/WhoReacted";
import { useSelfId } from "@/session/useSelfId";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { KeptShown } from "@/ui/tabs/KeptPages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { useHasBeen } from "@/ui/useHasBeen";
import { ActionBar } from "./ActionBar";
import type { CardActions } from "./cardActions";
import { remember, type CardMemory } from "./cardMemory";
import { CommentPreview, CommentsLink } from "./CommentPreview";
import { PendingNote } from "./PendingNote";
import { postState, postText } from "./postFacts";
import { PostHead } from "./PostHead";
import { endsWithMedia, PostMedia } from "./PostMedia";
import { SpokenCard } from "./SpokenCard";
import { useCommentPreview } from "./useCommentPreview";

interface PostCardProps extends CardActions {
  post: Post;
  /** "detail" is the head of the post's own screen. */
  variant?: "feed" | "detail";
  /** Names the group, where posts of several stand together. */
  showGroup?: boolean;
  /** Marks new comments, and tells the server that the post has been seen. */
  highlightUnread?: boolean;
  /** The list shows pinned posts first. */
  showPinned?: boolean;
  /** The card is in sight. */
  active?: boolean;
  /** The record is fresh enough to tell what is new. */
  baselineReady?: boolean;
  /** Belongs to the list, and keeps what the user did to a card that it takes away and brings back. */
  memory?: CardMemory;
  /** The user has hidden or deleted the post. */
  onRemoved?: (post: Post) => void;
}

/** A post, wherever posts are listed. One that announces an event is shown as that. */
export const PostCard = memo(function PostCard(props: PostCardProps) {
  const { post, onOpenPath, onOpenProfile, onOpenGroup } = props;
  const { event, group } = post;
  // One that the server didn't name has no page to open.
  const showGroup = props.showGroup === true && group.slug !== "";
  // The key ties the state to the post. If a list hands this component another post, the card
  // starts afresh and doesn't inherit an open sheet or the `removed` flag. `showGroup` comes after
  // the spread so that the checked value wins.
  if (!event) return <WrittenPost key={post.id} {...props} showGroup={showGroup} />;
  return <EventFeedCard {...{ post, event, showGroup, onOpenPath, onOpenProfile, onOpenGroup }} />;
});

function WrittenPost({ post, variant = "feed", memory, onRemoved, ...props }: PostCardProps) {
  // The defaults describe a plain feed card: no group, no pinned order and no marks for new
  // comments, with a record taken to be fresh.
  const { showGroup = false, showPinned = false, highlightUnread = false, baselineReady = true } = props;
  const { onOpenPost, onOpenGroup, onOpenPath, onOpenProfile, onOpenWeb, onEdit } = props;
  // Collects just the callbacks, so that the head and the comments get them without the card's
  // other props.
  const open: CardActions = { onOpenPost, onOpenGroup, onOpenPath, onOpenProfile, onOpenWeb, onEdit };
  const theme = useTheme();
  const t = useT(postMessages);
  const toast = useToast();
  const selfId = useSelfId();
  // Both the surrounding page and the list must count the card as in sight. Where either says
  // nothing, it is taken as shown.
  const active = (useContext(KeptShown) ?? true) && (props.active ?? true);
  const detail = variant === "detail";
  // Only a list that puts pinned posts first shortens them. The same post elsewhere, or on its own
  // screen, is drawn in full.
  const isPinnedRow = showPinned && !detail && post.isPinned;

  // Read once, when the card mounts. That is enough, because a card brought back by the list is
  // mounted again and finds its earlier value in `memory`.
  const [expanded, setExpanded] = useState(() => memory?.get(post.id)?.expanded ?? false);
  const [sheet, setSheet] = useState<"actions" | "share" | null>(null);
  // Null means closed. An object means open, and its `emoji` may itself be null, which opens the
  // list without starting on a certain reaction.
  const [who, setWho] = useState<{ emoji: string | null } | null>(null);
  // Kept here because the record doesn't change after a report; `menuItems` needs it to offer the
  // right entries.
  const [reported, setReported] = useState(false);
  const [removed, setRemoved] = useState(false);

  const state = postState(post);
  const isPublished = state === "published";
  const { summary, toggle, like } = useReaction(post.id, post.reactions);
  // A double tap counts only on a published post that the viewer may react to. `hearts.press`
  // wraps the single tap too, so body and media must take their press handlers from it.
  const hearts = useDoubleTapHeart(isPublished && post.can.react, heartOf(summary), () => toggle(HEART));
  // The hook runs in every case, as hooks must, and `without` tells it when no comments are
  // wanted: on the post's own screen, which isn't a preview, and for a shortened pinned post.
  const preview = useCommentPreview(post, {
    active: active && !detail,
    highlightUnread,
    baselineReady,
    memory,
    without: detail || isPinnedRow,
  });
  // PostSheets is mounted by this flag and not by `sheet` itself, and learns through its `open`
  // prop that `sheet` has gone back to null.
  const hasOpened = useHasBeen(sheet !== null);
  // Comes after the last hook, since returning earlier would change the number of hooks between
  // renders.
  if (removed) return null;

  // An entry with a count of 0 doesn't make a row: counts of 0 and 0 show nothing, 0 and 2 do.
  const hasReactions = summary.counts.some(({ count }) => count > 0);
  // A reported post keeps its menu even if no entry is left by the rules of `menuItems`. Without a
  // menu, the head gets no handler and the spoken card is told so.
  const hasMenu =
    reported ||
    menuItems(post, { reported, selfId, hasFilableFiles: filableFiles(post).length > 0 }).length > 0;
  // Writes the same value to the state and to the list's memory, so that the text is still
  // expanded when the card returns.
  const toggleExpanded = () => {
    setExpanded(!expanded);
    remember(memory, post.id, { expanded: !expanded });
  };
  const copyBody = () => void copyWithSign(postText(post), () => toast(t.textCopied));
  const startComment = () => onOpenPost(post, { focusComposer: true });
  // Holds a style or false. A post waiting for its video is dimmed, but one whose video failed
  // isn't, unless it is hidden. The pending note lies outside the dimmed parts and stays easy to
  // read.
  const dimmed = (state === "waitsForVideo" || post.isHidden) && styles.dimmed;
  // On its own screen the post is the page, so it has only a background. In a feed it gets a
  // border, with another colour where the group's tab stands on top.
  const frame = detail
    ? { backgroundColor: theme.bg }
    : [
        styles.card,
        { backgroundColor: theme.card, borderColor: showGroup ? theme.feedEdge : theme.cardBorder },
      ];

  // The ref marks the area that the double-tap hook works with, and `hearts.heart` is drawn inside
  // the same view, after the content, so that it lies above it.
  const card = (
    <View ref={hearts.box} style={frame}>
      {showGroup && !detail && (
        <GroupTab group={post.group} onPress={() => onOpenGroup(post.group)} dimmed={!!dimmed} />
      )}
      <View style={dimmed}>
        <PostHead
          post={post}
          detail={detail}
          showPinned={showPinned}
          onMenu={hasMenu ? () => setSheet("actions") : undefined}
          expanded={expanded}
          onToggleExpanded={toggleExpanded}
          onPressBody={hearts.press(detail ? undefined : () => onOpenPost(post))}
          onHoldBody={detail ? undefined : copyBody}
          {...open}
        />
        <PostMedia post={post} active={active} tap={hearts.press} onOpenPath={onOpenPath} />
      </View>
      {!isPublished && <PendingNote post={post} failed={state === "videoFailed"} />}
      {isPublished && (
        <>
          {hasReactions && (
            <View style={[styles.reactions, endsWithMedia(post) && styles.underMedia, dimmed]}>
              <ReactionChips
                counts={summary.counts}
                onToggle={(emoji, url) => (post.can.react ? toggle(emoji, url) : showAlert(t.cannotReact))}
                onWho={(emoji) => setWho({ emoji })}
              />
            </View>
          )}
          <ActionBar
            post={post}
            reactions={summary}
            onReact={toggle}
            onComment={startComment}
            onShare={() => setSheet("share")}
            inset={!detail}
            ruled={hasReactions || !endsWithMedia(post)}
          />
          {isPinnedRow && post.replyCount > 0 && (
            <CommentsLink count={post.replyCount} onPress={() => onOpenPost(post)} />
          )}
          <CommentPreview post={post} preview={preview} active={active} {...open} />
        </>
      )}
      {hearts.heart}
      <WhoReacted
        id={post.id}
        open={who !== null}
        startOn={who?.emoji ?? null}
        summary={summary}
        onClose={() => setWho(null)}
        onRemoveMine={toggle}
        onOpenProfile={onOpenProfile}
      />
      {hasOpened && (
        <PostSheets
          post={post}
          open={sheet}
          onClose={() => setSheet(null)}
          reported={reported}
          onReported={() => setReported(true)}
          onRemoved={() => {
            // The card hides itself first, so it disappears even in a list that gave no
            // `onRemoved`.
            setRemoved(true);
            onRemoved?.(post);
          }}
          pinsElsewhere={!detail && !showPinned}
          onOpenGroup={onOpenGroup}
          onOpenPath={onOpenPath}
          onEdit={onEdit}
        />
      )}
    </View>
  );
  // On the post's own screen the parts are reached one by one, so nothing is wrapped around them.
  if (detail) return card;
  return (
    <SpokenCard
      post={post}
      reactions={summary}
      showGroup={showGroup}
      hasMenu={hasMenu}
      act={{
        // These are the same handlers that the visible buttons use, apart from `like`, so a spoken
        // action and a tap lead to the same place.
        activate: () => onOpenPost(post),
        like,
        comment: startComment,
        share: () => setSheet("share"),
        // No reaction was pressed here, so the list opens without one to start on, unlike a press
        // on a chip.
        who: () => setWho({ emoji: null }),
        group: () => onOpenGroup(post.group),
        more: () => setSheet("actions"),
      }}
    >
      {card}
    </SpokenCard>
  );
}

/**
 * The rounded corners need `overflow`, or pictures at the edge of the card would stick out.
 * `underMedia` adds space above the reactions only when media comes right before them.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: CARD_INSET,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
    overflow: "hidden",
  },
  dimmed: { opacity: 0.6 },
  underMedia: { paddingTop: 8 },
  reactions: { minHeight: 32, justifyContent: "center", paddingHorizontal: GUTTER, paddingBottom: 8 },
});
