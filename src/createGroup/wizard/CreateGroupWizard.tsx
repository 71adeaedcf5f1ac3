/*
 * Shows one step of the guided form at a time: progress on top, then the step's question, its
 * fields and the foot with the ways onward. The step number comes from the caller and is turned
 * into an id, which picks both the question and the content. The fields get the shared answer
 * store itself, so what is entered outlives the step that showed it. Moving between steps,
 * choosing a cover and creating the group are left to the caller's functions.
 */
import type { ReactNode, RefObject } from "react";
import { StyleSheet, View, type Text as PlatformText, type TextInput } from "react-native";
import { useShell } from "@/shell/useShell";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { softHyphens } from "@/ui/text/softHyphens";
import { useTheme } from "@/ui/theme";
import type { AnswerStore } from "../answers";
import { AboutBlock } from "../fields/AboutBlock";
import { ChatBlock } from "../fields/ChatBlock";
import { CoverBlock } from "../fields/CoverBlock";
import { NameBlock } from "../fields/NameBlock";
import { PlaceBlock } from "../fields/PlaceBlock";
import { PostsBlock } from "../fields/PostsBlock";
import { PrivacyCards } from "../fields/PrivacyCards";
import { QuestionsSection } from "../fields/QuestionsSection";
import { RulesSection } from "../fields/RulesSection";
import { SubGroupRows } from "../fields/SubGroupRows";
import { TabsBlock } from "../fields/TabsBlock";
import { kindFields } from "../model/groupKinds";
import { STEP_TEXT } from "../model/textKeys";
import { WIZARD_STEPS, type StepId } from "../model/wizardSteps";
import { Help } from "../parts/Field";
import { FIELD_GAP, FormCard } from "../parts/FormCard";
import { LinkedText } from "../parts/LinkedText";
import { createGroupMessages } from "../texts/createGroupMessages";
import { KindCards } from "./KindCards";
import { Summary } from "./Summary";
import { TopicTip } from "./TopicTip";
import { WizardFoot } from "./WizardFoot";
import { WizardProgress } from "./WizardProgress";

/**
 * `CreateGroupWizard` takes out what it uses itself and passes the rest to `WizardFoot`, so a prop
 * added here reaches the foot unless it is taken out there.
 */
interface Props {
  answers: AnswerStore;
  /**
   * Counted from 1, as the place in WIZARD_STEPS plus one.
   */
  step: number;
  fromReview: boolean;
  saving: boolean;
  /** Of the step's question: the reader begins there. */
  heading: RefObject<PlatformText | null>;
  /**
   * Handed to `NameBlock`, which is there only in the "name" step, so the ref may be empty in the
   * others.
   */
  nameField: RefObject<TextInput | null>;
  go: (step: number) => void;
  /** Goes to a step from the review, to which the user wants to return. */
  change: (step: number) => void;
  toName: () => void;
  onChooseCover: () => void;
  onCreate: () => void;
}

/** The guided way: one question at a time, until the group is made. */
export function CreateGroupWizard({ answers, step, heading, ...props }: Props) {
  // What remains in `foot` is `fromReview`, `saving`, `go`, `toName` and `onCreate`. `saving` is
  // also read from it for the content, since the review needs it too.
  const { nameField, change, onChooseCover, ...foot } = props;
  const t = useT(createGroupMessages);
  const theme = useTheme();
  // Step 1 reads index 0. A number outside the list, such as 0, finds nothing and falls back to
  // "type", so there is always a question to show. The progress and the foot still get the number
  // as it came.
  const id = WIZARD_STEPS[step - 1]?.id ?? "type";
  return (
    <FormCard>
      <WizardProgress step={step} />
      <Text
        ref={heading}
        role="heading"
        aria-level={2}
        tabIndex={-1}
        android_hyphenationFrequency="normal"
        style={[styles.question, { color: theme.text }]}
      >
        {softHyphens(t[STEP_TEXT[id]])}
      </Text>
      <StepContent
        id={id}
        answers={answers}
        nameField={nameField}
        saving={foot.saving}
        change={change}
        onChooseCover={onChooseCover}
      />
      <WizardFoot answers={answers} step={step} {...foot} />
    </FormCard>
  );
}

interface ContentProps extends Pick<Props, "answers" | "nameField" | "saving" | "change" | "onChooseCover"> {
  /**
   * Decides which of the other props are used: `nameField` and `onChooseCover` only for "name",
   * `saving` and `change` only for "review".
   */
  id: StepId;
}

function StepContent({ id, answers, nameField, saving, change, onChooseCover }: ContentProps) {
  const t = useT(createGroupMessages);
  // There is no default, so a new `StepId` needs a case here; without one the function returns
  // undefined for it.
  switch (id) {
    case "type":
      return (
        <>
          <Help>{t.stepTypeWhat}</Help>
          <KindCards answers={answers} />
        </>
      );
    // The about text and the cover carry the note that they are optional; the name doesn't.
    case "name":
      return (
        <>
          <NameBlock answers={answers} field={nameField} help={t.nameHelp} />
          <AboutBlock answers={answers} note={t.optional} help={t.aboutHelp} />
          <CoverBlock answers={answers} onChoose={onChooseCover} note={t.optional} help={t.coverHelp} />
        </>
      );
    case "privacy":
      return <PrivacyStep answers={answers} />;
    case "location":
      return <LocationStep answers={answers} />;
    // Three subjects share this step. Chat comes first without a `Topic` around it, and the other
    // two get a heading and a help text of their own.
    case "features":
      return (
        <>
          <ChatBlock answers={answers} />
          <TopicTip answers={answers} topic="chat" />
          <Topic title={t.stepSubGroup} help={t.subGroupsHelp}>
            <TopicTip answers={answers} topic="subGroup" />
            <SubGroupRows answers={answers} />
          </Topic>
          <Topic title={t.stepTabs} help={t.tabsQuestion}>
            <TopicTip answers={answers} topic="tabs" />
            <TabsBlock wizard answers={answers} />
          </Topic>
        </>
      );
    // Also asks about posts and about questions to new members, although the id names only the
    // rules.
    case "rules":
      return (
        <>
          <TopicTip answers={answers} topic="rules" />
          <PostsBlock answers={answers} />
          <RulesSection answers={answers} />
          <QuestionsSection answers={answers} locked={t.questionsLockedOpen} />
        </>
      );
    // The summary gets `change` and not `go`, so that a step opened from here can lead back to the
    // review.
    case "review":
      return <Summary answers={answers} saving={saving} onChange={change} />;
    // Comes when there is a group to invite to: `InviteStep`.
    case "invite":
      return null;
  }
}

/**
 * Marks the privacy level that suits the chosen kind of group. It only hands the proposal to the
 * cards and writes nothing to the answers itself.
 */
function PrivacyStep({ answers }: { answers: AnswerStore }) {
  const t = useT(createGroupMessages);
  const kind = useStorePart(answers, (now) => now.kind);
  const names = { board: t.subBoard, organisers: t.subOrganisers };
  // Without a kind, or with "andet", there is nothing to propose and the cards get undefined.
  // Otherwise the kind's preset fields are worked out just to read `privacyLevel`; the names are
  // there because `kindFields` asks for them.
  const proposed = kind && kind !== "andet" ? kindFields(kind, names).privacyLevel : undefined;
  return (
    <>
      <TopicTip answers={answers} topic="privacy" />
      <PrivacyCards answers={answers} help={t.privacyHelp} proposed={proposed} />
    </>
  );
}

function LocationStep({ answers }: { answers: AnswerStore }) {
  const t = useT(createGroupMessages);
  const { openPath } = useShell();
  // The map comes first, then the plain list. The links carry no label, only a path and an action,
  // so keep their order in step with the linked words in `locationHelp`.
  const links = ["/grupper?view=map", "/grupper"].map((path) => ({ path, open: () => openPath(path) }));
  return (
    <>
      <TopicTip answers={answers} topic="location" />
      <PlaceBlock
        answers={answers}
        help={<LinkedText text={t.locationHelp} links={links} style={styles.help} />}
      />
    </>
  );
}

/**
 * For steps with several subjects. The title becomes a heading of level 3, under the step's
 * question at level 2, and the children follow below the title and help.
 */
interface TopicProps {
  title: string;
  help: string;
  children: ReactNode;
}

/** One of several things that a step asks. */
function Topic({ title, help, children }: TopicProps) {
  const theme = useTheme();
  return (
    <View style={styles.topic}>
      <View style={styles.head}>
        <Text accessibilityRole="header" aria-level={3} style={[styles.title, { color: theme.text }]}>
          {title}
        </Text>
        <Help>{help}</Help>
      </View>
      {children}
    </View>
  );
}

/**
 * The question can take focus through its tabIndex of -1, and an outline of width 0 keeps the
 * browser's focus ring from being drawn around it.
 */
const styles = StyleSheet.create({
  question: { fontSize: 22, lineHeight: 28, fontWeight: "600", outlineStyle: "solid", outlineWidth: 0 },
  help: { fontWeight: "400" },
  topic: { gap: 12, paddingTop: FIELD_GAP / 2 },
  head: { gap: 4 },
  title: { fontSize: 18, fontWeight: "600" },
});
