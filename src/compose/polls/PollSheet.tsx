/*
 * Shows a sheet in which a poll's question, answers and settings are edited, and decides when it
 * may be added and how it may be closed. The draft lives with the parent: the inner editor merges
 * each change into it and sends the whole back. The editor's own state is a remembered instant,
 * against which the closing time is checked, and whether the advanced part was opened. The return
 * key leads from the question to the first answer through refs that the components share.
 */
import { useRef, useState, type RefObject } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { showAlert } from "@/platform/alert";
import { FormScroll } from "@/platform/fields/FormScroll";
import { Pressable } from "@/platform/Pressable";
import { TextField } from "@/ui/controls/TextField";
import { Ionicons } from "@/ui/icons/Ionicons";
import { EDGE } from "@/ui/layout";
import { Section } from "@/ui/rows/Section";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { Sheet } from "@/ui/sheets/Sheet";
import { ErrorLine } from "@/ui/ErrorLine";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { AdvancedPoll } from "./AdvancedPoll";
import { advancedIssue, canAdd, hasContent, type PollDraft } from "./pollDraft";
import { PollOptions } from "./PollOptions";

interface PollSheetProps {
  open: boolean;
  draft: PollDraft;
  /** The post has a poll already, and this changes it. */
  editing: boolean;
  /**
   * Gets the complete draft, not a patch.
   */
  onChange: (draft: PollDraft) => void;
  /** Puts the draft into the post. */
  onAdd: () => void;
  /** Closes the sheet and keeps the draft. */
  onClose: () => void;
  /** Closes the sheet and drops what was changed in it. */
  onDiscard: () => void;
}

/** A sheet in which a post's poll is written. */
export function PollSheet({ open, ...editor }: PollSheetProps) {
  // Made out here because the sheet reports that it has opened, while the field is drawn inside
  // the editor.
  const question = useRef<TextInput>(null);
  return (
    <Sheet
      open={open}
      // A sheet that was dragged away has closed already, so there is no asking: its draft stays.
      onClose={editor.onClose}
      // Android opens no keyboard for a field that takes the focus while its surface is still arriving.
      onOpened={() => question.current?.focus()}
      maxHeightRatio={0.92}
    >
      <PollEditor {...editor} question={question} />
    </Sheet>
  );
}

/**
 * The sheet alone needs `open`; the editor gets the rest, and the ref that it has to attach to the
 * question's field.
 */
type PollEditorProps = Omit<PollSheetProps, "open"> & { question: RefObject<TextInput | null> };

/** Lives as long as the sheet is open. */
function PollEditor({ draft, editing, question, onChange, onAdd, onClose, onDiscard }: PollEditorProps) {
  const t = useT(postComposerMessages);
  // Filled by `PollOptions`, a slot for each row; read here when the question is submitted.
  const answers = useRef<(TextInput | null)[]>([]);
  // One instant decides the issue, the add button and today's date, so they agree within a draw.
  // It doesn't tick: it moves on with each change of the draft and when an add is turned down.
  const [now, setNow] = useState(Date.now);
  const [opened, setOpened] = useState(false);
  const issue = advancedIssue(draft.results, draft.closeAt, now);
  // An issue forces the section open, since the settings that solve it are in there. A press on
  // the toggle meanwhile only sets `opened` to false, so the section folds once the issue is gone.
  const expanded = opened || issue !== null;

  // Starts from the draft as last drawn, so fields that change together belong in one call: a
  // second call before the next draw would undo the first.
  const change = (changes: Partial<PollDraft>) => {
    setNow(Date.now());
    onChange({ ...draft, ...changes });
  };
  // Checks again with the time of the press. If the poll closes at 12:00, was last drawn at 11:59
  // and is added at 12:01, `onAdd` isn't called; the new `now` brings up the "closeAtPast" issue,
  // opens the advanced part and disables the button.
  const add = () => {
    const pressedAt = Date.now();
    // The time to close may have passed while the sheet stood open.
    if (canAdd(draft, pressedAt)) onAdd();
    else setNow(pressedAt);
  };
  // Has three outcomes. Changes to an existing poll are dropped without asking. A new draft
  // without any text closes the sheet and is kept, so switches and times that were set survive, as
  // `hasContent` looks at the question and the answers alone. A new draft with text is dropped
  // only after the user confirms.
  const close = () => {
    if (editing) onDiscard();
    else if (!hasContent(draft)) onClose();
    else {
      // The cancel button has no handler: the alert goes away, and sheet and draft stay as they
      // are.
      showAlert(t.discardPollTitle, t.discardPollBody, [
        { text: t.keepEditing, style: "cancel" },
        { text: t.discardPoll, style: "destructive", onPress: onDiscard },
      ]);
    }
  };
  return (
    <>
      <EditorHeader addable={canAdd(draft, now)} onClose={close} onAdd={add} />
      <ErrorLine text={issue && t.issue(issue)} style={styles.issue} />
      <FormScroll
        keyboardShouldPersistTaps="handled"
        // Android lowers the keyboard at the first movement of the finger otherwise, and the sheet jumps.
        keyboardDismissMode="none"
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        <TextField
          ref={question}
          value={draft.question}
          onChangeText={(text) => change({ question: text })}
          placeholder={t.questionPlaceholder}
          aria-label={t.question}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => answers.current[0]?.focus()}
          style={styles.question}
        />
        <PollOptions draft={draft} fields={answers} onChange={(options) => change({ options })} />
        <Section>
          <SwitchRow
            label={t.multipleChoice}
            value={draft.multiple}
            onChange={(multiple) => change({ multiple })}
          />
          <SwitchRow
            label={t.anonymous}
            value={draft.anonymous}
            onChange={(anonymous) => change({ anonymous })}
          />
        </Section>
        <AdvancedPoll
          draft={draft}
          today={new Date(now)}
          expanded={expanded}
          onToggle={() => setOpened(!expanded)}
          onChange={change}
        />
      </FormScroll>
    </>
  );
}

interface EditorHeaderProps {
  addable: boolean;
  onClose: () => void;
  onAdd: () => void;
}

/**
 * Has no say in whether the poll is valid: `addable` comes from the editor and sets the button's
 * colour, its response to presses and its spoken state together.
 */
function EditorHeader({ addable, onClose, onAdd }: EditorHeaderProps) {
  const t = useT(postComposerMessages);
  const theme = useTheme();
  return (
    <View style={styles.header}>
      <Pressable
        onPress={onClose}
        hitSlop={8}
        accessibilityRole="button"
        aria-label={t.closePoll}
        style={styles.side}
      >
        <Ionicons name="close" size={24} color={theme.text} />
      </Pressable>
      <Text
        accessibilityRole="header"
        aria-level={2}
        maxFontSizeMultiplier={1.2}
        style={[styles.title, { color: theme.text }]}
      >
        {t.createPoll}
      </Text>
      <Pressable
        onPress={onAdd}
        disabled={!addable}
        hitSlop={8}
        accessibilityRole="button"
        aria-label={t.addPoll}
        aria-disabled={!addable}
        style={[styles.side, styles.end]}
      >
        <Text
          maxFontSizeMultiplier={1.2}
          style={[styles.add, { color: addable ? theme.primary : theme.subtle }]}
        >
          {t.add}
        </Text>
      </Pressable>
    </View>
  );
}

/**
 * `scroll` neither grows nor insists on its height: a short form keeps the sheet low, and a long
 * one shrinks to the room left under the header and scrolls.
 */
const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", gap: 8, paddingHorizontal: EDGE, paddingBottom: 8 },
  side: { minWidth: 44, minHeight: 44, justifyContent: "center" },
  end: { alignItems: "flex-end" },
  title: { flex: 1, fontSize: 17, fontWeight: "600", textAlign: "center" },
  add: { fontSize: 16, fontWeight: "600" },
  issue: { marginHorizontal: EDGE, marginBottom: 8, fontSize: 14, fontWeight: "400" },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { paddingTop: 4, paddingBottom: 12 },
  question: { marginHorizontal: EDGE, marginBottom: 16 },
});
