/*
 * Draws one report about direct messages: the people involved, the reason, the reported messages
 * and, once settled, who handled it and when. It changes nothing itself. The buttons pass the
 * report and the wanted settlement to onSettle, and the member button opens the admin's member
 * list, searched by the reported person's name when there is one. Missing or blank names are
 * replaced before they reach the texts.
 */
import { StyleSheet, View } from "react-native";
import { groupAddress } from "@/groups/groupAddress";
import { encoded } from "@/session/api/seg";
import { useShell } from "@/shell/useShell";
import { Avatar } from "@/ui/Avatar";
import { Button } from "@/ui/controls/Button";
import { Chip } from "@/ui/controls/Chip";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { timeAgo } from "@/ui/text/timeLabels";
import { useTimeLabel } from "@/ui/text/useClock";
import { useTheme } from "@/ui/theme";
import type { DmReport } from "../../records";
import { dmReportMessages } from "./dmReportMessages";
import type { Settlement } from "./queries";

/**
 * The slug is used for the link to the member list, and the report carries its own permission to
 * be settled in can.resolve.
 */
interface Props {
  slug: string;
  report: DmReport;
  /** Asks the moderator to confirm how the report ends. */
  onSettle: (report: DmReport, settlement: Settlement) => void;
}

/** Who was reported for their direct messages, by whom, and what they wrote. */
export function ReportCard({ slug, report, onSettle }: Props) {
  const { status, createdAt, reason, reportedUser, reportedBy, messages, handledBy, handledAt, note } =
    report;
  const theme = useTheme();
  const age = useTimeLabel(createdAt, timeAgo);
  // Called for pending reports too, since a hook can't depend on the status; the label is used
  // only when there is a handler.
  const handledAge = useTimeLabel(handledAt, timeAgo);
  const t = useT(dmReportMessages);
  const { unknown } = useT(commonMessages);
  const { openPath } = useShell();
  // Kept apart from the name that is shown, because the search further down must not look for the
  // word that replaces a missing one.
  const ownName = reportedUser?.name?.trim();
  // A name of spaces is trimmed to an empty string, which || replaces as well; ?? would let it
  // through.
  const name = ownName || unknown;
  // Without a handler there is no line at all, and a note isn't shown on its own.
  const handled = () => {
    if (!handledBy) return null;
    // An empty time is filtered out, so no stray space is left after the name. With the English
    // texts, the name "Bo", the time "2 h ago" and the note "Warned" become "Handled by Bo 2 h ago
    // — Warned".
    const by = [t.handledBy(handledBy.name?.trim() || unknown), handledAge].filter(Boolean).join(" ");
    return by + (note ? ` — ${note}` : "");
  };
  const handledText = handled();
  // Nobody is called "unknown": without a name, the whole list is all that helps.
  const search = ownName ? `?search=${encoded(ownName)}` : "";
  // The settling buttons follow can.resolve and not the status, so the permission in the report
  // decides. The member button needs a reported user but not a name.
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Avatar user={reportedUser} size={40} />
        <View style={styles.texts}>
          <Text style={[styles.title, { color: theme.text }]}>
            {t.reported(reportedBy?.name?.trim() || unknown, name)}
          </Text>
          <View style={styles.facts}>
            <Text style={[styles.small, { color: theme.muted }]}>{t.reportedAgo(age)}</Text>
            {status !== "pending" && <Chip label={t.spamStatus(status)} />}
          </View>
        </View>
      </View>
      {!!reason && <Text style={[styles.text, styles.reason, { color: theme.text }]}>{reason}</Text>}
      {messages.length > 0 && (
        <View style={[styles.messages, { backgroundColor: theme.fill }]}>
          {messages.map((message, index) => (
            // The server names them by nothing else, and they stay as they were reported.
            // oxlint-disable-next-line react/no-array-index-key
            <ReportedMessage key={index} message={message} />
          ))}
        </View>
      )}
      <Text style={[styles.small, { color: theme.muted }]}>{t.onlyTheirMessages(name)}</Text>
      {handledText !== null && <Text style={[styles.small, { color: theme.muted }]}>{handledText}</Text>}
      <View style={styles.buttons}>
        {report.can.resolve && (
          <>
            <Button label={t.markHandled} onPress={() => onSettle(report, "handled")} />
            <Button
              label={t.dismissReport}
              variant="secondary"
              onPress={() => onSettle(report, "dismissed")}
            />
          </>
        )}
        {reportedUser && (
          <Button
            label={t.seeMember}
            accessibilityLabel={t.seeMemberA11y(name)}
            variant="secondary"
            onPress={() => openPath(groupAddress(slug, `admin/medlemmer${search}`))}
          />
        )}
      </View>
    </View>
  );
}

/**
 * A component of its own because the time label is a hook: called in the loop over the messages,
 * the number of hooks would change with their number. The text is selectable so that a moderator
 * can copy it.
 */
function ReportedMessage({ message: { text, createdAt } }: { message: DmReport["messages"][number] }) {
  const theme = useTheme();
  return (
    <View>
      <Text selectable style={[styles.text, { color: theme.text }]}>
        {text}
      </Text>
      <Text style={[styles.small, { color: theme.muted }]}>{useTimeLabel(createdAt, timeAgo)}</Text>
    </View>
  );
}

/**
 * Text sizes are set here and colours come from the theme at each use, so the card follows a
 * change of theme.
 */
const styles = StyleSheet.create({
  card: { gap: 10, padding: 14 },
  head: { flexDirection: "row", alignItems: "center", gap: 12 },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 16, fontWeight: "600" },
  facts: { flexDirection: "row", flexWrap: "wrap", columnGap: 8, rowGap: 4 },
  text: { fontSize: 15, lineHeight: 21, fontWeight: "400" },
  small: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  reason: { fontStyle: "italic" },
  messages: { gap: 8, padding: 12, borderRadius: 10 },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
