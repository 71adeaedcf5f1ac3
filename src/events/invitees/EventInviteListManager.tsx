/*
 * Reads the saved list of an event and lets the user edit it as text, with a preview of who would
 * be added and removed. The typed text and the lists it is compared with live in the parent and
 * come back through onType; null and an empty array mean that the box follows the saved list. A
 * save parses the text, sends the valid addresses along with the known lists, and then either
 * returns the box to following or keeps what was typed meanwhile. Below it stands the status of
 * those already invited.
 */
import { useDeferredValue, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useApi } from "@/session/api/ApiContext";
import { leavesOpen } from "@/session/api/mayHaveArrived";
import { ErrorLine } from "@/ui/ErrorLine";
import { useSubmit } from "@/ui/forms/useSubmit";
import { LiveRegion } from "@/ui/LiveRegion";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { useRetry } from "@/ui/waiting/useRetry";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import type { InviteeList, SavedInviteeList } from "../records";
import { EmailDisclosure } from "./EmailDisclosure";
import { diffInvitees, inviteListProblem, parseInviteEmails } from "./inviteEmails";
import { InviteeStatusList } from "./InviteeStatusList";
import { InviteListInput } from "./InviteListInput";
import { addresses, saveInvitees, useInviteeList } from "./useInviteeList";

interface Props {
  eventId: number;
  /** What somebody has typed and not saved; null while the box shows the list as it is saved. */
  typed: string | null;
  /** What the saved list may have held since somebody began to type. */
  known: string[][];
  onType: (typed: string | null, known: string[][]) => void;
}

/** The list of those invited to an event as it is saved: it can be changed and saved by itself. */
export function EventInviteListManager(props: Props) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  const { tryAgain } = useT(commonMessages);
  const { data: list, isError, refetch } = useInviteeList(props.eventId);
  const retry = useRetry(refetch);
  // Data goes before the error: if a later reading fails, the list already read stays on the
  // screen and the typed text can still be edited.
  if (list) return <InviteList {...props} list={list} />;
  return (
    <Section>
      <LiveRegion style={styles.state}>
        <Text
          role={isError ? "alert" : undefined}
          style={[styles.text, { color: isError ? theme.danger : theme.muted }]}
        >
          {isError ? t.listUnreadable : t.loadingList}
        </Text>
      </LiveRegion>
      {(isError || retry.busy) && <ButtonRow label={tryAgain} {...retry} />}
    </Section>
  );
}

function InviteList({ eventId, list, typed, known: knownSince, onType }: Props & { list: InviteeList }) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  const api = useApi();
  const { running, error, setError, submit } = useSubmit();
  // Until somebody types, the box follows the list.
  const savedText = addresses(list).join("\n");
  // An emptied box is an empty string, not null, so it stays empty instead of falling back to the
  // saved list.
  const text = typed ?? savedText;
  // Before anybody types, the saved addresses are the one known list. More than one means that a
  // save went unanswered; then typing the saved text again doesn't make the box follow the list,
  // since that text may no longer be what is saved.
  const known = knownSince.length > 0 ? knownSince : [addresses(list)];
  // Runs after the answer, when the user may have typed on; useLatest lets it see the typed text
  // of that moment rather than the one from the press. If they differ, the text stays and is
  // compared with the list just saved.
  const begin = useLatest((sent: string, saved: SavedInviteeList) => {
    // What was typed meanwhile isn't saved yet.
    if (typed === sent) onType(null, []);
    else onType(typed, [addresses(saved)]);
  });
  const [saved, setSaved] = useState<SavedInviteeList | null>(null);
  // Parsing follows a deferred copy of the text, so a long list doesn't hold up typing. The
  // preview and the button may lag a little behind the box.
  const parsed = parseInviteEmails(useDeferredValue(text));
  const { added, removed } = diffInvitees(known, parsed.valid);
  // Also decides whether the button can be pressed, so a text that changes nobody can't be sent.
  const differs = added.length > 0 || removed.length > 0;
  const diff = t.diff(added.length, removed.length);

  const saveList = async () => {
    // Parsed afresh from the text itself, because the deferred result above may still belong to an
    // earlier one.
    const written = parseInviteEmails(text);
    const problem = inviteListProblem(written);
    // The result of the last save would otherwise stand beside the error or the progress of this
    // one.
    setSaved(null);
    if (problem) {
      // The box says itself when there are too many.
      setError(problem === "invalid" ? t.fixInvalid : null);
      return;
    }
    const send = async () => {
      const answer = await saveInvitees(api, eventId, written.valid, known).catch((failure: unknown) => {
        // The server may hold either the old list or this one, so both count as known: [[a]]
        // becomes [[a], [a, b]] after a and b were sent. The failure is thrown on for submit to
        // report.
        if (leavesOpen(failure)) onType(text, [...known, written.valid]);
        throw failure;
      });
      setSaved(answer);
      // Gets the text as it was sent, to be compared with what is typed by now.
      begin(text, answer);
    };
    await submit("save", send, t.listFailed);
  };
  return (
    <>
      <Section>
        <InviteListInput
          value={text}
          onChange={(now) =>
            now === savedText && known.length === 1 ? onType(null, []) : onType(now, known)
          }
          parsed={parsed}
        />
        <View style={styles.changes}>
          {differs ? (
            <>
              <Text
                aria-label={`${t.diffLabel}: ${diff}`}
                style={[styles.text, styles.line, { color: theme.text }]}
              >
                {diff}
              </Text>
              <EmailDisclosure summary={t.addedList(added.length)} emails={added} />
              <EmailDisclosure summary={t.removedList(removed.length)} emails={removed} />
            </>
          ) : (
            <Text style={[styles.text, styles.line, { color: theme.muted }]}>{t.noChanges}</Text>
          )}
          <LiveRegion>
            {saved && (
              <Text style={[styles.text, styles.line, { color: theme.text }]}>
                {t.savedList(saved.added, saved.removed, saved.autoApproved)}
              </Text>
            )}
          </LiveRegion>
          <ErrorLine text={error} style={[styles.text, styles.line]} />
        </View>
        <ButtonRow
          label={t.saveList}
          busy={running !== null}
          disabled={!differs || inviteListProblem(parsed) !== null}
          onPress={() => void saveList()}
        />
      </Section>
      <InviteeStatusList list={list} />
    </>
  );
}

const styles = StyleSheet.create({
  state: { padding: 16 },
  changes: { paddingVertical: 8 },
  text: { fontSize: 14, lineHeight: 20, fontWeight: "400" },
  line: { paddingHorizontal: 16, paddingVertical: 4 },
});
