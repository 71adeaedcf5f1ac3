import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState, type Ref } from "react";
import { StyleSheet, View, type TextStyle } from "react-native";
import { commentComposerMessages } from "@/compose/commentComposerMessages";
import type { ComposerBarContent } from "@/compose/composer/ComposerBar";
import { Composer, type ComposerHandle } from "@/compose/composer/Composer";
import { ComposerLinkPreview } from "@/compose/text/ComposerLinkPreview";
import { mentionRuns, type Mention } from "@/compose/text/mentions";
import { MentionSuggestions } from "@/compose/text/MentionSuggestions";
import { useMentionTyping } from "@/compose/text/useMentionTyping";
import { emojiText, type EmojiPick } from "@/emoji/emojiPick";
import { EmojiPickerSheet } from "@/emoji/picker/EmojiPickerSheet";
import { authorLabel } from "@/posts/author/authorLabel";
import type { Post } from "@/posts/records";
import { commentText } from "@/posts/thread/commentText";
import { useThreadWrites } from "@/posts/thread/queries";
import { findFirstUrl } from "@/richText/findLinks";
import { sameLinkTarget } from "@/richText/linkTargets";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import type { Person } from "@/session/records";
import { useDebounced } from "@/ui/lists/useDebounced";
import { useConfirm } from "@/ui/sheets/useConfirm";
import { useStore } from "@/ui/store";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { useLatest } from "@/ui/useLatest";
import { AnonymousSwitch } from "./AnonymousSwitch";
import { writingOn, type CommentTarget, type WritingProblem, type Written } from "./CommentWriting";

const PREVIEW_AFTER_MS = 600;
const ABOVE_GAP = 6;
/** By then the sheet of emojis has gone, which had the focus. */
const REFOCUS_MS = 400;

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
  /**
   * The comment that is answered or edited; the screen forgets it when it is told to. Undefined until the thread is
   * there, when the draft may answer one.
   */
  target: CommentTarget | null | undefined;
  onTargetDone: () => void;
  onSent: (commentId: number) => void;
  onFocus: () => void;
  bottomInset: number;
}

/** Where comments on a post, answers and edits are written. */
export function CommentBox({ ref, post, selfId, target, bottomInset, ...props }: CommentBoxProps) {
  const theme = useTheme();
  const t = useT(commentComposerMessages);
  const api = useApi();
  const composer = useRef<ComposerHandle>(null);
  const focus = () => composer.current?.focus();
  useImperativeHandle(ref, () => ({ focus }));

  const writes = useThreadWrites(post.id, props.me);
  const [writing] = useState(() => writingOn(post.id));
  const { text, mentions, attachments, dismissed, source, sending, problem } = useStore(writing.state);
  const [caret, setCaret] = useState(text.length);
  const [isAnonymous, setAnonymous] = useState(false);
  const [picksEmoji, setPicksEmoji] = useState(false);
  const typed = useMentionTyping();
  const tellFailure = useTellFailure();

  const onTargetDone = useLatest(props.onTargetDone);
  const onSent = useLatest(props.onSent);
  useLayoutEffect(() => {
    return writing.show({
      attachments: () => composer.current?.drafts ?? [],
      focus: () => composer.current?.focus(),
      onTargetDone,
      onSent,
    });
  }, [writing, onTargetDone, onSent]);
  const aim = useLatest((next: CommentTarget | null) => writing.aim(next, selfId, writes));
  useEffect(() => {
    if (target !== undefined) aim(target);
  }, [aim, target]);

  const write = (next: string, at: number, list?: readonly Mention[]) => {
    writing.change(next, list);
    setCaret(at);
    composer.current?.placeCaret(at);
  };
  const type = (next: string) => {
    const result = typed(text, next, mentions);
    writing.change(result.text, result.mentions);
    if (result.caret !== undefined) composer.current?.placeCaret(result.caret);
  };
  const insert = (pick: EmojiPick) => {
    const piece = emojiText(pick);
    const at = Math.min(caret, text.length);
    setPicksEmoji(false);
    setTimeout(() => {
      focus();
      composer.current?.placeCaret(at + piece.length);
    }, REFOCUS_MS);
    write(text.slice(0, at) + piece + text.slice(at), at + piece.length);
  };
  const send = async (written: Written) => {
    const failure = await writing.send(written, writes);
    if (failure && !writing.isShown) tellFailure(failure, written.text, () => void send(written));
  };

  const editing = target?.kind === "edit";
  const mode = editing ? "edit" : target ? "reply" : "new";
  const words = {
    edit: { placeholder: t.editComment, field: t.editComment, send: t.saveChanges },
    reply: { placeholder: t.writeReplyDots, field: t.writeReply, send: t.sendReply },
    new: { placeholder: t.writeCommentDots, field: t.writeComment, send: t.sendComment },
  }[mode];
  const bar = useBar(target, selfId, source === "loading");
  const anonymousHint = mode === "new" && isAnonymous ? t.commentAnonymouslyDots : null;
  const mentionStyle: TextStyle = { color: theme.primary, fontWeight: "500" };
  const preview = useDebounced(findFirstUrl(text), PREVIEW_AFTER_MS);
  const above = (
    <View style={styles.above}>
      <Status sending={sending} problem={problem} />
      <MentionSuggestions
        groupId={post.group.id}
        text={text}
        caret={caret}
        mentions={mentions}
        onPick={(picked) => {
          write(picked.text, picked.caret, picked.mentions);
          focus();
        }}
      />
      {preview !== null && !sameLinkTarget(preview, dismissed) && (
        <ComposerLinkPreview url={preview} onDismiss={() => writing.dismissPreview(preview)} />
      )}
      {/* Keeps a distance from the field, but only when there is something above. */}
      <View />
    </View>
  );
  return (
    <View style={{ backgroundColor: theme.bg }}>
      <Composer
        ref={composer}
        bottomInset={bottomInset}
        bar={
          bar && {
            ...bar,
            onClose: () => {
              writing.forgetProblem();
              props.onTargetDone();
            },
          }
        }
        words={{ ...words, placeholder: anonymousHint ?? words.placeholder }}
        text={text}
        onChangeText={type}
        onSelectionChange={setCaret}
        runs={mentionRuns(text, mentions).map((run) => ({
          text: run.text,
          style: run.mention && mentionStyle,
        }))}
        onUpload={async (draft, ...controls) =>
          (await api.uploadToGroup(post.group.id, draft, ...controls)).id
        }
        seedDrafts={attachments}
        // Nothing may take the place of a comment whose text hasn't come.
        sending={sending || source !== "here"}
        onSend={(sent, uploadIds, files) =>
          void send({ text: sent, uploadIds, attachments: files, isAnonymous })
        }
        onFocus={props.onFocus}
        onEmoji={() => setPicksEmoji(true)}
        above={above}
        extra={
          props.allowAnonymous &&
          !editing && <AnonymousSwitch on={isAnonymous} onChange={() => setAnonymous(!isAnonymous)} />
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
  target: CommentTarget | null | undefined,
  selfId: number | null,
  loading: boolean,
): ComposerBarContent | null {
  const t = useT(commentComposerMessages);
  const locale = useLocale();
  if (!target) return null;
  const { kind, comment } = target;
  const body = commentText(comment);
  if (kind === "edit") return { icon: "pencil", title: loading ? t.loadingComment : t.editingComment, body };
  return { icon: "arrow-undo", title: t.replyingTo(authorLabel(comment, selfId, locale).name), body };
}

function Status({ sending, problem }: { sending: boolean; problem: WritingProblem | null }) {
  const theme = useTheme();
  const t = useT(commentComposerMessages);
  const common = useT(commonMessages);
  return (
    <LiveRegion gap={ABOVE_GAP}>
      {sending && <Text style={[styles.status, { color: theme.muted }]}>{common.sending}</Text>}
      {problem && (
        <Text accessibilityRole="alert" style={[styles.status, { color: theme.danger }]}>
          {serverMessage(problem.error, t[problem.what])}
        </Text>
      )}
    </LiveRegion>
  );
}

/** Tells of a send that failed after its writer had left. */
function useTellFailure() {
  const t = useT(commentComposerMessages);
  const { tryAgain } = useT(commonMessages);
  const toast = useToast();
  const { confirm } = useConfirm();
  return ({ what, error }: WritingProblem, text: string, onRetry: () => void) => {
    const told = serverMessage(error, t[what]);
    // A new comment is still the post's draft. An edit stands nowhere else.
    if (what === "saveFailed") confirm(told, text, tryAgain, onRetry, false);
    else toast(told);
  };
}

const styles = StyleSheet.create({
  above: { gap: ABOVE_GAP, paddingHorizontal: 12 },
  status: { fontSize: 13, fontWeight: "400" },
});
