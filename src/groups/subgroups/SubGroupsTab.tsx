import { useState } from "react";
import { StyleSheet } from "react-native";
import { useApi } from "@/session/api/ApiContext";
import { groupKey } from "@/session/cache/keys";
import { usePages } from "@/session/cache/usePages";
import { useShell } from "@/shell/useShell";
import { SearchField } from "@/ui/controls/SearchField";
import { CARD_INSET, GUTTER } from "@/ui/layout";
import { PageFooter } from "@/ui/lists/PageFooter";
import { TabList } from "@/ui/lists/TabList";
import { useDebounced } from "@/ui/lists/useDebounced";
import { useRefresh } from "@/ui/lists/useRefresh";
import { Empty } from "@/ui/panels/Empty";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { groupAddress } from "../groupAddress";
import { groupMessages } from "../groupMessages";
import { RowLine } from "../page/RowLine";
import type { Group } from "../records";
import { NAME_START, SubGroupRow } from "./SubGroupRow";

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
  const search = useDebounced(typed.trim(), SEARCH_AFTER_MS);
  const subGroups = useSubGroups(group.slug, search);
  const { rows, hasMore, error } = subGroups;
  const refreshControl = useRefresh(subGroups.reload, refreshGroup);
  const { show, fade } = useLoadGate(!subGroups.loading);
  const open = useLatest((slug: string) => openPath(groupAddress(slug)));

  const nothing = () => {
    if (!show) return <Loader />;
    return error ? null : <Empty title={search ? t.noSubgroupsMatch(search) : t.noSubgroupsYet} />;
  };
  const count = search
    ? t.matches(`${rows?.length ?? 0}${hasMore ? "+" : ""}`)
    : t.subgroups(group.subGroupCount);
  return (
    <TabList
      data={show ? rows : []}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Arrive fade={fade}>
          <SubGroupRow subGroup={item} parent={group.name} onOpen={open} />
        </Arrive>
      )}
      ItemSeparatorComponent={Line}
      ListHeaderComponent={
        group.subGroupCount > FEW ? (
          <>
            <SearchField value={typed} onChangeText={setTyped} placeholder={t.searchSubgroups} />
            <Count text={count} />
          </>
        ) : null
      }
      ListEmptyComponent={nothing()}
      ListFooterComponent={
        <PageFooter
          loading={subGroups.loadingMore}
          failed={error !== null}
          onRetry={() => void subGroups.retry()}
        />
      }
      onEndReached={subGroups.loadMore}
      onEndReachedThreshold={1}
      refreshControl={refreshControl}
    />
  );
}

function useSubGroups(slug: string, search: string) {
  const api = useApi();
  return usePages({
    key: groupKey(slug, "subgroups", search),
    ask: ({ cursor }) => api.subGroups(slug, { q: search, cursor }),
  });
}

function Count({ text }: { text: string }) {
  const { subtle } = useTheme();
  return <Text style={[styles.count, { color: subtle }]}>{text}</Text>;
}

const Line = () => <RowLine start={NAME_START} />;

const styles = StyleSheet.create({
  count: { marginHorizontal: CARD_INSET + GUTTER, marginVertical: 4, fontSize: 13, fontWeight: "400" },
});
