/*
 * Shows advice on one wizard topic that depends on the chosen kind, and below it settings that the
 * user can adopt with one press. TopicTip reads kind and fields from the store and asks
 * stepProposal for a patch and whether it is held already. Pressing the button writes the patch to
 * the store; the proposal is then worked out again from the changed fields, so Proposal needs no
 * state to switch between its two forms.
 */
import { StyleSheet, View } from "react-native";
import { outOfReach } from "@/platform/spoken/outOfReach";
import { Button } from "@/ui/controls/Button";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useStorePart } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import type { AnswerStore } from "../answers";
import { stepProposal } from "../model/stepProposal";
import { proposalText } from "../model/summaries";
import { KIND_TEXT } from "../model/textKeys";
import type { Topic } from "../model/wizardSteps";
import { createGroupMessages } from "../texts/createGroupMessages";

/** What to consider in one topic for the chosen kind of group, with settings that can be taken over. */
export function TopicTip({ answers, topic }: { answers: AnswerStore; topic: Topic }) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  const kind = useStorePart(answers, (now) => now.kind);
  const fields = useStorePart(answers, (now) => now.fields);
  // Stays null while no kind is chosen. A chosen kind may still have no tip for this topic, hence
  // the second check below.
  const texts = kind && KIND_TEXT[kind];
  const tip = texts?.tips[topic];
  // This return has to stay below the hooks, because React needs the same hooks to run on every
  // render. Having texts also means that kind is not null from here on.
  if (!texts || !tip) return null;

  // Without a proposal, the tip stands alone. The text below describes the current fields with the
  // patch laid over them, so the patch needs to carry only the settings that it changes.
  const proposal = stepProposal(topic, kind, fields, { board: t.subBoard, organisers: t.subOrganisers });
  return (
    <View style={[styles.box, { backgroundColor: theme.surface, borderColor: theme.cardBorder }]}>
      <View style={styles.line}>
        <Ionicons name="bulb-outline" size={18} color={theme.primary} />
        <Text style={[styles.head, { color: theme.text }]}>{t[texts.head]}</Text>
      </View>
      <Text style={[styles.text, { color: theme.text }]}>{t[tip]}</Text>
      {proposal && (
        <Proposal
          text={proposalText(t, topic, { ...fields, ...proposal.patch })}
          held={proposal.held}
          onUse={() => answers.changeFields(proposal.patch)}
        />
      )}
    </View>
  );
}

/**
 * Both forms sit in one live region that stays mounted, so that a screen reader can announce the
 * switch. Setting collapsable to false keeps React Native from flattening that outer view away.
 */
function Proposal({ text, held, onUse }: { text: string; held: boolean; onUse: () => void }) {
  const t = useT(createGroupMessages);
  const theme = useTheme();
  // One element serves both forms, so the wording stays the same when one takes the other's place.
  const content = <Text style={{ color: theme.text, fontWeight: "600" }}>{text}</Text>;
  return (
    <View aria-live="polite" collapsable={false} style={styles.either}>
      {/* It keeps its room, or the answers below would jump from under the finger. */}
      <View {...outOfReach(held)} style={[styles.whole, styles.proposal, held && styles.unseen]}>
        <Text style={[styles.text, styles.proposed, { color: theme.text }]}>
          {t.tipProposal} {content}
        </Text>
        <Button
          label={t.useProposal}
          variant="secondary"
          size="small"
          disabled={held}
          onPress={onUse}
          style={styles.use}
        />
      </View>
      {held && (
        <View style={[styles.whole, styles.line, styles.held]}>
          <Ionicons name="checkmark" size={18} color={theme.green} />
          <Text style={[styles.text, styles.heldText, { color: theme.text }]}>
            {t.tipHeld} {content}
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * The held line lies on top of the proposal: both are as wide as the row, and the negative margin
 * pulls the second back by that width. In a row 300 wide, it would start at 300 and ends up at 0.
 * Changing either width breaks the overlap.
 */
const styles = StyleSheet.create({
  box: { gap: 6, padding: 12, borderWidth: StyleSheet.hairlineWidth, borderRadius: 12 },
  line: { flexDirection: "row", gap: 8 },
  head: { flex: 1, fontSize: 15, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  // Both take the whole width, one above the other: the higher one makes the room.
  either: { flexDirection: "row" },
  whole: { width: "100%" },
  // A short text has the button beside it, a long one below.
  proposal: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 6, columnGap: 12 },
  proposed: { flexGrow: 1, flexShrink: 1, maxWidth: "100%" },
  unseen: { opacity: 0, pointerEvents: "none" },
  use: { minHeight: 44 },
  held: { marginLeft: "-100%", alignItems: "center" },
  heldText: { flex: 1, minWidth: 0 },
});
