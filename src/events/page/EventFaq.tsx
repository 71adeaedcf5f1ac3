/*
 * Shows a list of questions as rows that open and close on a press. Each row keeps its own state,
 * so several answers can be open at once and opening one leaves the others as they are.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { BlockBody } from "@/richText/body/BlockBody";
import type { BodyHandlers } from "@/richText/body/TextRuns";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import type { EventQuestion } from "../records";

/** What people usually ask; each question unfolds to its answer. */
export function EventFaq({ faq, links }: { faq: readonly EventQuestion[]; links: BodyHandlers }) {
  // The key joins place and question, so a row whose question is changed or moved starts closed
  // again. A line is drawn above each item but the first, so it separates them without edging the
  // list.
  const theme = useTheme();
  return (
    <View>
      {faq.map((item, place) => (
        // The same question may stand there twice.
        // oxlint-disable-next-line react/no-array-index-key
        <View
          key={`${place} ${item.question}`}
          style={place > 0 && [styles.rule, { borderColor: theme.border }]}
        >
          <FaqItem item={item} links={links} />
        </View>
      ))}
    </View>
  );
}

function FaqItem({ item, links }: { item: EventQuestion; links: BodyHandlers }) {
  const theme = useTheme();
  // The answer is mounted only while this is true; a closed row costs no rich text.
  const [open, setOpen] = useState(false);
  return (
    <>
      <Pressable
        onPress={() => setOpen(!open)}
        accessibilityRole="button"
        aria-expanded={open}
        aria-label={item.question}
        style={styles.question}
      >
        <Text style={[styles.text, { color: theme.text }]}>{item.question}</Text>
        <Ionicons name={open ? "chevron-up" : "chevron-down"} size={18} color={theme.muted} />
      </Pressable>
      {open && (
        <View style={styles.answer}>
          <BlockBody blocks={item.answerBlocks} fallback={item.answer} links={links} selectable />
        </View>
      )}
    </>
  );
}

/**
 * The question takes the free width, so a long one wraps beside the arrow.
 */
const styles = StyleSheet.create({
  rule: { borderTopWidth: StyleSheet.hairlineWidth },
  question: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 48, paddingVertical: 8 },
  text: { flex: 1, fontSize: 15, fontWeight: "600" },
  answer: { paddingBottom: 12 },
});
