/*
 * Shows the directory as one scrolling list in two modes. For most sorts the rows are the pages of
 * `useDirectory`, with `usePagedList` supplying what stands in for missing rows and at the end.
 * For "nearest" the list gets no rows at all, and its empty state draws `NearestList` instead. The
 * head, the hiding header and pull-to-refresh thus belong to the same list in both modes.
 */
import type { ReactNode } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { DRAG_ENDS_TYPING } from "@/platform/fields/dragEndsTyping";
import { useOffline } from "@/session/useAuth";
import { useShell } from "@/shell/useShell";
import { BarHeader } from "@/ui/headers/BarHeader";
import { HeaderSpace, HidingHeader, useHidingScroll } from "@/ui/headers/HidingHeader";
import { BAR_HEADER_H } from "@/ui/headers/measures";
import { LONG_LIST } from "@/ui/lists/longList";
import { useRefresh } from "@/ui/lists/useRefresh";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { OfflineState } from "@/ui/panels/OfflineState";
import { ButtonRow } from "@/ui/rows/ButtonRow";
import { Section } from "@/ui/rows/Section";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { groupAddress } from "../groupAddress";
import { groupsMessages, type DirectorySort } from "../groupsMessages";
import { useDirectory, useNearGroups } from "../queries";
import type { GroupSummary } from "../records";
import { GroupCard } from "./GroupCard";
import { NearestList } from "./NearestList";
import { usePagedList } from "@/ui/lists/usePagedList";

interface Props {
  text: string;
  sort: DirectorySort;
  publicOnly: boolean;
  head: ReactNode;
}

/** The groups as cards, one below the other. */
export function DirectoryGrid(props: Props) {
  const { explore } = useT(groupsMessages);
  return (
    <HidingHeader header={<BarHeader title={explore} />} height={BAR_HEADER_H}>
      <Cards {...props} />
    </HidingHeader>
  );
}

/**
 * One array for all renders, since a fresh `[]` each time would reach the list as changed data.
 */
const NONE: GroupSummary[] = [];

function Cards({ text, sort, publicOnly, head }: Props) {
  const t = useT(groupsMessages);
  const { openPath, dockSpace } = useShell();
  const offline = useOffline();
  // `top` is picked out only to keep it from being spread onto the list with the rest.
  const { top: _top, ref, ...scroll } = useHidingScroll();
  const nearest = sort === "nearest";
  // Both queries are called whatever the sort is, because hooks may not be called conditionally.
  // `nearest` tells the first one whether its answer is wanted.
  const near = useNearGroups(nearest, publicOnly);
  const directory = useDirectory(text, sort, publicOnly);
  const { fade, instead, footer, listProps } = usePagedList(directory, {
    empty: <Empty title={t.noneFound} />,
    failed: <LoadFailed error={directory.error} onRetry={directory.retry} failed={{ title: t.loadFailed }} />,
    end: (
      <Section>
        <ButtonRow icon="add" label={t.create} onPress={() => openPath("/grupper/opret")} />
      </Section>
    ),
    loading: t.loading,
    loadingMore: t.loadingMore,
  });
  // Pulling down fetches only what is on show.
  const refreshControl = useRefresh(nearest ? near.refetch : directory.reload);

  // The cards are memoized and compare `onPress`, so an inline function here would make each card
  // render again with the list.
  const open = useLatest(({ slug }: GroupSummary) => openPath(groupAddress(slug)));
  const card = (group: GroupSummary) => <GroupCard group={group} onPress={open} />;

  // What the list shows when it has no rows. "nearest" comes first because `NearestList` handles
  // being offline, failing and loading by itself. The offline panel is only for a directory
  // without rows; otherwise `usePagedList` decides.
  const nothing = () => {
    if (nearest) return <NearestList text={text} query={near} renderGroup={card} />;
    if (offline && !directory.rows) return <OfflineState onRetry={directory.reload} />;
    return instead;
  };
  // The order of the props matters: `data` comes after `listProps` and replaces its rows. With
  // "nearest" chosen, 40 loaded groups still give an empty list, which is what brings up
  // `ListEmptyComponent`.
  return (
    <FlatList
      {...LONG_LIST}
      {...scroll}
      ref={ref}
      {...listProps}
      data={nearest ? NONE : listProps.data}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <Arrive fade={fade}>{card(item)}</Arrive>}
      ItemSeparatorComponent={Gap}
      ListHeaderComponent={
        <>
          <HeaderSpace />
          {head}
        </>
      }
      ListEmptyComponent={nothing()}
      ListFooterComponent={<View style={styles.end}>{!nearest && footer}</View>}
      onEndReachedThreshold={0.6}
      refreshControl={refreshControl}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode={DRAG_ENDS_TYPING}
      contentContainerStyle={{ paddingBottom: dockSpace }}
    />
  );
}

/**
 * Declared outside `Cards` so that it stays the same component type; one made during render would
 * be mounted anew each time.
 */
function Gap() {
  return <View style={styles.gap} />;
}

const styles = StyleSheet.create({ gap: { height: 12 }, end: { paddingTop: 16 } });
