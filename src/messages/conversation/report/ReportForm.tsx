import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useQuery } from "@tanstack/react-query";
import { dmMessages } from "@/messages/dmMessages";
import { firstName, fullName } from "@/messages/names";
import type { Conversation, NewReport, ReportTargets } from "@/messages/records";
import { otherUsers } from "@/messages/titleUsers";
import { useApi } from "@/session/api/ApiContext";
import { keptSend } from "@/session/api/keptSend";
import { sendOnce } from "@/session/api/sendOnce";
import type { Person } from "@/session/records";
import { Avatar } from "@/ui/Avatar";
import { Button } from "@/ui/controls/Button";
import { Switch } from "@/ui/controls/Switch";
import { TextField } from "@/ui/controls/TextField";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useSubmit } from "@/ui/forms/useSubmit";
import { notificationAsync, NotificationFeedbackType } from "@/ui/haptics";
import { PageFooter } from "@/ui/lists/PageFooter";
import { ErrorLine } from "@/ui/ErrorLine";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Choice } from "./Choice";
import type { SentReport } from "./ReportSheet";

interface ReportFormProps {
  person: Person | null;
  conversation: Conversation;
  onSent: (report: SentReport) => void;
}

/** Who is reported, to whom, and why. */
export function ReportForm({ person: given, conversation, onSent }: ReportFormProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const common = useT(commonMessages);
  const locale = useLocale();
  const others = otherUsers(conversation);
  const [person, setPerson] = useState(given ?? (others.length === 1 ? others[0] : undefined));
  // These stay when the user names somebody else.
  const [note, setNote] = useState("");
  const [block, setBlock] = useState(false);
  const { data: targets, isError, isFetching, refetch } = useReportTargets(conversation.id, person);
  return (
    <View style={styles.form}>
      <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
        {common.report}
      </Text>
      <Text style={[styles.text, { color: theme.muted }]}>
        {targets?.toStaff ? t.reportIntroStaff : t.reportIntro}
      </Text>
      {others.length > 1 && (
        <View role="radiogroup" aria-label={t.whoToReport} style={styles.choices}>
          <Heading text={t.whoToReport} />
          {others.map((other) => (
            <Choice
              key={other.id}
              label={fullName(other, locale)}
              leading={<Avatar user={other} size={32} />}
              chosen={other.id === person?.id}
              onPress={() => setPerson(other)}
            />
          ))}
        </View>
      )}
      {person && !targets && (
        <PageFooter loading={!isError || isFetching} failed={isError} onRetry={refetch} />
      )}
      {person && targets && (
        <Details
          conversation={conversation}
          person={person}
          targets={targets}
          note={note}
          onNote={setNote}
          block={block}
          onBlock={setBlock}
          onSent={onSent}
        />
      )}
    </View>
  );
}

function useReportTargets(conversation: number, person: Person | undefined) {
  const api = useApi();
  return useQuery({
    queryKey: ["dm", "reportTargets", conversation, person?.id],
    queryFn: async () => (await api.reportTargets(conversation, person?.id ?? 0)).data,
    enabled: person !== undefined,
  });
}

interface DetailsProps {
  conversation: Conversation;
  person: Person;
  targets: ReportTargets;
  note: string;
  onNote: (note: string) => void;
  block: boolean;
  onBlock: (block: boolean) => void;
  onSent: (report: SentReport) => void;
}

function Details({ conversation, person, targets, onSent, ...details }: DetailsProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const api = useApi();
  const name = firstName(person, useLocale());
  const { running, error, submit } = useSubmit();
  const [chosen, setChosen] = useState<{ person: number; group: number } | null>(null);
  const { note, block } = details;
  const { toStaff, groups, alreadyReported, can } = targets;

  // A choice among one person's groups says nothing about the next person's.
  const wanted = chosen?.person === person.id ? chosen.group : groups.length === 1 ? groups[0]?.id : null;
  const group = groups.find(({ id }) => id === wanted);
  const send = async () => {
    const report: NewReport = {
      userId: person.id,
      groupId: toStaff ? null : (group?.id ?? null),
      reason: note.trim() || null,
      block,
    };
    const making = {
      send: async (body: NewReport, key: string) => (await api.report(conversation.id, body, key)).data,
    };
    // Also when the sheet has closed without an answer, it is the same one.
    const memory = keptSend(`report:conversation:${conversation.id}:${person.id}`);
    const result = await sendOnce(report, making, memory);
    notificationAsync(NotificationFeedbackType.Success).catch(() => {});
    onSent({ person, result, group: toStaff ? null : (group?.name ?? "") });
  };

  const refusal = () => {
    if (alreadyReported) return toStaff ? t.alreadyReportedStaff(name) : t.alreadyReported(name);
    return can.report ? null : t.cannotReport(name);
  };
  const refused = refusal();
  if (refused !== null) return <Text style={[styles.text, { color: theme.text }]}>{refused}</Text>;
  return (
    <>
      {toStaff ? (
        <View style={styles.choices}>
          <Heading text={t.reportGoesTo} />
          <View style={styles.staff}>
            <Ionicons name="shield-checkmark-outline" size={20} color={theme.text} />
            <Text style={[styles.kavro, { color: theme.text }]}>Kavro</Text>
          </View>
        </View>
      ) : (
        <View role="radiogroup" aria-label={t.whichAdmins} style={styles.choices}>
          <Heading text={t.whichAdmins} />
          {groups.map(({ id, name: label }) => (
            <Choice
              key={id}
              label={label}
              leading={<Ionicons name="people-outline" size={20} color={theme.muted} />}
              chosen={id === wanted}
              onPress={() => setChosen({ person: person.id, group: id })}
            />
          ))}
        </View>
      )}
      <View style={styles.choices}>
        <Heading text={t.whatHappened} />
        <TextField
          multiline
          value={note}
          onChangeText={details.onNote}
          aria-label={t.whatHappened}
          placeholder={toStaff ? t.whatHappenedPlaceholderStaff : t.whatHappenedPlaceholder}
        />
      </View>
      <View style={styles.block}>
        <Text aria-hidden style={[styles.blockLabel, { color: theme.text }]}>
          {t.alsoBlock(name)}
        </Text>
        <Switch value={block} onValueChange={details.onBlock} accessibilityLabel={t.alsoBlock(name)} />
      </View>
      <ErrorLine gap={16} text={error} style={styles.text} />
      <Button
        label={t.sendReport}
        variant="destructive"
        disabled={!toStaff && !group}
        busy={running !== null}
        onPress={() => void submit("save", send, () => t.reportNotSent, note)}
      />
    </>
  );
}

function Heading({ text }: { text: string }) {
  const theme = useTheme();
  return <Text style={[styles.heading, { color: theme.text }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  form: { gap: 16, paddingHorizontal: 20, paddingBottom: 16 },
  title: { fontSize: 20, fontWeight: "700" },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  choices: { gap: 8 },
  heading: { fontSize: 14, fontWeight: "600" },
  staff: { flexDirection: "row", alignItems: "center", gap: 10, minHeight: 32 },
  kavro: { fontSize: 16, fontWeight: "700" },
  block: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: 44 },
  blockLabel: { flex: 1, fontSize: 16, fontWeight: "400" },
});
