/*
 * Edits formatted text in an editor that holds its own content, and tells the host of each change
 * as a new value. What the editor reports as html goes through one `FormattedText`, which works
 * out the value for `onChange` and any correction to write back. Tools, insertions and begun
 * mentions go the other way, as commands to the editor, and wait in a queue until it is there.
 * Caret, selection and the link at the caret are kept in refs, since nothing drawn depends on
 * them. A link is first written in a form of its own, and its place follows the text meanwhile.
 */
import { useEffect, useRef, useState } from "react";
import { View } from "react-native";
import type { Format, FormatState, FormattedField, TextStretch } from "@/platform/fields/formattedField";
import { FormattedInput } from "@/platform/fields/FormattedInput";
import { useLook } from "@/ui/look";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { interFamily } from "@/ui/typography";
import { useLatest } from "@/ui/useLatest";
import { FormatRow } from "./FormatRow";
import type { ToolId } from "./formatTools";
import { curlyQuotes, FormattedText } from "./formatted/FormattedText";
import { movedStretch, type StretchWithin } from "./formatted/movedStretch";
import { LinkForm } from "./LinkForm";
import { MentionList } from "./MentionList";
import type { RichField, RichFieldOptions } from "./richField";

const NO_FORMATS: FormatState = { active: new Set(), blocked: new Set() };
/** Which heading the tool takes away; where none of them is, it sets or takes away the second. */
const OTHER_HEADINGS = ["h1", "h3", "h4", "h5", "h6"] as const;

/** What stands in the form for a link, and the place in the text where the link goes. */
interface LinkDraft {
  place: StretchWithin;
  text: string;
  address: string;
}

/** A field in which one edits formatted text. */
export function useFormattedField({
  value,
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
  const theme = useTheme();
  const { scale, bold } = useLook();
  // Made once for the life of the field, since it follows the editor's text from one report to the
  // next. A later `value` from the host doesn't reach it.
  const [content] = useState(() => new FormattedText(value, noAll));
  const [field, setField] = useState<FormattedField | null>(null);
  const [formats, setFormats] = useState(NO_FORMATS);
  const [query, setQuery] = useState<string | null>(null);
  const [toLink, setToLink] = useState<LinkDraft | null>(null);
  // Until the editor reports a selection, the caret counts as standing behind the first text, so a
  // link begun by then goes to the end.
  const selection = useRef<TextStretch>({
    start: content.firstText.length,
    end: content.firstText.length,
    text: "",
  });
  const linkAtCaret = useRef<TextStretch>(null);
  const isTouched = useRef(false);
  /** What was pressed before the editor was there: a browser gets it over the network. */
  const early = useRef<((editor: FormattedField) => void)[]>([]);

  // Runs when the editor arrives and when `noAll` changes. Null means that the html can stay as it
  // is, and the editor isn't disturbed.
  useEffect(() => {
    if (!field) return;
    const html = content.allowEveryone(!noAll);
    if (html !== null) field.setHtml(html);
  }, [content, field, noAll]);
  useEffect(() => {
    if (!field) return;
    // In a browser, the editor takes its first text right after it has come, and whatever it has by then is gone.
    const timer = setTimeout(() => early.current.splice(0).forEach((press) => press(field)));
    // A timer that is stopped leaves the queue as it was, for the next editor. One that runs
    // empties it, so no press is carried out twice.
    return () => clearTimeout(timer);
  }, [field]);

  // The editor is handed to the press as an argument: the `field` that a queued press has closed
  // over is still null.
  const onceThere = (press: (editor: FormattedField) => void) => {
    if (field) press(field);
    else early.current.push(press);
  };
  // The html goes first, as the caret is a place in the new text.
  const show = (shown: { html: string; caret: number } | null, editor = field) => {
    if (!shown) return;
    editor?.setHtml(shown.html);
    editor?.select(shown.caret, shown.caret);
  };
  const takeHtml = useLatest((html: string) => {
    // Html that comes before anything was touched is the editor's own writing of the first text.
    // It becomes the starting point, so that opening a field doesn't tell the host of a change.
    // With `noAll` it is handled as a change all the same.
    if (!isTouched.current && !noAll) return content.beganWith(html);
    const changed = content.htmlChanged(html);
    if (changed) onChange(changed);
    // `dropUnsendable` is asked when `endList` has nothing to show, so one report leads to one
    // rewriting at most.
    show(content.endList() ?? content.dropUnsendable());
  });
  const insert = (piece: string) =>
    onceThere((editor) => {
      // The host can insert without the field ever having had focus. Unmarked, the html that
      // follows would be taken for the first text, and `onChange` wouldn't be called.
      isTouched.current = true;
      show(content.insert(piece), editor);
    });
  const startMention = () =>
    onceThere((editor) => {
      editor.focus();
      editor.startMention(content.isBehindWord());
    });
  const press = (tool: ToolId, editor: FormattedField) => {
    isTouched.current = true;
    if (tool === "heading") {
      // In an h3 this toggles h3, which takes it away. In an h2 or plain text none of the others
      // is found, and h2 is toggled.
      editor.toggle(OTHER_HEADINGS.find((level) => formats.active.has(level)) ?? "h2");
    } else if (tool !== "link") {
      editor.toggle(tool);
    } else if (toLink) {
      // The link tool does one of three things, in this order: it closes an open form, removes the
      // link at the caret, or opens a form for a new one.
      setToLink(null);
    } else if (formats.active.has("link") && linkAtCaret.current) {
      editor.removeLink(linkAtCaret.current.start, linkAtCaret.current.end);
    } else {
      // With "ab\ncd" selected from 3 to 8, the place becomes 8 to 8 with an empty text: the link
      // goes in behind the lines, and they stay.
      const { start, end, text } = selection.current;
      const within = content.text;
      // A link holds one line: over several, it would take their place.
      const place = text.includes("\n")
        ? { start: end, end, text: "", within }
        : { start, end, text, within };
      setToLink({ place, text: place.text, address: "" });
    }
  };

  // The editor gets sizes that are already multiplied: 16 at a scale of 1.5 becomes 24. The text
  // shown meanwhile is given the plain 16.
  const type = {
    fontFamily: interFamily(undefined, bold),
    fontSize: size * scale,
    lineHeight: lineHeight * scale,
  };
  const meanwhile = (
    <Text style={{ fontSize: size, lineHeight, color: content.firstText ? theme.text : theme.placeholder }}>
      {content.firstText || placeholder}
    </Text>
  );
  const input = (
    <View style={[{ minHeight }, style]}>
      <FormattedInput
        meanwhile={meanwhile}
        ref={setField}
        html={content.firstHtml}
        label={label}
        placeholder={placeholder}
        autoFocus={autoFocus}
        type={type}
        colours={{
          text: theme.text,
          accent: theme.primary,
          placeholder: theme.placeholder,
          // The phone draws it as it is, under the text.
          selection: `${theme.primary}4d`,
        }}
        onFocus={() => {
          isTouched.current = true;
        }}
        onHtml={takeHtml}
        onText={(text) => {
          content.textChanged(text);
          // The form can stay open while the text changes, so its place is moved along with each
          // new text. A closed form stays null.
          setToLink((link) => link && { ...link, place: movedStretch(link.place, text) });
        }}
        onFormats={setFormats}
        onSelect={(selected) => {
          selection.current = selected;
          content.caretMoved(selected.start);
        }}
        onLink={(link) => {
          linkAtCaret.current = link;
        }}
        onMention={setQuery}
      />
    </View>
  );
  return {
    input,
    suggestions:
      groupId === undefined ? null : (
        <MentionList
          groupId={groupId}
          query={query}
          allowAll={allowAll}
          onChoose={({ id, name }) => {
            field?.setMention(curlyQuotes(name), String(id));
            // Closes the list at once, without waiting for the editor to report that the mention
            // has ended.
            setQuery(null);
          }}
          onClose={() => setQuery(null)}
        />
      ),
    tools: (
      <View>
        {toLink && (
          <LinkForm
            text={toLink.text}
            address={toLink.address}
            onChange={(typed) => setToLink((link) => link && { ...link, ...typed })}
            onInsert={(text, address) => {
              const { start, end } = toLink.place;
              // A phone sets none while the caret stands in something else that can't be a link, such as a mention.
              field?.select(start, end);
              field?.setLink(start, end, text, address);
              setToLink(null);
              field?.focus();
              // Otherwise the link stays selected, and the next letter takes its place.
              const behind = start + text.length;
              // For a place from 10 to 16 and a link text of four letters, this is 14: the new
              // text counts, not the one it replaced.
              field?.select(behind, behind);
            }}
            onCancel={() => setToLink(null)}
          />
        )}
        <FormatRow
          active={toolsOf(toLink ? [...formats.active, "link"] : formats.active)}
          blocked={toolsOf([...formats.blocked].filter((format) => BLOCKABLE.has(format)))}
          onPress={(tool) => onceThere((editor) => press(tool, editor))}
          style={rowStyle}
          height={toolHeight}
        />
      </View>
    ),
    holdsLink: toLink !== null && (toLink.address.trim() !== "" || toLink.text !== toLink.place.text),
    insert: useLatest(insert),
    startMention: useLatest(startMention),
    // Unlike `insert` and `startMention`, this isn't queued: before the editor is there, it does
    // nothing.
    focus: () => field?.focus(),
    blur: () => field?.blur(),
  };
}

/** Other formats replace what stands in their way. */
const BLOCKABLE: ReadonlySet<Format> = new Set(["bold", "italic", "link"]);

/**
 * All heading levels share one tool, so h3 and bold give "heading" and "bold". The set also takes
 * up the second "link" when a form is open while the caret stands in a link.
 */
function toolsOf(formats: Iterable<Format>): ReadonlySet<ToolId> {
  return new Set(Array.from(formats, (format) => (isHeading(format) ? "heading" : format)));
}

type Heading = "h1" | "h2" | "h3" | "h4" | "h5" | "h6";
const isHeading = (format: Format): format is Heading => /^h\d$/.test(format);
