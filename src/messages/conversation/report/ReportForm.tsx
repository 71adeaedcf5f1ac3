/*
 * Collects a report on one person in a conversation and sends it. Once a person is known,
 * useReportTargets asks the server who would get the report, and the note and the send button wait
 * for that answer. The answer picks between staff and the administrators of a group, or leads
 * useRefusal to a sentence that is shown instead of the fields. Sending runs through useSubmit and
 * sendOnce, and the outcome goes to onSent.
 */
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
import { SheetForm } from "@/ui/sheets/SheetForm";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Choice } from "./Choice";
import type { SentReport } from "./ReportSheet";

interface ReportFormProps {
  person: Person | null;
  conversation: Conversation;
  /**
   * Called only after the server has answered the report. The group is null when it went to staff,
   * and otherwise the group's name.
   */
  onSent: (report: SentReport) => void;
}

/** Who is reported, to whom, and why. */
export function ReportForm({ person: given, conversation, onSent }: ReportFormProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const common = useT(commonMessages);
  const locale = useLocale();
  const others = otherUsers(conversation);
  // The only other participant needs no choosing. With several and none given, this stays
  // undefined, and the query waits until the user picks one. The prop counts at the first render
  // only; a later change of it has no effect.
  const [person, setPerson] = useState(given ?? (others.length === 1 ? others[0] : undefined));
  // These stay when the user names somebody else.
  const [note, setNote] = useState("");
  const [block, setBlock] = useState(false);
  const { data: targets, isError, isFetching, refetch } = useReportTargets(conversation.id, person);
  // Kept together with the person it was made for: going to somebody else and back brings the
  // choice back, unless a group was chosen for the other person meanwhile.
  const [chosen, setChosen] = useState<{ person: number; group: number } | null>(null);
  // A choice among one person's groups says nothing about the next person's.
  const wanted = chosen?.person === person?.id ? chosen?.group : undefined;
  // A single group is taken without asking. With two groups and no choice yet, neither test holds,
  // so group is undefined and the send button stays disabled. The same happens when the chosen
  // group is no longer in the list.
  const group = targets?.groups.find(({ id }, _, { length }) => id === wanted || length === 1);

  const { running, error, submit } = useSubmit();
  const sendReport = useSendReport(conversation.id);
  const refused = useRefusal(person, targets);
  // Holds once there is a person, an answer and no refusal. TypeScript also narrows through this
  // constant, which is why send and the markup can use person and targets without checking them
  // again.
  const isOpen = person !== undefined && targets !== undefined && refused === null;
  const send = async () => {
    if (!isOpen) return;
    // A report to staff names no group, even if one had been chosen.
    const groupId = targets.toStaff ? null : (group?.id ?? null);
    // A note of nothing but spaces is sent as null, not as blank text. If the request fails, send
    // ends here: no vibration, and onSent isn't called.
    const result = await sendReport({ userId: person.id, groupId, reason: note.trim() || null, block });
    notificationAsync(NotificationFeedbackType.Success).catch(() => {});
    onSent({ person, result, group: targets.toStaff ? null : (group?.name ?? "") });
  };
  // Once a person is named, just one of three parts shows below the list of people: the loading
  // footer, the refusal or the fields. An error from an earlier attempt is held back while the
  // fields are hidden, for instance while the next person's targets load.
  return (
    <SheetForm
      title={common.report}
      description={targets?.toStaff ? t.reportIntroStaff : t.reportIntro}
      error={isOpen ? error : null}
      buttons={
        isOpen && (
          <Button
            label={t.sendReport}
            variant="destructive"
            disabled={!targets.toStaff && !group}
            busy={running !== null}
            onPress={() => void submit("save", send, () => t.reportNotSent, note)}
          />
        )
      }
    >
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
      {refused !== null && <Text style={[styles.text, { color: theme.text }]}>{refused}</Text>}
      {isOpen && (
        <>
          <Recipients
            targets={targets}
            chosen={group?.id}
            onChoose={(id) => setChosen({ person: person.id, group: id })}
          />
          <View style={styles.choices}>
            <Heading text={t.whatHappened} />
            <TextField
              multiline
              value={note}
              onChangeText={setNote}
              aria-label={t.whatHappened}
              placeholder={targets.toStaff ? t.whatHappenedPlaceholderStaff : t.whatHappenedPlaceholder}
            />
          </View>
          <View style={styles.block}>
            <Text aria-hidden style={[styles.blockLabel, { color: theme.text }]}>
              {t.alsoBlock(firstName(person, locale))}
            </Text>
            <Switch
              value={block}
              onValueChange={setBlock}
              accessibilityLabel={t.alsoBlock(firstName(person, locale))}
            />
          </View>
        </>
      )}
    </SheetForm>
  );
}

/**
 * Asks who would receive a report on this person. The person's id is part of the query key, so the
 * answers for two people are cached apart and a change of person asks anew.
 */
function useReportTargets(conversation: number, person: Person | undefined) {
  const api = useApi();
  return useQuery({
    queryKey: ["dm", "reportTargets", conversation, person?.id],
    // The 0 only satisfies the type: the query is disabled without a person, and the form offers a
    // retry only when there is one.
    queryFn: async () => (await api.reportTargets(conversation, person?.id ?? 0)).data,
    enabled: person !== undefined,
  });
}

/**
 * Gives the function that sends a report. The name passed to keptSend holds the conversation and
 * the reported person, but not the note or the group, so a second try for the same person uses the
 * same name, and reports on two people use different ones.
 */
function useSendReport(conversation: number) {
  const api = useApi();
  const making = {
    // The key comes from sendOnce and has to travel with the report; it isn't made here.
    send: async (report: NewReport, key: string) => (await api.report(conversation, report, key)).data,
  };
  return (report: NewReport) =>
    // Also when the sheet has closed without an answer, it is the same one.
    sendOnce(report, making, keptSend(`report:conversation:${conversation}:${report.userId}`));
}

/** Why this person can't be reported from here. */
function useRefusal(person: Person | undefined, targets: ReportTargets | undefined): string | null {
  const t = useT(dmMessages);
  // Read before the early return, because useLocale is a hook and must run at every render.
  const name = firstName(person, useLocale());
  // Null here means that nothing is known yet, not that the report is allowed; isOpen therefore
  // checks targets as well.
  if (!targets) return null;
  const { toStaff, alreadyReported, can } = targets;
  // An earlier report is named first, so the user reads about it even when can.report is false
  // too.
  if (alreadyReported) return toStaff ? t.alreadyReportedStaff(name) : t.alreadyReported(name);
  return can.report ? null : t.cannotReport(name);
}

interface RecipientsProps {
  targets: ReportTargets;
  /**
   * Undefined while several groups are offered and none is picked.
   */
  chosen: number | undefined;
  onChoose: (group: number) => void;
}

/** Who gets the report: the administrators of a group, or the service's staff. */
function Recipients({ targets: { toStaff, groups }, chosen, onChoose }: RecipientsProps) {
  const theme = useTheme();
  const t = useT(dmMessages);
  // Staff is a plain statement with nothing to choose, while groups form a radio group. A single
  // group appears already marked, since the form has taken it.
  return toStaff ? (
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
      {groups.map(({ id, name }) => (
        <Choice
          key={id}
          label={name}
          leading={<Ionicons name="people-outline" size={20} color={theme.muted} />}
          chosen={id === chosen}
          onPress={() => onChoose(id)}
        />
      ))}
    </View>
  );
}

function Heading({ text }: { text: string }) {
  const theme = useTheme();
  return <Text style={[styles.heading, { color: theme.text }]}>{text}</Text>;
}

/**
 * The label beside the switch takes the remaining width, which keeps the switch at the far edge
 * and lets a long name wrap.
 */
const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  choices: { gap: 8 },
  heading: { fontSize: 14, fontWeight: "600" },
  staff: { flexDirection: "row", alignItems: "center", gap: 10, minHeight: 32 },
  kavro: { fontSize: 16, fontWeight: "700" },
  block: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: 44 },
  blockLabel: { flex: 1, fontSize: 16, fontWeight: "400" },
});
