/*
 * Shows the address field with a running count and, below it, the lines that hold faults or
 * repeated addresses. The text and its parsed form both come from the parent; nothing is parsed
 * here. Pressing a line number goes through goToLine, which selects that line in the field.
 */
import { useRef } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import { selectText } from "@/platform/fields/textSelection";
import { Pressable } from "@/platform/Pressable";
import { fieldStyle } from "@/ui/controls/fieldStyle";
import { ErrorLine } from "@/ui/ErrorLine";
import { GrowingInput } from "@/ui/GrowingInput";
import { Text } from "@/ui/Text";
import { formatCount } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { MONO } from "@/ui/typography";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import { inviteListProblem, MAX_INVITEES, type ParsedInviteList } from "./inviteEmails";
import { lineSpan } from "./lineSpan";

interface Props {
  value: string;
  onChange: (text: string) => void;
  /** What the text says; it may come a little later than the text. */
  parsed: ParsedInviteList;
}

/** The box into which the addresses of those invited are typed or pasted, with each fault where it stands. */
export function InviteListInput({ value, onChange, parsed }: Props) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  const locale = useLocale();
  const input = useRef<TextInput>(null);
  // Line numbers come from parsed, while the span is worked out in the present text, which may be
  // a little newer.
  const goToLine = (line: number) => {
    if (!input.current) return;
    const { start, end } = lineSpan(value, line);
    // A browser scrolls to what is selected when the field gets the focus.
    input.current.blur();
    selectText(input.current, start, end);
    input.current.focus();
  };

  const { valid, invalid, duplicates } = parsed;
  const invalidCount = invalid.reduce((count, { entries }) => count + entries.length, 0);
  // The visible label and help are hidden from screen readers, because the field carries the same
  // texts and they would be read twice.
  return (
    <View style={styles.box}>
      <View aria-hidden>
        <Text style={[styles.label, { color: theme.text }]}>{t.inviteListLabel}</Text>
        <Text style={[styles.small, { color: theme.muted }]}>{t.inviteListHelp}</Text>
      </View>
      <GrowingInput
        ref={input}
        value={value}
        onChangeText={onChange}
        accessibilityLabel={t.inviteListLabel}
        accessibilityHint={t.inviteListHelp}
        autoCapitalize="none"
        autoCorrect={false}
        spellCheck={false}
        keyboardType="email-address"
        style={[fieldStyle(theme), styles.input, { color: theme.text }]}
      />
      <Text aria-live="polite" style={[styles.small, { color: theme.muted }]}>
        {t.preview(valid.length, invalidCount, duplicates.length)}
      </Text>
      <Problems
        heading={t.invalidEntries}
        colour={theme.danger}
        rows={invalid.map(({ line, entries }) => ({ line, text: entries.join(" ") }))}
        onGoToLine={goToLine}
      />
      <Problems
        heading={t.duplicatesHeading}
        colour={theme.muted}
        rows={duplicates.map(({ line, email, firstLine }) => ({
          line,
          text: `${email} (${t.alsoOnLine(firstLine)})`,
        }))}
        onGoToLine={goToLine}
      />
      <ErrorLine
        gap={GAP}
        text={inviteListProblem(parsed) === "tooMany" && t.tooMany(formatCount(MAX_INVITEES, locale))}
        style={styles.small}
      />
    </View>
  );
}

/**
 * Rows in each of the two lists. With 120 faults the first 50 are shown, followed by a single "…";
 * the count above them still tells the whole number.
 */
const PROBLEMS_SHOWN = 50;
/** Of a line that is no list at all, such as a pasted letter. */
const LONGEST = 200;

interface ProblemsProps {
  heading: string;
  colour: string;
  /**
   * Both kinds of problem are brought to this shape, so one component can show them. A line may
   * occur more than once, and so can't serve as a key.
   */
  rows: readonly { line: number; text: string }[];
  onGoToLine: (line: number) => void;
}

/**
 * A text of 200 characters is shown whole, while a longer one is cut there and gets "…". The
 * pressable line number stands apart from the text, with a label of its own for screen readers.
 */
function Problems({ heading, colour, rows, onGoToLine }: ProblemsProps) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  // Without rows the heading goes too, so a faultless list shows neither section.
  if (rows.length === 0) return null;
  return (
    <View>
      <Text style={[styles.small, styles.heading, { color: theme.text }]}>{heading}</Text>
      {rows.slice(0, PROBLEMS_SHOWN).map(({ line, text }, place) => (
        // Several repeated addresses may stand on one line.
        // oxlint-disable-next-line react/no-array-index-key
        <View key={place} style={styles.problem}>
          <Pressable
            accessibilityRole="link"
            aria-label={t.goToLine(line)}
            onPress={() => onGoToLine(line)}
            style={styles.link}
          >
            <Text style={[styles.small, { color: theme.primary }]}>{`${t.lineN(line)}:`}</Text>
          </Pressable>
          <Text style={[styles.small, styles.text, { color: colour }]}>
            {text.length > LONGEST ? `${text.slice(0, LONGEST)}…` : text}
          </Text>
        </View>
      ))}
      {rows.length > PROBLEMS_SHOWN && <Text style={[styles.small, { color: colour }]}>…</Text>}
    </View>
  );
}

/**
 * Shared by the box and its ErrorLine, so the two must change together. It has to stand above
 * styles, which reads it as soon as the module loads; the component reads it later, when it
 * renders.
 */
const GAP = 8;

const styles = StyleSheet.create({
  box: { gap: GAP, padding: 16 },
  label: { fontSize: 16, fontWeight: "400" },
  small: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  heading: { fontWeight: "500" },
  input: { minHeight: 140, maxHeight: 240, fontFamily: MONO, fontSize: 13 },
  problem: { flexDirection: "row", alignItems: "center", gap: 4 },
  link: { minHeight: 44, justifyContent: "center" },
  text: { flex: 1 },
});
