/*
 * Holds the form of the composer together. One writing object, made on the first render, owns the
 * text, files and problem; the hooks for field, title, poll and sending are built around it,
 * changes go in through writing.change and come back through useWriting. Submitting first asks
 * about a link that wasn't inserted, then about a poll that wasn't added or needs changing, and
 * only then sends. Once the post has arrived, the content that was sent is kept on screen and the
 * form stays busy until it has been left.
 */
import { useState } from "react";
import { Keyboard, StyleSheet, View } from "react-native";
import { AttachmentGrid } from "@/compose/attachments/AttachmentGrid";
import { useUploadRules, useUploadsOf } from "@/compose/attachments/useUploads";
import { advancedIssue } from "@/compose/polls/pollDraft";
import { PollSheet } from "@/compose/polls/PollSheet";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { ComposerLinkPreview } from "@/compose/text/ComposerLinkPreview";
import { keptMentions } from "@/compose/text/mentions";
import { useRichField } from "@/compose/text/useRichField";
import { Edit } from "@/compose/writing/Edit";
import { useWriting } from "@/compose/writing/useWriting";
import { useEmojiSheet } from "@/emoji/picker/useEmojiSheet";
import { groupAddress } from "@/groups/groupAddress";
import type { GroupReference } from "@/groups/records";
import { showAlert } from "@/platform/alert";
import { RING_ROOM } from "@/platform/spoken/focusRing";
import { FormScroll } from "@/platform/fields/FormScroll";
import type { Post } from "@/posts/records";
import { useApi } from "@/session/api/ApiContext";
import { serverMessage } from "@/session/api/serverMessage";
import { hrefFor } from "@/shell/paths";
import { EDGE } from "@/ui/layout";
import { createStore, useStore } from "@/ui/store";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { AuthorRow } from "./AuthorRow";
import { ComposerFooter } from "./ComposerFooter";
import { ComposerTools } from "./ComposerTools";
import { editOf } from "./editOf";
import { postIn } from "./postIn";
import { PollCard } from "./PollCard";
import { useComposerTools } from "./useComposerTools";
import { useFirstLink } from "./useFirstLink";
import { useLeaveComposer } from "./useLeaveComposer";
import { usePostSending } from "./usePostSending";
import { usePostTitle } from "./usePostTitle";
import { usePostPoll } from "./usePostPoll";
import { useLeaveTo } from "@/shell/useLeaveTo";

interface ComposerFormProps {
  slug: string;
  group: Pick<GroupReference, "id" | "name">;
  /** The post being edited; a new one is written without it. */
  post?: Post;
  /**
   * Lets a new post be made anonymous. An edit shows no switch for it, whatever is passed.
   */
  mayBeAnonymous?: boolean;
  /**
   * Has no effect while the post is anonymous.
   */
  mayMentionAll?: boolean;
}

/** How much stays in sight below the line that is being written. */
const BELOW_LINE = 16;

/** Where a post is written, or one of the user's own changed. */
export function ComposerForm({
  slug,
  group,
  post,
  mayBeAnonymous = false,
  mayMentionAll = false,
}: ComposerFormProps) {
  const t = useT(postComposerMessages);
  const common = useT(commonMessages);
  const theme = useTheme();
  const api = useApi();

  // The initialiser runs once per mount, so a later change of post or slug isn't picked up here.
  // PostComposer sets keys that mount a new form instead.
  const [writing] = useState(() => (post ? editOf(post) : postIn(slug)));
  const rules = useUploadRules((draft, ...controls) => api.uploadToGroup(group.id, draft, ...controls));
  const written = useWriting(writing, rules);
  /** What was sent stands there until the screen has closed. */
  const [arrived] = useState(() => createStore<typeof written | null>(null));
  const sent = useStore(arrived);
  // What was sent wins over the live writing as soon as it is set, so whatever becomes of the
  // writing after that is no longer drawn.
  const { content, files, problem } = sent ?? written;
  // Covers the whole way out: isSending during the request, then sent until the screen is gone.
  // With isSending alone, the form could be used again in between.
  const busy = sent !== null || written.isSending;
  const anonymous = content.isAnonymous;
  // Read once, so clearing the title later doesn't change it. A draft that opens with a title
  // leaves the text field without autofocus.
  const [startsInTitle] = useState(content.title !== "");
  const uploads = useUploadsOf(files);
  const poll = usePostPoll(writing, content);
  const link = useFirstLink(post ? "" : content.text, content.dismissed);
  const [footerHeight, setFooterHeight] = useState(0);

  const hasText = content.text.trim() !== "";
  // Files that are still being chosen count as content, though canSubmit also waits for
  // uploads.complete.
  const hasFiles = uploads.drafts.length > 0 || uploads.choosing;

  const toGroup = useLeaveTo(hrefFor(groupAddress(slug)));
  const { close } = useLeaveComposer({
    dirty: written.isChanged,
    busy,
    isEdit: post !== undefined,
    // The two kinds of writing are given up differently: an edit is ended, a new post is dropped.
    onDiscard: () => (writing instanceof Edit ? writing.end() : writing.drop()),
  });
  const leave = () => close(toGroup);
  const sending = usePostSending(writing, slug, leave);

  // The mentions are copied, so the field gets an array of its own and not the one in the content.
  // Calling everyone is worked out on each render, so switching to anonymous withdraws it in the
  // middle of writing.
  const { input, suggestions, tools, holdsLink, insert, startMention, focus, blur } = useRichField({
    value: { ...content, mentions: [...content.mentions] },
    onChange: ({ text, mentions, labels }) => {
      // What the field still tells once the post has arrived would begin the next one, also before this is drawn anew.
      if (!arrived.get()) writing.change({ text, mentions: keptMentions(text, mentions), labels });
    },
    label: post ? t.editThePost : t.writePost,
    placeholder: post ? t.writeYourPost : t.whatToShare,
    groupId: group.id,
    allowAll: mayMentionAll && !anonymous,
    noAll: anonymous,
    size: 17,
    lineHeight: 24,
    minHeight: 120,
    autoFocus: !startsInTitle,
    toolHeight: 40,
    style: RING_ROOM,
  });
  // Goes first wherever something else takes over from the field: the poll sheet, the emoji picker
  // or a send.
  const lowerKeyboard = () => {
    Keyboard.dismiss();
    blur();
  };
  const editPoll = () => {
    lowerKeyboard();
    poll.edit();
  };
  const emojis = useEmojiSheet(group, insert, focus);
  const title = usePostTitle(writing, content.title, focus);
  // An edit gets neither the poll nor the title tool. For a new post, the poll tool is highlighted
  // while a poll is pending and disabled once one is added; from then on the card in the form
  // opens it.
  const additions = useComposerTools({
    uploads,
    poll: post ? undefined : { selected: poll.pending, disabled: poll.added !== null, onPress: editPoll },
    title: post ? undefined : { selected: title.shown, onPress: title.toggle },
    onEmoji: () => {
      lowerKeyboard();
      emojis.open();
    },
    onMention: startMention,
  });

  // A poll counts only once it is added: with no text and no files, one that was merely begun
  // leaves the button disabled. Text of blanks alone doesn't count either.
  const canSubmit = (hasText || poll.added !== null || hasFiles) && uploads.complete && !busy;
  // The old upload error is cleared first, because the footer would show it ahead of a failure to
  // send. In the callback, arrived has to be set before leaving, so that late changes from the
  // field are dropped. It stores the content of the render in which the send began.
  const send = async () => {
    lowerKeyboard();
    uploads.forgetError();
    await sending.send(() => {
      arrived.set(written);
      leave();
    });
  };
  const submitText = () => {
    // A poll begun but not added holds the submit back until the user has answered. Going on calls
    // send directly; cancelling leaves everything as it was.
    if (poll.pending) {
      showAlert(t.unsavedPollTitle, t.unsavedPollBody, [
        { text: t.keepEditing, style: "cancel" },
        { text: t.submitWithoutPoll, onPress: () => void send() },
      ]);
      return;
    }
    // The time at which the poll closes may have passed since it was added.
    const { added } = poll;
    // An issue opens the sheet in place of sending, so the user has to change the poll and submit
    // again.
    if (added && advancedIssue(added.results, added.closeAt, Date.now())) editPoll();
    else void send();
  };
  // The questions come one after the other: the answer to the one about the link leads into
  // submitText, which may then ask about the poll. Someone with both unfinished is asked twice,
  // and nothing is sent before the last answer.
  const submit = () => {
    if (!canSubmit) return;
    if (!holdsLink) return submitText();
    showAlert(t.unsavedLinkTitle, t.unsavedLinkBody, [
      { text: t.keepEditing, style: "cancel" },
      { text: t.submitWithoutLink, onPress: submitText },
    ]);
  };
  const failure = problem ? serverMessage(problem, sending.failed) : null;
  // The order matters: a busy form says that it is saving or creating, whatever the uploads
  // report.
  const submitLabel = () => {
    if (busy) return post ? t.saving : t.creating;
    if (uploads.uploading) return t.uploading;
    return post ? common.save : t.publish;
  };

  return (
    // What is typed while the post is on its way would be lost with the screen.
    <View style={[styles.screen, { backgroundColor: theme.bg }, busy && styles.busy]}>
      <FormScroll
        aboveKeyboard={footerHeight + BELOW_LINE}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="none"
        style={styles.screen}
        contentContainerStyle={styles.form}
      >
        <AuthorRow
          groupName={group.name}
          anonymous={anonymous}
          // Also where the group has forbidden it since: nobody could take it back otherwise.
          onToggle={
            !post && (mayBeAnonymous || anonymous)
              ? () => writing.change({ isAnonymous: !anonymous })
              : undefined
          }
        />
        {title.field}
        <View style={styles.text}>{input}</View>
        <AttachmentGrid uploads={uploads} />
        {link !== null && (
          <View style={styles.preview}>
            <ComposerLinkPreview url={link} onDismiss={() => writing.change({ dismissed: link })} />
          </View>
        )}
        {poll.added && <PollCard poll={poll.added} onOpen={editPoll} onRemove={poll.remove} />}
      </FormScroll>
      <ComposerFooter
        error={uploads.error ?? failure}
        submitLabel={submitLabel()}
        busy={busy}
        canSubmit={canSubmit}
        suggestions={suggestions}
        onHeight={setFooterHeight}
        onSubmit={submit}
      >
        <View style={styles.formatting}>{tools}</View>
        <ComposerTools tools={additions} />
      </ComposerFooter>
      <PollSheet {...poll.sheet} />
      {emojis.sheet}
    </View>
  );
}

/**
 * The busy style sits on the outermost view, so it turns off touches for the form and the footer
 * together.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  busy: { pointerEvents: "none" },
  form: { padding: 16, paddingBottom: 32 },
  text: { marginTop: 12 },
  preview: { marginTop: 12 },
  formatting: { marginHorizontal: EDGE },
});
