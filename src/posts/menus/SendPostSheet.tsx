/*
 * Lets the user pick one person and sends them the link with an optional note. The form exists
 * only while the sheet is open, so the picked person and the query start empty each time. The
 * group has to load before candidates show, because its openness decides whether everybody or only
 * members may be offered. Picking fills `person`, which enables the button; a successful send then
 * clears the note, refreshes the conversations and closes the sheet.
 */
import { useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useGroup } from "@/groups/queries";
import type { Group } from "@/groups/records";
import { dmMessages } from "@/messages/dmMessages";
import { PersonRow } from "@/messages/recipients/PersonRow";
import { useGroupRecipients, useRecipientSearch } from "@/messages/recipients/queries";
import { RecipientField } from "@/messages/recipients/RecipientField";
import { recipientSearchMessages } from "@/messages/recipients/recipientSearchMessages";
import { Footing } from "@/platform/presses/Footing";
import { postMessages } from "@/posts/postMessages";
import { useApi } from "@/session/api/ApiContext";
import { keptSend } from "@/session/api/keptSend";
import { conversationsKey } from "@/session/cache/keys";
import { queryClient } from "@/session/cache/queryClient";
import { sendFirstMessage } from "@/messages/sendFirstMessage";
import type { Person } from "@/session/records";
import { useSelfId } from "@/session/useSelfId";
import { Button } from "@/ui/controls/Button";
import { TextField } from "@/ui/controls/TextField";
import { useKeptText } from "@/ui/forms/useKeptText";
import { useSubmit } from "@/ui/forms/useSubmit";
import { Sheet } from "@/ui/sheets/Sheet";
import { ErrorLine } from "@/ui/ErrorLine";
import { LiveRegion } from "@/ui/LiveRegion";
import { useStillShown } from "@/ui/useStillShown";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { postIsPublic } from "./postIsPublic";
import { shareMessage } from "./shareLink";
import { SheetHeading } from "./SheetHeading";

interface SendPostSheetProps {
  open: boolean;
  groupSlug: string;
  /** What is sent opens for everybody, and not only for the group's members. */
  isPublic: boolean;
  /**
   * Also part of the keys under which the note and the send are kept, so two posts with different
   * links don't share them.
   */
  link: string;
  onClose: () => void;
}

/** Sends a link to one person, with a few words if the user has some. */
export function SendPostSheet({ open, ...props }: SendPostSheetProps) {
  const t = useT(postMessages);
  return (
    <Sheet open={open} onClose={props.onClose} maxHeightRatio={0.85}>
      <SheetHeading>{t.sendAsMessage}</SheetHeading>
      {open && <SendForm {...props} />}
    </Sheet>
  );
}

function SendForm({ groupSlug, isPublic, link, onClose }: Omit<SendPostSheetProps, "open">) {
  const api = useApi();
  const toast = useToast();
  const t = useT(postMessages);
  const { messageNotSent } = useT(dmMessages);
  // `submit` wants a function from failure to text; here every failure gets the same one.
  const notSent = () => messageNotSent;
  const { send: sendLabel } = useT(commonMessages);
  const { running, error, submit } = useSubmit();
  const isShown = useStillShown();
  const { data: group } = useGroup(groupSlug);
  const [person, setPerson] = useState<Person | null>(null);
  const [query, setQuery] = useState("");
  // The key leaves the person out, so choosing somebody else keeps the words already written.
  const note = useKeptText(`note:${link}`);

  // Gets the recipient as an argument, so unpicking or changing the person while the message is on
  // its way affects neither the request nor the toast. If sending fails, nothing after it runs:
  // the note stays and the sheet remains open for another go.
  const send = async (to: Person) => {
    const message = { people: [to.id], text: shareMessage(link, note.text) };
    // Person and link together name this send. The same link to persons 5 and 7 uses two keys,
    // while another go at person 5 comes back to the first.
    await sendFirstMessage(api, message, keptSend(`share:${to.id}:${link}`));
    note.drop();
    // Not awaited: the toast and the closing needn't wait for conversations to load again.
    void queryClient.invalidateQueries({ queryKey: conversationsKey });
    toast(t.sentTo(to.name ?? ""));
    // The user may have closed it meanwhile, and opened another.
    if (isShown()) onClose();
  };
  return (
    <>
      <RecipientField
        picked={person ? [person] : []}
        onUnpick={() => setPerson(null)}
        query={query}
        onQuery={setQuery}
        autoFocus
      />
      {group && (
        <Candidates
          group={group}
          membersOnly={!postIsPublic(group, isPublic)}
          query={query}
          picked={person}
          onPick={(chosen) => {
            // There is room for one person only: picking 7 after 5 replaces 5, who then appears
            // among the candidates again.
            setPerson(chosen);
            // An empty query brings back the suggestions in place of the search results.
            setQuery("");
          }}
        />
      )}
      <View style={styles.foot}>
        <TextField
          multiline
          value={note.text}
          onChangeText={note.change}
          placeholder={t.sendNote}
          aria-label={t.sendNote}
          style={styles.note}
        />
        <ErrorLine gap={12} text={error} style={styles.text} />
        <Button
          label={sendLabel}
          disabled={!person}
          busy={running !== null}
          onPress={() => person && void submit("save", () => send(person), notSent, note.text)}
        />
      </View>
    </>
  );
}

interface CandidatesProps {
  group: Group;
  /**
   * Narrows both the suggestions and the search to the group, and shows the line that says so.
   */
  membersOnly: boolean;
  query: string;
  picked: Person | null;
  onPick: (person: Person) => void;
}

function Candidates({ group, membersOnly, query, picked, onPick }: CandidatesProps) {
  const theme = useTheme();
  const selfId = useSelfId();
  const { groupMembers } = useT(dmMessages);
  const failures = useT(recipientSearchMessages);
  // Undefined means no limit to one group. The suggestions and the search must get the same scope,
  // or one of them could offer somebody for whom the link doesn't open.
  const scope = membersOnly ? group.slug : undefined;
  const members = useGroupRecipients(scope);
  const search = useRecipientSearch(query, { group: scope });
  // A query of spaces alone counts as empty and shows the suggestions. Either source can still be
  // undefined, which the next line turns into an empty list.
  const found = query.trim() === "" ? members?.items : search.results;
  // Applies to both sources: with ids 1, 2 and 3, where 1 is the user and 2 is picked, only 3 is
  // offered.
  const people = (found ?? []).filter(({ id }) => id !== selfId && id !== picked?.id);
  return (
    <ScrollView style={styles.people} keyboardShouldPersistTaps="handled">
      {membersOnly && (
        <Text style={[styles.text, styles.line, { color: theme.muted }]}>{groupMembers(group.name)}</Text>
      )}
      <LiveRegion>
        {search.failed && (
          <Text role="alert" style={[styles.text, styles.line, { color: theme.muted }]}>
            {failures.failed(search.failed)}
          </Text>
        )}
      </LiveRegion>
      {people.map((person) => (
        <Footing key={person.id}>
          <PersonRow user={person} onPress={() => onPick(person)} />
        </Footing>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  people: { flexGrow: 0, flexShrink: 1 },
  line: { paddingHorizontal: 20, paddingTop: 12 },
  text: { fontSize: 14, fontWeight: "400" },
  foot: { paddingHorizontal: 20, paddingVertical: 12, gap: 12 },
  note: { minHeight: 60 },
});
