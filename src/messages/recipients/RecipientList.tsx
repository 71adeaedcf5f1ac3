/*
 * Lists the people it is given as rows and hands the pressed one to onPick; it neither searches
 * nor filters. The search comes along for the empty list alone, where Nobody turns its state into
 * a loader, a reason or nothing. The header stands above the rows and above the empty state alike.
 */
import type { ReactElement } from "react";
import { FlatList, StyleSheet } from "react-native";
import type { Person } from "@/session/records";
import { GuardedCell } from "@/ui/lists/GuardedCell";
import { LiveRegion } from "@/ui/LiveRegion";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Loader } from "@/ui/waiting/Loader";
import { dmMessages } from "../dmMessages";
import { PersonRow } from "./PersonRow";
import { recipientSearchMessages } from "./recipientSearchMessages";
import type { useRecipientSearch } from "./queries";

interface RecipientListProps {
  people: readonly Person[];
  /**
   * Read only while people is empty: with rows in sight, a running or failed search isn't shown
   * here.
   */
  search: ReturnType<typeof useRecipientSearch>;
  header: ReactElement | null;
  selfId?: number | null;
  bottomSpace?: number;
  onPick: (person: Person) => void;
}

/** The people to choose from, or why there are none. */
export function RecipientList({ people, search, header, selfId, bottomSpace, onPick }: RecipientListProps) {
  return (
    <FlatList
      data={people}
      CellRendererComponent={GuardedCell}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <PersonRow user={item} selfId={selfId} onPress={() => onPick(item)} />}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={header}
      ListEmptyComponent={<Nobody search={search} />}
      contentContainerStyle={{ paddingBottom: bottomSpace }}
      style={styles.list}
    />
  );
}

/**
 * Fetching goes first, so no outcome is told while an answer is still awaited. After that an empty
 * text shows nothing, since nobody was looked for; else a failure goes before the plain word that
 * nobody was found.
 */
function Nobody({ search: { text, isFetching, failed } }: Pick<RecipientListProps, "search">) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const failures = useT(recipientSearchMessages);
  return (
    <LiveRegion>
      {isFetching ? (
        <Loader fill={false} />
      ) : (
        text !== "" && (
          <Text accessibilityRole="alert" style={[styles.nobody, { color: theme.muted }]}>
            {failed ? failures.failed(failed) : t.noRecipients(text)}
          </Text>
        )
      )}
    </LiveRegion>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  nobody: { padding: 24, fontSize: 14, lineHeight: 20, fontWeight: "400", textAlign: "center" },
});
