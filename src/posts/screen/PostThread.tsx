/*
 * Lays out a post's thread as one list, with the post as its header and the comment box or a
 * notice below it. `useShownThread` supplies the comments and rows, `useThreadScroll` moves the
 * list over these rows, and `useTarget` holds the comment that is being answered or edited. Links,
 * menus and reply buttons all go through `turnTo`, so the box has one target at a time. Scrolling
 * and focusing run through `later`, which drops them when the screen goes.
 */
import { useEffect, useRef, useState } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { groupAddress } from "@/groups/groupAddress";
import { SuspensionNotice } from "@/groups/members/SuspensionNotice";
import type { Group } from "@/groups/records";
import { AboveKeyboard } from "@/platform/fields/AboveKeyboard";
import { chatScroll } from "@/platform/chatScroll";
import { ListCell } from "@/platform/ListCell";
import { authorLabel } from "@/posts/author/authorLabel";
import type { CardActions } from "@/posts/card/cardActions";
import { CommentBox, type CommentBoxHandle, type CommentTarget } from "@/posts/commentBox/CommentBox";
import { aimAt, commentOn } from "@/posts/commentBox/commentOn";
import type { Comment, Post } from "@/posts/records";
import { GapButton } from "@/posts/thread/GapButton";
import { GAP_MIDDLE, Threaded } from "@/posts/thread/Threaded";
import { threadLine } from "@/posts/thread/threadLine";
import { useCommentMenu } from "@/posts/thread/useCommentMenu";
import { useSelfId } from "@/session/useSelfId";
import { hrefFor } from "@/shell/paths";
import { useLeaveTo } from "@/shell/useLeaveTo";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { useStorePart } from "@/ui/store";
import { useLocale } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { PostTop } from "./PostTop";
import type { PostLink } from "./postLink";
import { SPACING, ThreadComment } from "./ThreadComment";
import { useAuthor } from "./useAuthor";
import { useLater } from "./useLater";
import { useLinkedComment } from "./useLinkedComment";
import { useShownThread } from "./useShownThread";
import { useThreadScroll } from "./useThreadScroll";

/** The screen has come to rest, and the list knows its rows. */
const SHOW_LINKED_MS = 250;
/**
 * Longer than SHOW_LINKED_MS, so that a linked comment is scrolled to at 250 ms, before the
 * keyboard is called up at 450.
 */
const FOCUS_MS = 450;
/** The keyboard is up. */
const TO_END_MS = 300;
/**
 * If the sent comment isn't among the rows by then, `toComment` goes to the end of the list
 * instead.
 */
const TO_SENT_MS = 100;

interface PostThreadProps {
  post: Post;
  group: Group | undefined;
  /** What the route calls the group. */
  groupRef: string;
  link: PostLink;
  actions: CardActions;
  /** The post has been read since the screen opened. */
  isFresh: boolean;
  focused: boolean;
  fade: number;
}

/** The post, the comments on it, and the box for another one. */
export function PostThread({ post, group, groupRef, link, actions, focused, ...arrival }: PostThreadProps) {
  const theme = useTheme();
  const locale = useLocale();
  const { bottom } = useSafeAreaInsets();
  const leave = useLeaveTo(hrefFor(groupAddress(groupRef)));
  const selfId = useSelfId();
  const me = useAuthor();
  const later = useLater();
  const { commentIds } = link;
  const { isFresh, fade } = arrival;
  // While the thread is locked or hasn't come yet, `comments` is undefined. The link then waits,
  // and no answer is taken for gone.
  const thread = useShownThread({ post, group, commentIds, isFresh, focused });
  const { comments, rows, unread, targets } = thread;
  const scroll = useThreadScroll(rows, bottom);

  const box = useRef<CommentBoxHandle>(null);
  const { target, setTarget } = useTarget(post.id, comments, thread.hasBeenRead);
  /** The list shows a comment that is to stay in sight. */
  const stays = useRef(false);
  // A post that isn't published takes no comments, even where the user has the right to write
  // them.
  const canComment = post.can.comment && post.publishedAt !== null;
  // An own comment may still be changed when nobody can write new ones.
  const editing = target?.kind === "edit";
  // Decides between the box and the SuspensionNotice, of which exactly one is drawn. Starting to
  // edit an own comment brings the box back where `canComment` is false, and ending the edit takes
  // it away again.
  const writes = canComment || editing;
  // Nothing can be saved to it or answered any more. By then, the user may answer somebody else.
  const turnFrom = useLatest(({ id }: Comment) => target?.comment.id === id && setTarget(null));
  const turnTo = (next: CommentTarget) => {
    // Its keyboard may have gone down since: the box hears only of another target.
    if (target?.comment.id === next.comment.id) box.current?.focus();
    setTarget(next);
  };
  const edit = (comment: Comment) => turnTo({ kind: "edit", comment });
  const menu = useCommentMenu(post.id, post.group, edit, turnFrom);
  const answer = useLatest((comment: Comment) => turnTo({ kind: "reply", comment }));
  const focusBox = useLatest(() => box.current?.focus());
  useLinkedComment(link, comments, thread.hasBeenRead, {
    canComment,
    onShow: (id) => later(SHOW_LINKED_MS, () => scroll.toComment(id, "middle")),
    onWrite: turnTo,
    // `stay` has to outlast the 450 ms until the box gets its focus. The box's `onFocus` then
    // reads it and leaves the list at the linked comment instead of running to the end.
    onFocus: (stay) => {
      stays.current = stay;
      later(FOCUS_MS, focusBox);
    },
  });

  // Null for a row that answers nobody, and for an answered comment that has been removed, whose
  // author is not to be named.
  const nameOf = (answered: Comment | null) =>
    answered && answered.state !== "removed" ? authorLabel(answered, selfId, locale).name : null;
  // The post is open already, so `onOpenPost` moves to the comment box instead. Where no box is
  // drawn, the ref is null and nothing happens. `onRemoved` leaves for the group, as there is no
  // post left to show.
  const top = (
    <PostTop
      post={post}
      group={group}
      groupRef={groupRef}
      actions={{ ...actions, onOpenPost: focusBox }}
      focused={focused}
      fade={fade}
      onRemoved={leave}
      locked={thread.locked}
      loading={thread.loading}
      failed={thread.failed}
      invites={canComment && thread.empty}
      onRetry={thread.retry}
    />
  );
  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      <FlatList
        ref={scroll.list}
        CellRendererComponent={ListCell}
        data={rows}
        keyExtractor={({ key }) => key}
        renderItem={({ item, index }) => {
          const line = threadLine(rows, index);
          if (item.kind === "gap") {
            return (
              <View style={styles.row}>
                <Threaded line={line} bridge={SPACING} at={GAP_MIDDLE}>
                  <GapButton row={item} onReveal={thread.reveal} />
                </Threaded>
              </View>
            );
          }
          const { comment, reply, replyTo } = item;
          // A linked comment is marked without being new: with 7 in `unread` and 5 in `targets`,
          // both are marked, but only 7 gets `isNew`.
          const isNew = unread.has(comment.id);
          return (
            <View style={styles.row}>
              <ThreadComment
                comment={comment}
                group={post.group}
                line={line}
                reply={reply}
                replyToName={nameOf(replyTo)}
                unread={isNew || targets.has(comment.id)}
                isNew={isNew}
                active={focused}
                passing={scroll.hurries}
                onReply={canComment ? answer : undefined}
                menuOf={menu.open}
                onOpenGroup={actions.onOpenGroup}
                onOpenPath={actions.onOpenPath}
                onOpenProfile={actions.onOpenProfile}
              />
            </View>
          );
        }}
        ListHeaderComponent={top}
        // The box below takes more room with what is answered or edited.
        onLayout={() => target && scroll.keepInSight(target.comment.id)}
        renderScrollComponent={chatScroll(bottom, false)}
        keyboardDismissMode="interactive"
        keyboardShouldPersistTaps="handled"
        // What the user reads stays where it is when comments come above it.
        maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
        initialNumToRender={8}
        windowSize={7}
        contentContainerStyle={styles.content}
        {...scroll.listProps}
      />
      {!writes && (
        <View style={{ paddingHorizontal: CARD_INSET, paddingBottom: bottom + 8 }}>
          <SuspensionNotice group={group} inset={false} />
        </View>
      )}
      {writes && (
        <AboveKeyboard bottomInset={bottom}>
          <CommentBox
            ref={box}
            post={post}
            allowAnonymous={group?.allowAnonymousPosts ?? false}
            me={me}
            selfId={selfId}
            target={target}
            onTargetDone={() => setTarget(null)}
            thread={comments}
            onSent={(id) => later(TO_SENT_MS, () => scroll.toComment(id, "bottom"))}
            onFocus={() => {
              // Only a comment on the post itself belongs at the end of the thread. With a target,
              // the list has to stay near the comment that is answered or edited.
              if (!target && !stays.current) later(TO_END_MS, scroll.toEnd);
              // Holds for one focus only: the next time the user goes to the box, the list runs to
              // the end again.
              stays.current = false;
            }}
            bottomInset={bottom}
          />
        </AboveKeyboard>
      )}
      {menu.sheets}
    </View>
  );
}

/** What the box is turned to. An edit only interrupts an answer, which stands in what is written on the post. */
function useTarget(postId: number, comments: readonly Comment[] | undefined, hasBeenRead: boolean) {
  const selfId = useSelfId();
  // An edit lives in this component and ends with it. The answer lies in the store that
  // `commentOn` gives for the post, beside the text written there.
  const [edited, setEdited] = useState<Comment | null>(null);
  const answers = useStorePart(commentOn(postId).state, ({ field }) => field.content.answers);
  // The store keeps just an id, so the comment is looked up anew in each render, and one that no
  // longer allows replies counts as not found.
  const answered = comments?.find(({ id, can }) => id === answers && can.reply);
  // A missing comment proves nothing until the thread has been read: with `answers` 12 and only 10
  // and 11 loaded, the answer is kept while `hasBeenRead` is false and dropped once it is true.
  const isGone = answers !== null && hasBeenRead && !answered;
  // Writes to a store, which must not happen during rendering, hence the effect.
  useEffect(() => {
    if (isGone) aimAt(commentOn(postId), null, null);
  }, [isGone, postId]);

  const reply: CommentTarget | null = answered ? { kind: "reply", comment: answered } : null;
  return {
    target: edited ? ({ kind: "edit", comment: edited } as const) : reply,
    // An edit leaves the answer in the store alone, and null ends only the topmost of the two.
    // Answering 5 and then editing 8 gives target 8; the first null brings back 5, the second
    // clears it. A reply ends an edit and replaces the earlier answer.
    setTarget: (target: CommentTarget | null) => {
      setEdited(target?.kind === "edit" ? target.comment : null);
      if (target?.kind === "reply" || (!target && !edited)) {
        aimAt(commentOn(postId), target?.comment ?? null, selfId);
      }
    },
  };
}

/**
 * The space above a row is the same SPACING that goes to Threaded as `bridge`, so the two have to
 * change together.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { paddingBottom: 12 },
  row: { paddingTop: SPACING, paddingHorizontal: GUTTER },
});
