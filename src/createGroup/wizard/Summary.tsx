/*
 * Lists the wizard's answers as rows of label, value and a button back to the place where the
 * value is set. Summary reads the whole store, turns each answer into display text, with a
 * fallback where one is missing, and pairs it with a step or topic. A press resolves that target
 * to a step number through stepOf and hands it to onChange; no answer is changed here.
 */
import { StyleSheet, View } from "react-native";
import { approvalNeeded } from "@/groups/approvalNeeded";
import { usePlaceText } from "@/shell/placePicker/usePlaceText";
import { useStore } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import { useTextScale } from "@/ui/useTextScale";
import type { AnswerStore } from "../answers";
import { namedSubGroups, written } from "../model/groupFields";
import { postsText, privacyText, tabsText } from "../model/summaries";
import { KIND_TEXT } from "../model/textKeys";
import { stepOf, type StepId, type Topic } from "../model/wizardSteps";
import { RowBox } from "../parts/RowBox";
import { TextButton } from "../parts/TextButton";
import { createGroupMessages } from "../texts/createGroupMessages";

interface Props {
  answers: AnswerStore;
  /**
   * While true, the button of every row is disabled, so that nobody leaves for another step in the
   * middle of saving.
   */
  saving: boolean;
  /**
   * Gets the number of the step to open, not its id or topic.
   */
  onChange: (step: number) => void;
}

/** All answers in brief, each with the way to its step. */
export function Summary({ answers, saving, onChange }: Props) {
  const t = useT(createGroupMessages);
  const { fields, kind, name, cover, coverUploading, place, rules, questions } = useStore(answers);
  const placeText = usePlaceText(place);
  // Counted from what written returns and not from the raw list, whose length may differ.
  const ruleCount = written(rules.map(({ title }) => title)).length;
  // Null means that these fields need no approval, so questions play no part; 0 means that they
  // would, but none is written. rulesSummary gets both values and must be able to tell them apart.
  const questionCount = approvalNeeded(fields) ? written(questions).length : null;
  // Rows appear in this order. Labels also serve as React keys, so no two may be equal, while
  // targets may repeat: name and cover both lead to "name". A name of spaces trims to an empty
  // string and shows as missing, and a cover still uploading already counts as chosen.
  const rows: [label: string, value: string, target: StepId | Topic][] = [
    [t.stepType, kind ? t[KIND_TEXT[kind].label] : t.kindNotChosen, "type"],
    [t.summaryName, name.trim() || t.nameMissingValue, "name"],
    [t.coverImage, cover || coverUploading ? t.coverChosen : t.coverNone, "name"],
    [t.privacy, privacyText(t, fields), "privacy"],
    [t.location, placeText ?? t.locationNone, "location"],
    [t.groupChat, fields.chat ? t.yes : t.no, "chat"],
    [t.stepSubGroup, namedSubGroups(fields).join(", ") || t.subGroupNone, "subGroup"],
    [t.stepTabs, tabsText(t, fields), "tabs"],
    [t.tabPosts, postsText(t, fields), "rules"],
    [t.stepRules, t.rulesSummary(ruleCount, questionCount), "rules"],
  ];
  return (
    <RowBox>
      {rows.map(([label, value, target]) => (
        <SummaryRow
          key={label}
          label={label}
          value={value}
          disabled={saving}
          onChange={() => onChange(stepOf(target))}
        />
      ))}
    </RowBox>
  );
}

interface RowProps {
  label: string;
  value: string;
  disabled: boolean;
  onChange: () => void;
}

/**
 * The visible button text is the same in each row, so the spoken one includes the row's label to
 * tell the buttons apart.
 */
function SummaryRow({ label, value, disabled, onChange }: RowProps) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  // The widths at which parts wrap grow with the text: at a scale of 1.5, the fact asks for 180
  // and the value for 135 before they share a line.
  const scale = useTextScale();
  return (
    <View style={styles.row}>
      {/* With large text or long words there is no room for all three, and they go below each other. */}
      <View style={[styles.fact, { flexBasis: 120 * scale }]}>
        <Text style={[styles.text, styles.label, { color: theme.muted }]}>{label}</Text>
        <Text
          android_hyphenationFrequency="normal"
          style={[styles.text, styles.value, { flexBasis: 90 * scale, color: theme.text }]}
        >
          {softHyphens(value)}
        </Text>
      </View>
      <View style={styles.change}>
        <TextButton
          label={t.wizardChange}
          spoken={t.wizardChangeLabel(label)}
          disabled={disabled}
          onPress={onChange}
        />
      </View>
    </View>
  );
}

/**
 * Growing at 1000 against the label's 1, the value takes nearly all spare width while the two
 * share a line. The automatic margin keeps the change button at the end of its line, also after it
 * has wrapped.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", columnGap: 8, paddingHorizontal: 12 },
  fact: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    columnGap: 8,
    paddingVertical: 12,
  },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  // It keeps its column while the value stands beside it, and has the whole line when it stands alone.
  label: { flexBasis: 112, flexGrow: 1, flexShrink: 1 },
  change: { marginStart: "auto" },
  value: { flexGrow: 1000, flexShrink: 1, maxWidth: "100%" },
});
