/*
 * Shows the user's groups in a scroll view, as search results or as a tree that can be folded and
 * reordered. The parent owns the search text, the measured height of the field and the order mode;
 * they come in as props, and changes to the first two go back through callbacks. `MyGroups` picks
 * what to show from the state of the query, and `Tree` turns the groups into rows for
 * `ReorderList` and saves its moves.
 */
import { useDeferredValue } from "react";
import { Keyboard, ScrollView, StyleSheet, View } from "react-native";
import { announce } from "@/platform/spoken/announce";
import { outOfReach } from "@/platform/spoken/outOfReach";
import { useOffline } from "@/session/useAuth";
import { useShell } from "@/shell/useShell";
import { SearchField } from "@/ui/controls/SearchField";
import { HeaderSpace, useHidingScroll } from "@/ui/headers/HidingHeader";
import { useRefresh } from "@/ui/lists/useRefresh";
import { useTuckedSearch } from "@/ui/lists/useTuckedSearch";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { OfflineState } from "@/ui/panels/OfflineState";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { groupAddress } from "../groupAddress";
import { groupsMessages } from "../groupsMessages";
import { useSaveGroupOrder } from "../order/useSaveGroupOrder";
import { useMyGroups } from "../queries";
import type { GroupSummary } from "../records";
import { FoundGroups } from "./FoundGroups";
import { useGroupFolds } from "./groupFolds";
import { buildGroupTree, moveInTree, sameMove, treeOrder, visibleRows } from "./groupTree";
import { ReorderList } from "./ReorderList";
import { useDrawnRows, type DrawnRows } from "./useDrawnRows";

interface Props {
  search: string;
  onSearch: (text: string) => void;
  searchHeight: number;
  onSearchHeight: (height: number) => void;
  reordering: boolean;
}

/** The user's groups as a tree, or those whose names hold what is searched for. */
export function MyGroups({ search, onSearch, searchHeight, onSearchHeight, reordering }: Props) {
  const t = useT(groupsMessages);
  const { openPath, dockSpace } = useShell();
  const offline = useOffline();
  const { data: groups, error, isLoading, refetch } = useMyGroups();
  const { show, fade } = useLoadGate(!isLoading);
  const refreshControl = useRefresh(refetch);
  // `top` and `ref` are taken out so that the rest can be spread on the ScrollView. The ref goes
  // through `useTuckedSearch`, which needs the scroll view as well.
  const { top: _top, ref: handOver, ...scroll } = useHidingScroll();
  // This handler wraps the one from `scroll`, so in the JSX it must come after that spread, or the
  // drawn rows would no longer follow the scrolling.
  const { drawn, onScroll } = useDrawnRows(scroll.onScroll);
  const { minHeight, ...tucked } = useTuckedSearch<ScrollView>(searchHeight, handOver);

  // The search is cleared on the way out, so the user comes back to the whole tree.
  const openPage = (group: GroupSummary, page?: string) => {
    Keyboard.dismiss();
    onSearch("");
    openPath(groupAddress(group.slug, page));
  };
  const open = useLatest((group: GroupSummary) => openPage(group));
  const openAdmin = useLatest((group: GroupSummary) => openPage(group, "admin"));

  // A press and a key show at once; hundreds of rows may follow a moment later.
  const query = useDeferredValue(search.trim().toLowerCase());
  // The field is dimmed by `reordering` at once, while the list changes mode with this later
  // value.
  const inOrderMode = useDeferredValue(reordering);
  const explore = () => openPath("/grupper");

  // The order of the checks matters. Being offline comes first, as a loader could otherwise stand
  // there for as long as the connection is gone, but it counts only without groups: those already
  // fetched are still shown. An empty list is told apart from a failed load, where `groups` is
  // undefined.
  const body = () => {
    if (!groups && offline) return <OfflineState onRetry={refetch} />;
    if (!show) return <Loader label={t.loadingMine} />;
    if (!groups) return <LoadFailed error={error} onRetry={refetch} failed={{ title: t.loadMineFailed }} />;
    if (groups.length === 0) {
      return (
        <Empty
          icon="people-outline"
          title={t.noGroupsYet}
          action={{ label: t.allGroups, onPress: explore }}
        />
      );
    }
    // Order mode wins over a query, because moves need the complete list and not a part of it.
    return (
      <Arrive fade={fade}>
        <View
          onLayout={({ nativeEvent }) => onSearchHeight(Math.round(nativeEvent.layout.height))}
          style={[styles.search, reordering && styles.dimmed]}
          {...outOfReach(reordering)}
        >
          <SearchField
            value={search}
            onChangeText={onSearch}
            placeholder={t.searchAll}
            label={t.searchAllLabel}
          />
        </View>
        {query !== "" && !inOrderMode ? (
          <FoundGroups groups={groups} query={query} onOpen={open} onAdmin={openAdmin} />
        ) : (
          <Tree groups={groups} drawn={drawn} reordering={inOrderMode} onOpen={open} onAdmin={openAdmin} />
        )}
      </Arrive>
    );
  };
  return (
    <ScrollView
      {...scroll}
      onScroll={onScroll}
      {...tucked}
      refreshControl={refreshControl}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{
        minHeight: groups?.length ? minHeight : undefined,
        paddingBottom: dockSpace + 8,
      }}
    >
      <HeaderSpace />
      {body()}
    </ScrollView>
  );
}

interface TreeProps {
  groups: GroupSummary[];
  drawn: DrawnRows;
  reordering: boolean;
  onOpen: (group: GroupSummary) => void;
  onAdmin: (group: GroupSummary) => void;
}

/**
 * Builds the rows and carries out moves. While the order is being changed, folds and levels are
 * left out: every group is a row at level 1, so a row's index is also its index in `order`. `move`
 * relies on this for `from` and `to`.
 */
function Tree({ groups, reordering, ...props }: TreeProps) {
  const t = useT(groupsMessages);
  const folds = useDeferredValue(useGroupFolds());
  const saveOrder = useSaveGroupOrder();
  const order = treeOrder(groups);
  const rows = reordering
    ? order.map((group) => ({ group, level: 1, childIds: [], collapsed: false }))
    : visibleRows(buildGroupTree(groups), folds);

  // False tells the list that nothing changed. Otherwise the new order is saved without waiting
  // for the result, and the move is announced. `at` counts from 0, so a group that lands at 2
  // among six is announced as number 3 of 6.
  const move = (from: number, to: number, scan: boolean): boolean => {
    const moved = moveInTree(order, from, to, scan);
    const group = order[from];
    if (!moved || !group) return false;
    void saveOrder(sameMove(moved, group));
    announce(t.moved(group.name, moved.at + 1, order.length));
    return true;
  };
  return <ReorderList rows={rows} reordering={reordering} onMove={move} {...props} />;
}

/**
 * A dimmed field takes no touches, so no search can begin while the order is being changed.
 */
const styles = StyleSheet.create({
  search: { paddingBottom: 8 },
  dimmed: { opacity: 0.4, pointerEvents: "none" },
});
