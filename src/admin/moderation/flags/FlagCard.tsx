/*
 * Shows one report as a card: its status and age, who reported it and why, the reported content,
 * the decision and the buttons for deciding. flagBody turns the report into a view, which Reported
 * draws; without a view that part is left out and the rest still shows. The card changes nothing
 * itself. A button hands the flag and a verdict to onJudge, and the screen above asks for
 * confirmation and sends it.
 */
import { StyleSheet, View } from "react-native";
import { messageText } from "@/messages/messageText";
import { Pressable } from "@/platform/Pressable";
import { BlockBody } from "@/richText/body/BlockBody";
import { useShell } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { Button } from "@/ui/controls/Button";
import { Chip, type ChipTone } from "@/ui/controls/Chip";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import type { Flag, FlagStatus } from "../../records";
import { flagBody, reporterLabel, type FlagView } from "./flagBody";
import { moderationMessages } from "./moderationMessages";
import type { FlagVerdict } from "./queries";

/**
 * Covers each FlagStatus, so a new status doesn't compile until it has a tone.
 */
const TONES: Record<FlagStatus, ChipTone> = {
  pending: "warn",
  dismissed: "green",
  post_hidden: "plain",
  post_deleted: "danger",
};

interface Props {
  /**
   * Its can decides which buttons appear; with none of the three allowed, the whole row of buttons
   * is left out.
   */
  flag: Flag;
  /** Asks the moderator to confirm a verdict. */
  onJudge: (flag: Flag, verdict: FlagVerdict) => void;
}

/** A report: who reported what, what was decided, and what can be. */
export function FlagCard({ flag, onJudge }: Props) {
  const { status, createdAt, reason, reportedRule, can } = flag;
  const theme = useTheme();
  const age = useTimeLabel(createdAt, timeAgo);
  const t = useT(moderationMessages);
  // Renamed because delete is a reserved word and can't be the name of a variable.
  const { unknown, delete: remove } = useT(commonMessages);
  // Gives an empty string without a rule, so the result can be joined to a sentence unchecked. It
  // serves both the rule the reporter named and the one the moderator cited, which may differ.
  const ruleText = (rule: Flag["rule"]) => (rule ? t.ruleRef(rule.position, rule.title) : "");
  const view = flagBody(flag, t);

  const review = () => {
    const { reviewedBy, reviewedAt, reviewNote, rule } = flag;
    // Both have to be there, though the time itself isn't shown. Without them the line is left
    // out, while the chip still tells the status.
    if (!reviewedBy || !reviewedAt) return null;
    // Uses || rather than ??, because a name of nothing but spaces is trimmed to an empty string
    // and should also give way to the general wording.
    const who = t.reviewedBy(t.flagStatus(status), reviewedBy.name?.trim() || t.aModerator);
    // The rule and the note are both optional. With a note "Spam" the line ends in " — Spam";
    // without one there is no dash left hanging.
    return who + ruleText(rule) + (reviewNote ? ` — ${reviewNote}` : "");
  };
  const reviewed = review();
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Chip label={t.flagStatus(status)} tone={TONES[status]} />
        <Text style={[styles.time, { color: theme.subtle }]}>{age}</Text>
      </View>
      <Text style={[styles.text, { color: theme.text }]}>
        {reporterLabel(flag, t, unknown) + ruleText(reportedRule) + (reason ? ` · ${reason}` : "")}
      </Text>
      {view && <Reported view={view} />}
      {reviewed !== null && <Text style={[styles.small, { color: theme.muted }]}>{reviewed}</Text>}
      {(can.dismiss || can.hidePost || can.deletePost) && (
        <View style={styles.buttons}>
          {can.dismiss && <Button label={t.keep} onPress={() => onJudge(flag, "dismissed")} />}
          {can.hidePost && (
            <Button label={t.hide} variant="secondary" onPress={() => onJudge(flag, "post_hidden")} />
          )}
          {can.deletePost && (
            <Button label={remove} variant="destructive" onPress={() => onJudge(flag, "post_deleted")} />
          )}
        </View>
      )}
    </View>
  );
}

/** What was reported, as it was then. */
function Reported({ view }: { view: FlagView }) {
  // For author, undefined and null differ: undefined leaves out the picture and the name, while
  // null shows them with the wording for somebody anonymous.
  const { label, author, title, blocks, html, isHidden, context, copyNote } = view;
  const theme = useTheme();
  const t = useT(moderationMessages);
  const { openPath } = useShell();
  // Profiles are opened by path too, so both kinds of link go through the shell: id 7 opens
  // "/profil/7".
  const links = { onOpenPath: openPath, onOpenProfile: (id: number) => openPath(`/profil/${id}`) };
  // The text for content that has no blocks. The box is left out only when blocks is null and this
  // is empty as well, so a report without a body doesn't show an empty frame.
  const fallback = messageText({ bodyHtml: html, bodyMarkdown: null });
  return (
    <>
      <View style={styles.line}>
        {author !== undefined && (
          <>
            <Avatar user={author} size={28} />
            <Text style={[styles.author, { color: theme.text }]}>{author?.name?.trim() || t.anonymous}</Text>
          </>
        )}
        <Text style={[styles.small, { color: theme.subtle }]}>{label}</Text>
        {isHidden && (
          <View>
            <Chip label={t.hidden} tone="warn" />
          </View>
        )}
      </View>
      {copyNote !== null && (
        <Text style={[styles.small, styles.note, { color: theme.muted, borderColor: theme.border }]}>
          {copyNote}
        </Text>
      )}
      {!!title && <Text style={[styles.title, { color: theme.text }]}>{title}</Text>}
      {(blocks !== null || fallback !== "") && (
        <View style={[styles.body, { backgroundColor: theme.fill }]}>
          <BlockBody blocks={blocks} fallback={fallback} links={links} selectable />
        </View>
      )}
      {context !== null && (
        <Pressable accessibilityRole="link" onPress={() => openPath(context)} style={styles.link}>
          <Text style={[styles.linkText, { color: theme.primary }]}>{t.showInContext}</Text>
        </Pressable>
      )}
    </>
  );
}

/**
 * The automatic start margin of time pushes the age to the far end of the line, whatever the width
 * of the chip.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 14 },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  time: { marginStart: "auto", fontSize: 13, fontWeight: "400" },
  text: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
  small: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  author: { flexShrink: 1, fontSize: 15, fontWeight: "600" },
  note: { padding: 10, borderWidth: StyleSheet.hairlineWidth, borderRadius: 10 },
  title: { fontSize: 16, fontWeight: "700" },
  body: { padding: 12, borderRadius: 10 },
  link: { alignSelf: "flex-start", minHeight: 44, justifyContent: "center" },
  linkText: { fontSize: 15, fontWeight: "500" },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
