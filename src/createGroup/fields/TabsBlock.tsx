/*
 * Lets the user choose which tabs the group shows and, in the wizard, who may add documents and
 * emojis. The store keeps the hidden tabs while the rows show the visible ones, so checked means
 * not in the list. Emojis have a switch of their own outside that list, and the posts row is
 * fixed. The two wizard questions unfold only while what they ask about is turned on.
 */
import { View } from "react-native";
import { TOGGLEABLE_TABS, type ToggleableTab } from "@/admin/settings/tabs/toggleableTabs";
import { CheckRow } from "@/ui/rows/CheckRow";
import { ChoiceRow } from "@/ui/rows/ChoiceRow";
import { useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import type { AnswerStore } from "../answers";
import { TAB_TEXT } from "../model/textKeys";
import { Field } from "../parts/Field";
import { Fold } from "../parts/Fold";
import { FIELD_GAP } from "../parts/FormCard";
import { RowBox } from "../parts/RowBox";
import { createGroupMessages } from "../texts/createGroupMessages";

interface Props {
  answers: AnswerStore;
  /** Also asks who may add documents and emojis. What stands around the block then names it. */
  wizard?: boolean;
}

/**
 * Without the wizard the block carries its own label and stops after the tabs. With it, the label
 * is dropped and the questions follow.
 */
export function TabsBlock({ answers, wizard = false }: Props) {
  const t = useT(createGroupMessages);
  const hiddenTabs = useStorePart(answers, ({ fields }) => fields.hiddenTabs);
  const emojis = useStorePart(answers, ({ fields }) => fields.emojis);
  // The answers about who may add are read whether or not their question is open. Closing a fold
  // leaves them in the store, so a tab that is turned off and on again keeps its answer.
  const documentsBy = useStorePart(answers, ({ fields }) => fields.documentsWhoCanUpload);
  const emojisBy = useStorePart(answers, ({ fields }) => fields.emojisWhoCanAdd);
  // Turns one tab around and leaves the others as they are.
  const flip = (flipped: ToggleableTab) => {
    // The two comparisons differ exactly when the tab should end up hidden. With "dokumenter" and
    // "undergrupper" hidden and "dokumenter" flipped, "dokumenter" gives true !== true and shows,
    // "undergrupper" gives true !== false and stays hidden, and "medier" gives false !== false and
    // stays visible.
    const isHidden = (tab: ToggleableTab) => hiddenTabs.includes(tab) !== (tab === flipped);
    // Built from TOGGLEABLE_TABS, so the list keeps that order however the user flips the tabs.
    answers.changeFields({ hiddenTabs: TOGGLEABLE_TABS.filter(isHidden) });
  };
  return (
    <View>
      <Field label={wizard ? undefined : t.tabs}>
        <RowBox>
          <CheckRow
            label={t.tabPosts}
            hint={wizard ? t.tabAlwaysShown : undefined}
            checked
            disabled
            onPress={() => {}}
          />
          {TOGGLEABLE_TABS.map((tab) => (
            <CheckRow
              key={tab}
              label={t[TAB_TEXT[tab]]}
              checked={!hiddenTabs.includes(tab)}
              onPress={() => flip(tab)}
            />
          ))}
          <CheckRow
            label={t.tabEmojis}
            checked={emojis}
            onPress={() => answers.changeFields({ emojis: !emojis })}
          />
        </RowBox>
      </Field>
      {wizard && (
        <>
          <Fold open={!hiddenTabs.includes("dokumenter")}>
            <Question
              question={t.documentsQuestion}
              help={t.documentsHelp}
              value={documentsBy}
              choices={[
                ["members", t.documentsAll],
                ["moderators_only", t.documentsModerators],
              ]}
              onChoose={(documentsWhoCanUpload) => answers.changeFields({ documentsWhoCanUpload })}
            />
          </Fold>
          <Fold open={emojis}>
            <Question
              question={t.emojisQuestion}
              value={emojisBy}
              choices={[
                ["members", t.documentsAll],
                ["admins_only", t.emojisAdmin],
              ]}
              onChoose={(emojisWhoCanAdd) => answers.changeFields({ emojisWhoCanAdd })}
            />
          </Fold>
        </>
      )}
    </View>
  );
}

interface QuestionProps<Value extends string> {
  question: string;
  help?: string;
  value: Value;
  /**
   * Pairs of the stored value and its label, shown in the order given.
   */
  choices: readonly (readonly [Value, string])[];
  onChoose: (value: Value) => void;
}

/**
 * One question with its answers as a radio group, set off from what stands above it by the usual
 * gap between fields. It holds no state: the selected row follows from value, and a press only
 * reports the choice. Being generic, it hands onChoose the field's own union and not a plain
 * string, which changeFields needs.
 */
function Question<Value extends string>({ question, help, value, choices, onChoose }: QuestionProps<Value>) {
  return (
    <View style={{ paddingTop: FIELD_GAP }}>
      <Field label={question} help={help}>
        <RowBox role="radiogroup" aria-label={question}>
          {choices.map(([choice, label]) => (
            <ChoiceRow
              key={choice}
              label={label}
              selected={choice === value}
              onPress={() => onChoose(choice)}
            />
          ))}
        </RowBox>
      </Field>
    </View>
  );
}
