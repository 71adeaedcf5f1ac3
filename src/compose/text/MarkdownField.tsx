/*
 * Lays out a rich text field with an optional caption above it and its suggestions and tools
 * below. The value, its changes and the mentions are handled by useRichField, which gets the
 * remaining props unchanged; what is worked out here is just the sizes and the styles.
 */
import { StyleSheet, View } from "react-native";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { useTextScale } from "@/ui/useTextScale";
import type { RichFieldValue } from "./richField";
import { useRichField } from "./useRichField";

interface MarkdownFieldProps {
  value: RichFieldValue;
  onChange: (value: RichFieldValue) => void;
  label: string;
  /** A caption above the field. */
  heading?: string;
  placeholder?: string;
  groupId?: number;
  /** How many lines it is high at least. */
  lines?: number;
}

const LINE_HEIGHT = 22;
const PADDING = 10;
/**
 * Smaller than PADDING because the caption brings its own space above and the text should stand
 * close to it.
 */
const PADDING_UNDER_HEADING = 4;

/** The field of a form for a long text. */
export function MarkdownField({ heading, lines = 3, ...options }: MarkdownFieldProps) {
  const theme = useTheme();
  const scale = useTextScale();
  const paddingTop = heading ? PADDING_UNDER_HEADING : PADDING;
  // The line height is scaled with the user's text size and the padding isn't. Three lines at
  // scale 1 give 3 * 22 + 10 + 10 = 86, or 80 under a heading.
  const { input, suggestions, tools } = useRichField({
    ...options,
    size: 16,
    lineHeight: LINE_HEIGHT,
    minHeight: lines * LINE_HEIGHT * scale + paddingTop + PADDING,
    style: { paddingTop, paddingBottom: PADDING },
    rowStyle: [styles.tools, { borderColor: theme.border }],
  });
  return (
    <View>
      {heading && (
        // The field says it too.
        <Text aria-hidden style={[styles.heading, { color: theme.muted }]}>
          {heading}
        </Text>
      )}
      {input}
      {suggestions}
      {tools}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { fontSize: 13, fontWeight: "400", paddingTop: PADDING },
  tools: { borderTopWidth: StyleSheet.hairlineWidth },
});
