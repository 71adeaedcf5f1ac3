/*
 * Draws the box in which comments, answers and edits are written, and decides which text it works
 * on. What is typed lives in a `Writing` rather than in React state: the post's own for new
 * comments and answers, another one while a comment is edited. Typing goes through `type`, picked
 * emojis and mentions through `write`, and both end in `change`, which stores text and mentions
 * together. Sending calls `save` for an edit and `create` otherwise.
 */
import { useEffect, useImperativeHandle, useRef, useState, type Ref } from "react";
import { StyleSheet, View, type TextStyle } from "react-native";
import { NO_UPLOADS, UploadList } from "@/compose/attachments/UploadList";
import { commentComposerMessages } from "@/compose/commentComposerMessages";
import type { ComposerBarContent } from "@/compose/composer/ComposerBar";
import { Composer, type ComposerHandle } from "@/compose/composer/Composer";
import { UnsentTexts } from "@/compose/composer/UnsentTexts";
import { useFocusOnTarget } from "@/compose/composer/useFocusOnTarget";
import { ComposerLinkPreview } from "@/compose/text/ComposerLinkPreview";
import { keptMentions, mentionRuns, type Mention } from "@/compose/text/mentions";
import { MentionSuggestions } from "@/compose/text/MentionSuggestions";
import { useMentionTyping } from "@/compose/text/useMentionTyping";
import { useUploadTo } from "@/compose/attachments/useUploadTo";
import { useWriting } from "@/compose/writing/useWriting";
import { Writing } from "@/compose/writing/Writing";
import { emojiText, type EmojiPick } from "@/emoji/emojiPick";
import { EmojiPickerSheet } from "@/emoji/picker/EmojiPickerSheet";
import { authorLabel } from "@/posts/author/authorLabel";
import { postMessages } from "@/posts/postMessages";
import type { Comment, Post } from "@/posts/records";
import { commentText } from "@/posts/thread/commentText";
import { useThreadWrites } from "@/posts/thread/queries";
import { findFirstUrl } from "@/richText/findLinks";
import { sameLinkTarget } from "@/richText/linkTargets";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import type { Person } from "@/session/records";
import { useLeaveGuard } from "@/ui/headers/useLeaveGuard";
import { useDebounced } from "@/ui/lists/useDebounced";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { AnonymousSwitch } from "./AnonymousSwitch";
import { COMMENT, commentOn } from "./commentOn";
import { useCommentEdit } from "./useCommentEdit";
import { useSendComment } from "./useSendComment";

/**
 * Keeps a link that is still being typed from getting a preview at every letter.
 */
const PREVIEW_AFTER_MS = 600;
const ABOVE_GAP = 6;
/** By then the sheet of emojis has gone, which had the focus. */
const REFOCUS_MS = 400;

/** The comment that the user answers or edits. */
export interface CommentTarget {
  /**
   * An edit switches the box to another `Writing`; a reply stays with the post's own, and here
   * only changes the words and the bar.
   */
  kind: "reply" | "edit";
  comment: Comment;
}

export interface CommentBoxHandle {
  focus: () => void;
}

interface CommentBoxProps {
  ref?: Ref<CommentBoxHandle>;
  post: Post;
  /** The group allows anonymous comments. */
  allowAnonymous: boolean;
  /** Shown as the author until the server's own comment is there. */
  me: Person | null;
  selfId: number | null;
  /** The comment that is answered or edited; the screen forgets it when it is told to. */
  target: CommentTarget | null;
  /**
   * Called by the bar's close button, on discarding an edit, and when an edit is reported as over.
   * The target has to be cleared then, since the box stays in its mode as long as there is one.
   */
  onTargetDone: () => void;
  /** The comments as they were read last. */
  thread: readonly Comment[] | undefined;
  onSent: (commentId: number) => void;
  onFocus: () => void;
  bottomInset: number;
}

/** Stands in the box until the comment to edit has come: nothing may take the place of its text, or be attached. */
const NOTHING = new Writing(COMMENT, null);
const NO_ROOM = new UploadList({ ...NO_UPLOADS, most: () => 0 });

/** Where comments on a post, answers and edits are written. */
export function CommentBox({ ref, post, selfId, target, bottomInset, ...props }: CommentBoxProps) {
  const theme = useTheme();
  const t = useT(commentComposerMessages);
  const { youAnonymous } = useT(postMessages);
  const api = useApi();
  const composer = useRef<ComposerHandle>(null);
  const focus = () => composer.current?.focus();
  // `focus` looks the composer up when it is called, so the handle does nothing, rather than fail,
  // while there is none.
  useImperativeHandle(ref, () => ({ focus }));

  const writes = useThreadWrites(post.id, props.me);
  // Files go to the post's group, and only the id of the upload is handed on.
  const upload = useUploadTo(
    async (draft, ...controls) => (await api.uploadToGroup(post.group.id, draft, ...controls)).id,
  );
  const editing = target?.kind === "edit";
  // Hooks must run on every drawing, so null stands for "nothing to edit". `edit` can still be
  // missing while `editing` is true, and then the placeholder takes its place.
  const { edit, error, isLoading } = useCommentEdit(editing ? target.comment : null, writes.source);
  // Needed during an edit as well, because its unsent texts stay listed above the composer.
  const own = commentOn(post.id);
  const writing = editing ? (edit ?? NOTHING) : own;
  // An edit only interrupts it.
  useEffect(() => own.screens.enter(), [own]);
  const { content, files, isSending, isChanged, problem } = useWriting(writing, upload);
  const { text, mentions, dismissed, isAnonymous } = content;
  // Compared by identity, which works because NOTHING is made once for the module. While it stands
  // in, changes are dropped, files are refused and sending is held back.
  const isReady = writing !== NOTHING;
  // The text of a comment to edit may still be on its way, and so may the one that an unfinished answer is for.
  useFocusOnTarget(composer, edit ? `edit ${edit.id}` : content.answers);

  const turnAway = useLatest(props.onTargetDone);
  // What `onChange` returns becomes the effect's cleanup, so the box stops listening to one edit
  // before it follows the next.
  useEffect(
    // Perhaps by another screen.
    () => edit?.state.onChange(() => edit.state.get().isOver && turnAway()),
    [edit, turnAway],
  );
  // Closes answers too: `edit` is null for them, as it is for a comment still loading, and then
  // only the target is dropped.
  const endEditing = () => {
    edit?.close();
    turnAway();
  };
  // Only a changed edit holds the user back; new comments and answers have no `edit` and let them
  // go.
  useLeaveGuard({
    dirty: edit !== null && isChanged,
    saving: false,
    onDiscard: endEditing,
  });

  // The caret is stored with the text it belongs to, so that a place in one text isn't used in
  // another. It is also held within the text: a stored 12 in a text of 5 letters gives 5.
  const [selected, setSelected] = useState({ writing, end: text.length });
  // Another text is gone on with at its end.
  const caret = selected.writing === writing ? Math.min(selected.end, text.length) : text.length;
  const setCaret = (end: number) => setSelected({ writing, end });
  const [picksEmoji, setPicksEmoji] = useState(false);
  const typed = useMentionTyping();
  // Text and mentions are stored in one step, so that the mentions fit the text they are drawn
  // with. Without the check, typing would end up in the placeholder, which all comment boxes
  // share.
  const change = (next: string, list: readonly Mention[] = mentions) => {
    if (isReady) writing.change({ text: next, mentions: keptMentions(next, list) });
  };
  // For text that doesn't come from the keyboard. The caret must be set twice: in the state, from
  // which the suggestions and the next emoji take it, and in the field itself.
  const write = (next: string, at: number, list?: readonly Mention[]) => {
    change(next, list);
    setCaret(at);
    composer.current?.placeCaret(at);
  };
  // What `typed` answers is stored, not `next` itself. If it names no caret, the field's own is
  // left alone.
  const type = (next: string) => {
    const result = typed(text, next, mentions);
    change(result.text, result.mentions);
    if (result.caret !== undefined) composer.current?.placeCaret(result.caret);
  };
  // `length` counts in the same UTF-16 units as `slice`: with the caret at 3, a piece of two units
  // puts it at 5.
  const insert = (pick: EmojiPick) => {
    const piece = emojiText(pick);
    const end = caret + piece.length;
    setPicksEmoji(false);
    // The text goes in at once, but focus and caret have to wait for the sheet to go; `end` was
    // worked out beforehand and is still the right place.
    setTimeout(() => {
      focus();
      composer.current?.placeCaret(end);
    }, REFOCUS_MS);
    write(text.slice(0, caret) + piece + text.slice(caret), end);
  };

  const { create, save } = useSendComment({
    postId: post.id,
    writes,
    thread: props.thread,
    onSent: props.onSent,
  });

  // `editing` is asked first because an edit has a target too; any other target is an answer.
  const mode = editing ? "edit" : target ? "reply" : "new";
  const words = {
    edit: { placeholder: t.editComment, field: t.editComment, send: t.saveChanges },
    reply: { placeholder: t.writeReplyDots, field: t.writeReply, send: t.sendReply },
    new: { placeholder: t.writeCommentDots, field: t.writeComment, send: t.sendComment },
  }[mode];
  const bar = useBar(target, selfId, isLoading);
  // An anonymous answer keeps its own placeholder, and there only the switch shows that it is
  // anonymous.
  const anonymousHint = mode === "new" && isAnonymous ? t.commentAnonymouslyDots : null;
  const mentionStyle: TextStyle = { color: theme.primary, fontWeight: "500" };
  // Runs 600 ms behind the text. A dismissed link is remembered in the writing, so its preview
  // stays closed, while a different link gets one of its own.
  const preview = useDebounced(findFirstUrl(text), PREVIEW_AFTER_MS);
  const failed = editing ? t.saveFailed : t.sendFailed;
  // A comment that couldn't be loaded is reported before a failed save, as there is nothing to
  // save without it.
  const above = (
    <View style={styles.above}>
      <Status
        sending={isSending}
        problem={error ? serverMessage(error, t.loadFailed) : problem ? serverMessage(problem, failed) : null}
      />
      <MentionSuggestions
        groupId={post.group.id}
        text={text}
        caret={caret}
        mentions={mentions}
        onPick={(picked) => {
          // Pressing a suggestion can take the focus from the field, so it is given back after the
          // text is in.
          write(picked.text, picked.caret, picked.mentions);
          focus();
        }}
      />
      {preview !== null && !sameLinkTarget(preview, dismissed) && (
        <ComposerLinkPreview url={preview} onDismiss={() => writing.change({ dismissed: preview })} />
      )}
      {/* Keeps a distance from the field, but only when there is something above. */}
      <View />
    </View>
  );
  // A retry hands `create` the unsent piece, while the send button calls it without one.
  return (
    <View style={{ backgroundColor: theme.bg }}>
      <View style={styles.above}>
        <UnsentTexts
          writing={own}
          whom={({ content: unsent }) => (unsent.isAnonymous ? youAnonymous : null)}
          failed={t.sendFailed}
          onRetry={(piece) => void create(piece)}
          gap={ABOVE_GAP}
        />
      </View>
      <Composer
        ref={composer}
        bottomInset={bottomInset}
        bar={bar && { ...bar, onClose: endEditing }}
        words={{ ...words, placeholder: anonymousHint ?? words.placeholder }}
        text={text}
        onChangeText={type}
        onSelectionChange={setCaret}
        runs={mentionRuns(text, mentions).map((run) => ({
          text: run.text,
          style: run.mention && mentionStyle,
        }))}
        files={isReady ? files : NO_ROOM}
        // Whoever writes on while a change is being saved can save that as well.
        sending={(isSending && !(edit && isChanged)) || !isReady}
        onSend={() => void (edit ? save(edit) : create())}
        onFocus={props.onFocus}
        onEmoji={() => setPicksEmoji(true)}
        above={above}
        extra={
          // Also where the group has forbidden it since: nobody could take it back otherwise.
          (props.allowAnonymous || isAnonymous) &&
          !editing && (
            <AnonymousSwitch
              on={isAnonymous}
              onChange={() => writing.change({ isAnonymous: !isAnonymous })}
            />
          )
        }
      />
      <EmojiPickerSheet
        open={picksEmoji}
        groups={[post.group]}
        onPick={insert}
        onClose={() => setPicksEmoji(false)}
      />
    </View>
  );
}

/** What is answered or edited, as the bar above the field says it. */
function useBar(
  target: CommentTarget | null,
  selfId: number | null,
  loading: boolean,
): ComposerBarContent | null {
  const t = useT(commentComposerMessages);
  const locale = useLocale();
  // Stands after the hooks, which have to run in the same order whether there is a target or not.
  if (!target) return null;
  const { kind, comment } = target;
  const body = commentText(comment);
  // The body comes from the comment the screen already has, so the bar can show it while the text
  // to edit is loading.
  if (kind === "edit") return { icon: "pencil", title: loading ? t.loadingComment : t.editingComment, body };
  return { icon: "arrow-undo", title: t.replyingTo(authorLabel(comment, selfId, locale).name), body };
}

/**
 * The region is drawn even when it is empty, because screen readers announce changes inside a live
 * region that is already there.
 */
function Status({ sending, problem }: { sending: boolean; problem: string | null }) {
  const theme = useTheme();
  const common = useT(commonMessages);
  return (
    <LiveRegion gap={ABOVE_GAP}>
      {sending && <Text style={[styles.status, { color: theme.muted }]}>{common.sending}</Text>}
      {problem !== null && (
        <Text accessibilityRole="alert" style={[styles.status, { color: theme.danger }]}>
          {problem}
        </Text>
      )}
    </LiveRegion>
  );
}

const styles = StyleSheet.create({
  above: { gap: ABOVE_GAP, paddingHorizontal: 12 },
  status: { fontSize: 13, fontWeight: "400" },
});
