/*
 * Filters the user's groups by name and draws each match as a card, with a link to its
 * administration for those who may moderate. The same filter feeds a spoken summary, which waits
 * for a pause in typing. Neither the query nor the result is stored here; both follow from the
 * props.
 */
import { useEffect, useEffectEvent } from "react";
import { StyleSheet, View } from "react-native";
import { Footing } from "@/platform/presses/Footing";
import { announce } from "@/platform/spoken/announce";
import { CARD_INSET } from "@/ui/layout";
import { Empty } from "@/ui/panels/Empty";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { groupsMessages } from "../groupsMessages";
import type { GroupSummary } from "../records";
import { AdminLink } from "./AdminLink";
import { GroupButton } from "./GroupButton";
import { groupRow } from "./groupRow";

const ANNOUNCE_AFTER_MS = 600;
const MOST_NAMES = 3;

interface Props {
  groups: readonly GroupSummary[];
  /** In lower case. */
  query: string;
  onOpen: (group: GroupSummary) => void;
  onAdmin: (group: GroupSummary) => void;
}

/** The user's groups whose names hold a text, in their own order. */
export function FoundGroups({ groups, query, onOpen, onAdmin }: Props) {
  const theme = useTheme();
  const { noneFound } = useT(groupsMessages);
  const found = matches(groups, query);
  // An effect event sees the newest groups and texts without being a dependency. So a list that is
  // fetched again neither restarts the timer nor is announced once more.
  const tell = useEffectEvent((asked: string) => announce(firstNames(matches(groups, asked)) || noneFound));
  // Each new query clears the timer before it, so only a text that has stood for 600 ms is
  // announced. Leaving the screen clears it too.
  useEffect(() => {
    const timer = setTimeout(() => tell(query), ANNOUNCE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [query]);

  if (found.length === 0) return <Empty title={noneFound} />;
  return (
    <View style={styles.list}>
      {found.map((group) => (
        <Footing
          key={group.id}
          style={[groupRow, { backgroundColor: theme.card, borderColor: theme.cardBorder }]}
        >
          <GroupButton group={group} onPress={() => onOpen(group)} />
          <AdminLink group={group} onOpen={onAdmin} />
        </Footing>
      ))}
    </View>
  );
}

/**
 * Only the name is put in lower case here, so a query with a capital would never match.
 */
function matches(groups: readonly GroupSummary[], query: string): GroupSummary[] {
  return groups.filter(({ name }) => name.toLowerCase().includes(query));
}

/**
 * Five matches give "A, B, C …", three give no ellipsis. None give an empty string, which makes
 * `tell` fall back to `noneFound`.
 */
function firstNames(groups: readonly GroupSummary[]): string {
  const names = groups.slice(0, MOST_NAMES).map(({ name }) => name);
  return names.join(", ") + (groups.length > MOST_NAMES ? " …" : "");
}

const styles = StyleSheet.create({ list: { marginHorizontal: CARD_INSET, gap: 2 } });
