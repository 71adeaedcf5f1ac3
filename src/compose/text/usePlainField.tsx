/*
 * Edits markdown as plain text, with the host's `value` as the one place where text and mentions
 * are kept. Typing, tools, insertions and picked mentions each work out a whole new text, pass the
 * mentions through `keptMentions` and hand both to `onChange`; the result comes back as the next
 * `value`. The caret alone is held here, and is set again in the field when an edit has decided
 * where it goes.
 */
import { useRef, useState } from "react";
import type { TextInput } from "react-native";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { selectText } from "@/platform/fields/textSelection";
import { GrowingInput } from "@/ui/GrowingInput";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { FormatRow } from "./FormatRow";
import type { ToolId } from "./formatTools";
import { applyMarkdown, continueList, type Selection } from "./markdownEdits";
import { markdownSpans } from "./markdownSpans";
import { keptMentions, type Mention } from "./mentions";
import { MentionSuggestions } from "./MentionSuggestions";
import type { RichField, RichFieldOptions } from "./richField";
import { useMentionTyping } from "./useMentionTyping";

/** A field in which one edits the markdown itself, for phones without a view for formatted text. */
export function usePlainField({
  value: { text, mentions },
  onChange,
  label,
  placeholder,
  groupId,
  allowAll,
  noAll = false,
  size,
  lineHeight,
  minHeight,
  autoFocus,
  style,
  rowStyle,
  toolHeight,
}: RichFieldOptions): RichField {
  const t = useT(postComposerMessages);
  const theme = useTheme();
  const input = useRef<TextInput>(null);
  const [held, setHeld] = useState<Selection>({ start: text.length, end: text.length });
  const overMentions = useMentionTyping();
  // The text can have become shorter since.
  const selection = {
    start: Math.min(held.start, text.length),
    end: Math.min(held.end, text.length),
  };

  // The place is remembered at once, though the field's own caret moves a frame later. A second
  // insertion in between thus goes behind the first.
  const select = (next: Selection) => {
    setHeld(next);
    // The field takes the new text first, and then puts its caret somewhere of its own.
    requestAnimationFrame(() => {
      if (input.current) selectText(input.current, next.start, next.end);
    });
  };
  // `list` is given when a picked suggestion brings its own mentions; otherwise the present ones
  // are held against the new text.
  const write = (next: string, caret: number, list: Mention[] = mentions) => {
    onChange({ text: next, mentions: keptMentions(next, list) });
    select({ start: caret, end: caret });
  };

  // The field isn't drawn anew when only its caret has moved.
  const typed = useLatest((next: string) => {
    // A phone reports the text before the caret, so `held` is still the place before this change:
    // 3 when "- a" becomes "- a\n". A list goes on from a bare caret alone, not when a selection
    // was typed over.
    const continued = held.start === held.end ? continueList(text, next, held.end) : null;
    const result = overMentions(text, continued?.text ?? next, mentions);
    onChange({ text: result.text, mentions: keptMentions(result.text, result.mentions ?? mentions) });
    // A caret from a shortened mention goes before one from a continued list. Where neither has
    // one, the field keeps its own.
    const caret = result.caret ?? continued?.caret;
    if (caret !== undefined) select({ start: caret, end: caret });
  });
  const format = useLatest((tool: ToolId) => {
    const edit = applyMarkdown(text, selection, tool, t.linkText);
    onChange({ text: edit.text, mentions: keptMentions(edit.text, mentions) });
    input.current?.focus();
    select(edit.sel);
  });
  const insert = (piece: string) => {
    // Nothing selected is replaced: with 2 to 5 selected, the piece goes in at 5.
    const { end } = selection;
    write(text.slice(0, end) + piece + text.slice(end), end + piece.length);
  };
  const startMention = () => {
    // At the start, after white space or after "(" the sign can stand alone. Behind a word it gets
    // a space first, so "Hej" becomes "Hej @" and not "Hej@".
    insert(/(?:^|[\s(])$/.test(text.slice(0, selection.end)) ? "@" : " @");
    input.current?.focus();
  };

  // This concerns the colours alone: the mentions stay in the value, and so in what is stored.
  const coloured = noAll ? mentions.filter(({ id }) => id !== "alle") : mentions;
  return {
    input: (
      <GrowingInput
        ref={input}
        value={text}
        runs={markdownSpans(text, coloured, theme, size)}
        onChangeText={typed}
        onSelectionChange={({ nativeEvent }) => setHeld(nativeEvent.selection)}
        placeholder={placeholder}
        aria-label={label}
        autoFocus={autoFocus}
        scrollEnabled={false}
        style={[{ fontSize: size, lineHeight, minHeight, color: theme.text }, style]}
      />
    ),
    suggestions:
      groupId === undefined ? null : (
        <MentionSuggestions
          groupId={groupId}
          text={text}
          caret={selection.end}
          mentions={mentions}
          allowAll={allowAll}
          onPick={(picked) => {
            write(picked.text, picked.caret, picked.mentions);
            input.current?.focus();
          }}
        />
      ),
    tools: <FormatRow onPress={format} style={rowStyle} height={toolHeight} />,
    holdsLink: false,
    // A host may keep these longer than one drawing.
    insert: useLatest(insert),
    startMention: useLatest(startMention),
    focus: () => input.current?.focus(),
    blur: () => input.current?.blur(),
  };
}
