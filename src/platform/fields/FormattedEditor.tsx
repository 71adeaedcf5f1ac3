/*
 * Wraps the library's rich text view and translates between its names and events and the app's
 * own. The view holds the text itself: `html` is only its starting value, and later changes go in
 * through the handle that `fieldOf` builds. What the user does comes back through the callbacks.
 * For a mention, `onMention` gets an empty string at the start, then the text typed so far, and
 * null at the end.
 */
import { useImperativeHandle, useRef, type RefObject } from "react";
import type { EnrichedTextInputInstance, OnChangeStateEvent, TextShortcut } from "react-native-enriched-html";
import { EditorView } from "./editorView";
import type { Format, FormatState, FormattedEditorProps, FormattedField } from "./formattedField";

const MENTION = "@";
/**
 * Right behind a word the sign needs a space before it: "Hi" becomes "Hi @", not "Hi@".
 */
const NEW_WORD = ` ${MENTION}`;
/** All that the view may write at the start of a mention. */
const INDICATORS = [MENTION, NEW_WORD];

/** Formats that can be had by typing what stands for them in markdown. */
const SHORTCUTS: TextShortcut[] = [
  { trigger: "- ", style: "unordered_list" },
  { trigger: "1. ", style: "ordered_list" },
  { trigger: "# ", style: "h1" },
  { trigger: "## ", style: "h2" },
  { trigger: "### ", style: "h3" },
  { trigger: "**", style: "bold" },
];

/** Each format, and what the view calls it. */
const FORMATS = [
  ["h1", "h1"],
  ["h2", "h2"],
  ["h3", "h3"],
  ["h4", "h4"],
  ["h5", "h5"],
  ["h6", "h6"],
  ["bullet", "unorderedList"],
  ["numbered", "orderedList"],
  ["bold", "bold"],
  ["italic", "italic"],
  ["link", "link"],
] as const satisfies [Format, keyof OnChangeStateEvent][];

/**
 * A link can't be toggled, because it needs a range and an address; it has `setLink` and
 * `removeLink` instead. The type makes sure that no other format is forgotten.
 */
const TOGGLES = {
  h1: "toggleH1",
  h2: "toggleH2",
  h3: "toggleH3",
  h4: "toggleH4",
  h5: "toggleH5",
  h6: "toggleH6",
  bullet: "toggleUnorderedList",
  numbered: "toggleOrderedList",
  bold: "toggleBold",
  italic: "toggleItalic",
} as const satisfies Record<Exclude<Format, "link">, keyof EnrichedTextInputInstance>;

/** The field for formatted text. With it comes a library that is worth loading only when a field opens. */
export default function FormattedEditor({
  ref,
  html,
  label,
  placeholder,
  autoFocus,
  type,
  colours,
  onFocus,
  onHtml,
  onText,
  onFormats,
  onSelect,
  onLink,
  onMention,
}: FormattedEditorProps) {
  const view = useRef<EnrichedTextInputInstance>(null);
  // Made once and never renewed, which works because each of its methods looks up `view.current`
  // only when called.
  useImperativeHandle(ref, () => fieldOf(view), []);
  const size = type.fontSize;
  // Sizes follow the body text: at 16, h1 gets 22 (from 22.4), h2 19 and h3 18, while h4 to h6
  // stay at 16 and differ from the text only in being bold.
  const heading = (factor: number) => ({ fontSize: Math.round(size * factor), bold: true });
  return (
    <EditorView
      ref={view}
      defaultValue={html}
      accessibilityLabel={label}
      placeholder={placeholder}
      placeholderTextColor={colours.placeholder}
      autoFocus={autoFocus}
      scrollEnabled={false}
      mentionIndicators={INDICATORS}
      textShortcuts={SHORTCUTS}
      // A bare address needs no link, and could never be rid of one.
      linkRegex={null}
      cursorColor={colours.accent}
      selectionColor={colours.selection}
      style={{ ...type, color: colours.text, flexGrow: 1 }}
      htmlStyle={{
        h1: heading(1.4),
        h2: heading(1.2),
        h3: heading(1.1),
        h4: heading(1),
        h5: heading(1),
        h6: heading(1),
        a: { color: colours.accent, textDecorationLine: "underline" },
        mention: { color: colours.accent, backgroundColor: "transparent", textDecorationLine: "none" },
        ul: { bulletColor: colours.text, bulletSize: Math.round(size / 3), marginLeft: 4, gapWidth: 10 },
        ol: { markerColor: colours.text, marginLeft: 4, gapWidth: 8 },
      }}
      onFocus={() => onFocus()}
      onHtml={onHtml}
      onChangeText={({ nativeEvent }) => onText(nativeEvent.value)}
      onChangeState={({ nativeEvent }) => onFormats(formatsIn(nativeEvent))}
      onChangeSelection={({ nativeEvent }) => onSelect(nativeEvent)}
      onLinkDetected={(link) => onLink(link.url ? link : null)}
      onStartMention={() => onMention("")}
      onChangeMention={({ text }) => onMention(text)}
      onEndMention={() => onMention(null)}
    />
  );
}

/**
 * Turns the view's report, which has two flags for each format, into two sets under the app's
 * names: an `unorderedList` with `isActive` set puts "bullet" into `active`.
 */
function formatsIn(state: OnChangeStateEvent): FormatState {
  const those = (holds: "isActive" | "isBlocking") =>
    new Set<Format>(FORMATS.filter(([, name]) => state[name][holds]).map(([format]) => format));
  return { active: those("isActive"), blocked: those("isBlocking") };
}

/**
 * While the view isn't mounted, each of these calls does nothing and raises no error.
 */
function fieldOf(view: RefObject<EnrichedTextInputInstance | null>): FormattedField {
  return {
    focus: () => view.current?.focus(),
    blur: () => view.current?.blur(),
    setHtml: (html) => view.current?.setValue(html),
    select: (start, end) => view.current?.setSelection(start, end),
    // `TOGGLES` has no entry for a link, so the format given here must not be one.
    toggle: (format) => view.current?.[TOGGLES[format]](),
    setLink: (start, end, text, address) => view.current?.setLink(start, end, text, address),
    removeLink: (start, end) => view.current?.removeLink(start, end),
    startMention: (isBehindWord) => view.current?.startMention(isBehindWord ? NEW_WORD : MENTION),
    setMention: (name, id) => view.current?.setMention(MENTION, `${MENTION}${name}`, { id }),
  };
}
