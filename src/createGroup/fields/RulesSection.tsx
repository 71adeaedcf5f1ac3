/*
 * Edits the group's rules as a list in the answer store, each with a title and a longer body. The
 * body's field unfolds under a title once that has some text.
 */
import { StyleSheet, View } from "react-native";
import { MAX_RULES } from "@/admin/settings/limits";
import { TextField } from "@/ui/controls/TextField";
import { useT } from "@/ui/text/localisation";
import type { AnswerStore, CreateAnswers } from "../answers";
import { EditedList, TextRow } from "../parts/EditedList";
import { Field } from "../parts/Field";
import { Fold } from "../parts/Fold";
import { createGroupMessages } from "../texts/createGroupMessages";

/**
 * One function for all renders, handed to EditedList to pick its list out of the answers.
 */
const rules = (answers: CreateAnswers) => answers.rules;

/**
 * The title decides over the whole rule: a title of blanks keeps the body folded, and
 * createGroupBody drops such a rule whatever its body says. Clearing a title doesn't delete the
 * body, because each edit copies the item and replaces only the part that was typed in.
 */
export function RulesSection({ answers }: { answers: AnswerStore }) {
  const t = useT(createGroupMessages);
  const help = [t.rulesHelp, t.rulesHelpModeration, t.rulesChangeLater].join("\n");
  return (
    <Field label={t.rules} help={help}>
      <EditedList
        answers={answers}
        listOf={rules}
        onChange={(list) => answers.change({ rules: list })}
        blank={{ title: "", body: "" }}
        addLabel={t.addRule}
        most={MAX_RULES}
      >
        {({ item, n, change, remove, autoFocus }) => (
          <>
            <TextRow
              label={t.ruleTitle(n)}
              value={item.title}
              onChangeText={(title) => change({ ...item, title })}
              maxLength={120}
              autoFocus={autoFocus}
              removeLabel={t.removeRule(n)}
              onRemove={remove}
            />
            <Fold open={item.title.trim() !== ""}>
              <View style={styles.body}>
                <TextField
                  multiline
                  value={item.body}
                  onChangeText={(body) => change({ ...item, body })}
                  placeholder={t.ruleBody(n)}
                  aria-label={t.ruleBody(n)}
                  maxLength={8000}
                />
              </View>
            </Fold>
          </>
        )}
      </EditedList>
    </Field>
  );
}

/**
 * Start and end instead of left and right, so that the indent under the title turns with the
 * reading direction.
 */
const styles = StyleSheet.create({ body: { marginTop: 8, marginStart: 16, marginEnd: 36 } });
