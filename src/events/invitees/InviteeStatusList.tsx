/*
 * Shows the tallies of an invitation list, a search field over its addresses, and the rows that
 * match. What is typed is kept in state, and a cleaned, deferred copy of it picks the rows that go
 * to `Answers`, which gives each status its word and colour for `AddressRows`. The tallies come
 * with the list and aren't counted from the rows, so a search leaves them as they are.
 */
import { useDeferredValue, useState } from "react";
import { StyleSheet, View } from "react-native";
import { FieldRow } from "@/ui/rows/FieldRow";
import { Section } from "@/ui/rows/Section";
import { Text } from "@/ui/Text";
import { formatCount } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { inviteOnlyMessages } from "../inviteOnlyMessages";
import type { InviteeList } from "../records";
import { AddressRows } from "./AddressRows";

/** Who of those invited has answered, and what. */
export function InviteeStatusList({ list: { invitees, counts } }: { list: InviteeList }) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  const locale = useLocale();
  const [typed, setTyped] = useState("");
  // The field shows `typed` at once, while the rows may lag a render behind, so a long list
  // doesn't hold up the keyboard. " Ida " searches for "ida"; blanks alone become "", which every
  // address contains, so all rows show.
  const filter = useDeferredValue(typed.trim().toLowerCase());
  const count = (n: number) => formatCount(n, locale);
  // Only the search text is put in small letters here, so the match counts on addresses that are
  // stored that way.
  const matches = invitees.filter(({ email }) => email.includes(filter));
  return (
    <Section title={t.statusHeading}>
      <View style={styles.counts}>
        <Text style={[styles.attending, { color: theme.text }]}>
          {t.attendingOf(count(counts.attending), count(counts.total))}
        </Text>
        <Text style={[styles.rest, { color: theme.muted }]}>
          {t.restCounts(count(counts.declined), count(counts.notResponded))}
        </Text>
      </View>
      {invitees.length > 0 && (
        <FieldRow
          label={t.filterInvitees}
          labelHidden
          placeholder={t.filterInvitees}
          value={typed}
          onChangeText={setTyped}
          autoCapitalize="none"
          autoCorrect={false}
        />
      )}
      {matches.length > 0 ? (
        // Another search begins at its first rows.
        <Answers key={filter} invitees={matches} />
      ) : (
        <Text style={[styles.nobody, { color: theme.muted }]}>
          {invitees.length > 0 ? t.noMatches : t.noInvitees}
        </Text>
      )}
    </Section>
  );
}

function Answers({ invitees }: Pick<InviteeList, "invitees">) {
  const theme = useTheme();
  const t = useT(inviteOnlyMessages);
  // Keyed by the status as the record spells it. The lookup below has no fallback, so a further
  // status needs its entry here first.
  const statuses = {
    attending: { text: t.statusAttending, colour: theme.primary },
    declined: { text: t.statusDeclined, colour: theme.danger },
    not_responded: { text: t.statusNotResponded, colour: theme.muted },
  };
  return <AddressRows rows={invitees.map(({ email, status }) => ({ email, status: statuses[status] }))} />;
}

const styles = StyleSheet.create({
  counts: { gap: 2, paddingHorizontal: 16, paddingVertical: 10 },
  attending: { fontSize: 16, fontWeight: "400" },
  rest: { fontSize: 13, lineHeight: 18, fontWeight: "400" },
  nobody: { paddingHorizontal: 16, paddingVertical: 14, fontSize: 15, fontWeight: "400" },
});
