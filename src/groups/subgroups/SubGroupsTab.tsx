/*
 * Lists a group's sub-groups and lets the user search them once there are more than a few. The
 * typed text is trimmed and debounced into `search`, which picks the pages to read, the words for
 * an empty list and the way of counting. Rows and paging come from the hooks; a press on a row
 * opens that group's address.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useShell } from "@/shell/useShell";
import { SearchField } from "@/ui/controls/SearchField";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { TabList } from "@/ui/lists/TabList";
import { useDebounced } from "@/ui/lists/useDebounced";
import { Empty } from "@/ui/panels/Empty";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { groupAddress } from "../groupAddress";
import { groupMessages } from "../groupMessages";
import { RowLine } from "../page/RowLine";
import type { Group } from "../records";
import { NAME_START, SubGroupRow } from "./SubGroupRow";
import { usePagedList } from "@/ui/lists/usePagedList";
import { useSubGroups } from "./useSubGroups";

const SEARCH_AFTER_MS = 250;
/** With more sub-groups than this, they can be searched. */
const FEW = 4;

interface Props {
  group: Group;
  refreshGroup: () => Promise<unknown>;
}

/** The groups right below a group. */
export function SubGroupsTab({ group, refreshGroup }: Props) {
  const t = useT(groupMessages);
  const { openPath } = useShell();
  const [typed, setTyped] = useState("");
  // Goes by the group's own count and not by the rows found, so the field stays when a search
  // finds nothing. With 4 sub-groups there is no field, with 5 there is.
  const searchable = group.subGroupCount > FEW;
  // When the count falls to 4 the field goes, and its text must count as empty, or the list would
  // stay filtered with no way to clear it.
  const search = useDebounced(searchable ? typed.trim() : "", SEARCH_AFTER_MS);
  const subGroups = useSubGroups(group.slug, search);
  const { rows, hasMore } = subGroups;
  const { fade, listProps } = usePagedList(subGroups, {
    empty: <Empty title={search ? t.noSubgroupsMatch(search) : t.noSubgroupsYet} />,
    refreshes: refreshGroup,
  });
  const open = useLatest((slug: string) => openPath(groupAddress(slug)));

  // A search knows only the rows read so far: 20 rows with more to come give "20+", and rows that
  // haven't arrived count as 0.
  const count = search
    ? t.matches(`${rows?.length ?? 0}${hasMore ? "+" : ""}`)
    : t.subgroups(group.subGroupCount);
  return (
    <TabList
      {...listProps}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Arrive fade={fade}>
          <SubGroupRow subGroup={item} parent={group.name} onOpen={open} />
        </Arrive>
      )}
      ItemSeparatorComponent={Line}
      ListHeaderComponent={
        searchable ? (
          <>
            <SearchField value={typed} onChangeText={setTyped} placeholder={t.searchSubgroups} />
            <Count text={count} />
          </>
        ) : null
      }
    />
  );
}

function Count({ text }: { text: string }) {
  const { subtle } = useTheme();
  return <Text style={[styles.count, { color: subtle }]}>{text}</Text>;
}

/**
 * Defined outside the component, so that it stays the same component type and React doesn't mount
 * the lines anew at each render.
 */
const Line = () => <RowLine start={NAME_START} />;

const styles = StyleSheet.create({
  count: { marginHorizontal: CARD_INSET + GUTTER, marginVertical: 4, fontSize: 13, fontWeight: "400" },
});
