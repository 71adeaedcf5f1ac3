/*
 * Lays out the one-page form for creating a group. It holds no answers itself: the blocks all get
 * the same `AnswerStore`, and the form reads from it only whether a cover is uploading and whether
 * a pin was refused. Its one piece of own state is whether the further settings are unfolded.
 * Saving, choosing a cover and the check for a missing name belong to the parent, which is reached
 * through the callbacks and answers through the props.
 */
import { useState, type RefObject } from "react";
import { StyleSheet, View, type TextInput } from "react-native";
import { Button } from "@/ui/controls/Button";
import { useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import type { AnswerStore } from "../answers";
import { AboutBlock } from "../fields/AboutBlock";
import { ChatBlock } from "../fields/ChatBlock";
import { CoverBlock } from "../fields/CoverBlock";
import { NameBlock } from "../fields/NameBlock";
import { PlaceBlock } from "../fields/PlaceBlock";
import { PrivacyCards } from "../fields/PrivacyCards";
import { QuestionsSection } from "../fields/QuestionsSection";
import { RulesSection } from "../fields/RulesSection";
import { SubGroupRows } from "../fields/SubGroupRows";
import { TabsBlock } from "../fields/TabsBlock";
import { Field } from "../parts/Field";
import { Fold } from "../parts/Fold";
import { FIELD_GAP, FormCard } from "../parts/FormCard";
import { TextButton } from "../parts/TextButton";
import { WarnNotice } from "../parts/WarnNotice";
import { createGroupMessages } from "../texts/createGroupMessages";
import { hasMoreSettings } from "./hasMoreSettings";

interface Props {
  answers: AnswerStore;
  /**
   * The parent's ref, handed on to `NameBlock`, so that the parent can reach the input itself.
   */
  nameField: RefObject<TextInput | null>;
  /** It was tried without a name, and there still is none. */
  nameWarning: boolean;
  saving: boolean;
  onChooseCover: () => void;
  /**
   * Called without arguments and without any check here: the parent has to read the answers and
   * decide whether they can be sent.
   */
  onSubmit: () => void;
}

/** The quick way: one page. What it doesn't ask stays as it is by default, or as the guided way has set it. */
export function CreateGroupForm({ answers, nameField, nameWarning, saving, onChooseCover, onSubmit }: Props) {
  const t = useT(createGroupMessages);
  // An upload makes the button busy too, but its label follows `saving` alone and stays
  // `createGroup` meanwhile.
  const uploading = useStorePart(answers, ({ coverUploading }) => coverUploading !== null);
  const pinRefused = useStorePart(answers, (now) => now.pinRefused !== null);
  // `hasMoreSettings` is asked on the first render only, so a single rule entered earlier starts
  // the form unfolded, while later answers don't move the fold. A press during a refused pin
  // stores `false`: the settings stay open until the refusal is gone, and then fold.
  const [wantsMore, setWantsMore] = useState(() => hasMoreSettings(answers.get()));
  // The refusal stands beside the place, and has to be seen.
  const showsMore = wantsMore || pinRefused;
  return (
    <FormCard>
      <NameBlock answers={answers} field={nameField} />
      <AboutBlock answers={answers} />
      <PrivacyCards answers={answers} />
      <CoverBlock answers={answers} onChoose={onChooseCover} />
      <TextButton
        icon={showsMore ? "chevron-up" : "chevron-down"}
        label={t.moreSettings}
        expanded={showsMore}
        onPress={() => setWantsMore(!showsMore)}
      />
      <Fold open={showsMore} gap={FIELD_GAP}>
        <MoreSettings answers={answers} />
      </Fold>
      <Fold open={nameWarning} gap={FIELD_GAP}>
        <WarnNotice title={t.nameMissingTitle} text={t.nameMissingText} />
      </Fold>
      <Button
        label={saving ? t.creating : t.createGroup}
        busy={saving || uploading}
        waiting={nameWarning}
        onPress={onSubmit}
        style={styles.create}
      />
    </FormCard>
  );
}

/**
 * What is asked here and what `hasMoreSettings` compares belong together. A setting added here
 * needs a condition there as well, or the form can start folded over a value that is already
 * entered.
 */
function MoreSettings({ answers }: { answers: AnswerStore }) {
  const t = useT(createGroupMessages);
  const subGroupSeen = useStorePart(answers, (now) => now.subGroupSeen);
  return (
    <View style={styles.settings}>
      <PlaceBlock answers={answers} />
      <ChatBlock answers={answers} />
      {subGroupSeen && (
        <Field label={t.stepSubGroup} help={t.subGroupHelp}>
          <SubGroupRows answers={answers} />
        </Field>
      )}
      <TabsBlock answers={answers} />
      <RulesSection answers={answers} />
      <QuestionsSection answers={answers} locked={t.questionsLocked} />
    </View>
  );
}

/**
 * `gap` spaces direct children only, so the settings, which sit in a `View` of their own, need
 * `FIELD_GAP` again.
 */
const styles = StyleSheet.create({
  create: { alignSelf: "flex-end" },
  settings: { gap: FIELD_GAP },
});
