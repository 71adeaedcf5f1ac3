/*
 * Draws one card for each entry of KIND_CHOICES and puts the user's pick into the shared answer
 * store. The component holds no state of its own: a press changes the store, and the chosen kind
 * read back from it decides which card shows as selected.
 */
import { StyleSheet, View } from "react-native";
import { PathIcon } from "@/ui/icons/PathIcon";
import { useStorePart } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { AnswerStore } from "../answers";
import { KIND_CHOICES, kindFields, type Kind } from "../model/groupKinds";
import { KIND_TEXT } from "../model/textKeys";
import { ChoiceCard } from "../parts/ChoiceCard";
import { KIND_ICON } from "../parts/icons";
import { createGroupMessages } from "../texts/createGroupMessages";

/** The kinds of group. Choosing one sets everything that it proposes; taking the choice back leaves that as it is. */
export function KindCards({ answers }: { answers: AnswerStore }) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  const chosen = useStorePart(answers, ({ kind }) => kind);
  const choose = (kind: Kind) => {
    // The current fields are not passed in, so what the kind proposes cannot depend on settings
    // made earlier. The two translated names are handed over because the model has no access to
    // the texts of this component.
    const fields = kindFields(kind, { board: t.subBoard, organisers: t.subOrganisers });
    // A press on the selected card is how a choice is taken back. Any other card sends kind and
    // fields in one change, so that the store gets both together.
    answers.change(kind === chosen ? { kind: null } : { kind, fields });
  };
  return (
    <View role="radiogroup" aria-label={t.stepTypeQuestion} style={styles.cards}>
      {KIND_CHOICES.map((kind) => (
        <ChoiceCard
          key={kind}
          label={t[KIND_TEXT[kind].label]}
          text={t[KIND_TEXT[kind].examples]}
          icon={
            <View style={[styles.icon, { backgroundColor: theme.primaryMuted }]}>
              <PathIcon paths={KIND_ICON[kind]} size={20} color={theme.primary} />
            </View>
          }
          selected={kind === chosen}
          onPress={() => choose(kind)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 8 },
  icon: { width: 40, height: 40, borderRadius: 8, alignItems: "center", justifyContent: "center" },
});
