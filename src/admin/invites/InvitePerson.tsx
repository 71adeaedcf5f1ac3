/*
 * Turns what is typed in one field into two kinds of offer: people found by a search, and a button
 * when the text is an e-mail address. Both end in `invite`, which sends through `sendOnce`, marks
 * the group's cached invitations as outdated and puts a confirmation in the footer.
 * `InvitesScreen` keeps its list under that same key, so a new invitation turns up there without a
 * call between the two. A failure appears as the section's error, with the name or address in
 * front.
 */
import { useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import type { GroupInvite, Invitee } from "@/admin/records";
import { fullName } from "@/messages/names";
import { PersonRow } from "@/messages/recipients/PersonRow";
import { useRecipientSearch } from "@/messages/recipients/queries";
import { recipientSearchMessages } from "@/messages/recipients/recipientSearchMessages";
import { useApi } from "@/session/api/ApiContext";
import { createSendOnce } from "@/session/api/sendOnce";
import { serverMessage } from "@/session/api/serverMessage";
import { queryClient } from "@/session/cache/queryClient";
import { sendTyped } from "@/ui/forms/sendTyped";
import { useSubmit } from "@/ui/forms/useSubmit";
import { LiveRegion } from "@/ui/LiveRegion";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { sectionTexts } from "@/ui/rows/sectionTexts";
import { FieldRow } from "@/ui/rows/FieldRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { adminKey } from "../frame/adminKey";
import { inviteMessages } from "./inviteMessages";
import { typedEmail } from "./typedEmail";

/** Invites one person: somebody whom the user can write to, by name, or anyone by their e-mail address. */
export function InvitePerson({ slug }: { slug: string }) {
  const theme = useTheme();
  const t = useT(inviteMessages);
  const failures = useT(recipientSearchMessages);
  const locale = useLocale();
  const api = useApi();
  const [typed, setTyped] = useState("");
  // The confirmation in the footer. It takes the place of the help text until the next invitation
  // starts and sets it back to null.
  const [sent, setSent] = useState<string | null>(null);
  // While something is `running`, the found people are hidden and can't be pressed. The e-mail row
  // stays and shows itself as busy, so the spinner beside the field is needed only when there is
  // no address.
  const { running, error, submit } = useSubmit();
  // Made once, in the state's initialiser, and kept as long as the component is mounted. Made anew
  // on each render, it would know nothing of an earlier attempt.
  const [sendOnce] = useState(() => createSendOnce<Invitee, GroupInvite>());
  const search = useRecipientSearch(typed);

  const wanted = typed.trim();
  const email = typedEmail(typed);
  // `search.text` can lag behind the field, so earlier results may stay listed while newer ones
  // are fetched. An emptied field hides them at once.
  const people = wanted !== "" && search.text !== "" ? (search.results ?? []) : [];
  const isSearching = wanted !== "" && search.isFetching;
  // Says that nobody was found only when the finished search was for exactly this text. With
  // "Anna" typed and `search.text` still "Ann", an empty result proves nothing about "Anna", and
  // this stays false.
  const isNobody = wanted !== "" && search.text === wanted && !search.isFetching && people.length === 0;

  const invite = async (invitee: Invitee, who: string) => {
    setSent(null);
    const send = () =>
      sendOnce(invitee, {
        // The key comes from `sendOnce` and has to go along with the body to the server.
        send: async (body, key) => (await api.invite(slug, body, key)).data,
        // One that was withdrawn or answered meanwhile has no link any more.
        find: async (made) => {
          // Asked only to see whether it fails; the address itself isn't used. A rejection keeps
          // `made` from being returned as an invitation that still stands.
          await api.inviteUrl(made.id);
          return made;
        },
      });
    // The field may have the next one by then.
    const tell = (failure: unknown) => `${who}: ${serverMessage(failure, t.somethingWentWrong)}`;
    // `typed` is the text from the render in which the button was pressed, so what is written
    // afterwards doesn't change it.
    const isSent = await submit("save", () => sendTyped(typed, setTyped, send), tell);
    // After a failure too: the invitation may be on its way although the answer was lost.
    void queryClient.invalidateQueries({ queryKey: adminKey(slug, "invites") });
    // A typed address carries `email` and gets the general confirmation; a person from the search
    // carries `userId` and is named in it.
    if (isSent) setSent("email" in invitee ? t.invitationSent : t.invitationSentTo(who));
  };

  return (
    <Section
      title={t.invitePerson}
      error={error}
      footer={
        <>
          <LiveRegion>
            {sent !== null && <Text style={[sectionTexts.footer, { color: theme.green }]}>{sent}</Text>}
          </LiveRegion>
          {sent === null && <Text style={[sectionTexts.footer, { color: theme.muted }]}>{t.inviteHelp}</Text>}
        </>
      }
    >
      <View>
        <View style={styles.field}>
          <View style={styles.input}>
            <FieldRow
              label={t.nameLabel}
              labelHidden
              placeholder={t.namePlaceholder}
              value={typed}
              onChangeText={setTyped}
              autoCapitalize="none"
              autoCorrect={false}
            />
          </View>
          {(isSearching || (running !== null && email === null)) && <ActivityIndicator color={theme.muted} />}
        </View>
        <LiveRegion>
          {running === null && isNobody && email === null && (
            <Text style={[styles.nobody, { color: theme.muted }]}>
              {search.failed ? failures.failed(search.failed) : t.noPeopleFound}
            </Text>
          )}
        </LiveRegion>
      </View>
      {running === null &&
        people.map((user) => (
          <PersonRow
            key={user.id}
            user={user}
            onPress={() => void invite({ userId: user.id }, fullName(user, locale))}
          />
        ))}
      {email !== null && (
        <ButtonRow
          icon="mail-outline"
          label={t.sendInvitationTo(email)}
          busy={running !== null}
          onPress={() => void invite({ email }, email)}
        />
      )}
    </Section>
  );
}

const styles = StyleSheet.create({
  field: { flexDirection: "row", alignItems: "center", paddingEnd: 16 },
  input: { flex: 1 },
  nobody: { paddingHorizontal: 16, paddingBottom: 12, fontSize: 15, fontWeight: "400" },
});
