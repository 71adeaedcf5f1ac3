/*
 * Lets the user choose the group's privacy level among cards and, for a public group, whether new
 * members need approval. A card writes the level and nothing else; the approval switch has its own
 * field in the answer store. For the other levels the switch gives way to a text saying that
 * approval always applies, laid over the room that the switch still takes up.
 */
import { StyleSheet, View } from "react-native";
import type { PrivacyLevel } from "@/groups/records";
import { outOfReach } from "@/platform/spoken/outOfReach";
import { SwitchRow } from "@/ui/rows/SwitchRow";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { AnswerStore } from "../answers";
import { PRIVACY_OPTIONS } from "../model/textKeys";
import { ChoiceCard } from "../parts/ChoiceCard";
import { Field } from "../parts/Field";
import { RowBox } from "../parts/RowBox";
import { createGroupMessages } from "../texts/createGroupMessages";

interface Props {
  answers: AnswerStore;
  help?: string;
  /** The level that suits the group's kind. */
  proposed?: PrivacyLevel;
}

export function PrivacyCards({ answers, help, proposed }: Props) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  const level = useStorePart(answers, ({ fields }) => fields.privacyLevel);
  // What the switch was set to, not whether approval applies. Since a card changes privacyLevel
  // alone, a switch turned on for a public group is still on after a visit to another level.
  const requiresApproval = useStorePart(answers, ({ fields }) => fields.requiresApproval);
  // Decides three things that must go together: the switch can be reached, it can be seen, and the
  // text over it is gone.
  const isPublic = level === "public_group";
  return (
    <Field label={t.privacy} help={help}>
      <View role="radiogroup" aria-label={t.privacy} style={styles.cards}>
        {PRIVACY_OPTIONS.map(({ value, label, description }) => (
          <ChoiceCard
            key={value}
            label={t[label]}
            text={t[description]}
            tag={value === proposed ? t.proposalBadge : undefined}
            selected={value === level}
            onPress={() => answers.changeFields({ privacyLevel: value })}
          />
        ))}
      </View>
      <RowBox>
        <View>
          {/* It keeps its room, or everything below would jump with each choice. */}
          <View {...outOfReach(!isPublic)} style={!isPublic && styles.unseen}>
            <SwitchRow
              label={t.requiresApproval}
              hint={t.approvalHelp}
              value={requiresApproval}
              onChange={(on) => answers.changeFields({ requiresApproval: on })}
            />
          </View>
          {!isPublic && (
            <View style={styles.always}>
              <Text style={[styles.alwaysText, { color: theme.muted }]}>{t.approvalAlways}</Text>
            </View>
          )}
        </View>
      </RowBox>
    </Field>
  );
}

/**
 * The text is positioned absolutely, so it adds no height and fills the box that the hidden row
 * holds open. That row stays mounted, and without pointerEvents "none" it would still take presses
 * while transparent.
 */
const styles = StyleSheet.create({
  cards: { gap: 8 },
  unseen: { opacity: 0, pointerEvents: "none" },
  always: { ...StyleSheet.absoluteFill, justifyContent: "center", paddingHorizontal: 16 },
  alwaysText: { fontSize: 14, lineHeight: 19, fontWeight: "400" },
});
