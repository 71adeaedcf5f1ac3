import { useState, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useShell } from "@/shell/useShell";
import { Button } from "@/ui/controls/Button";
import { useHidingScroll } from "@/ui/headers/HidingHeader";
import { CARD_INSET } from "@/ui/layout";
import { PageFooter } from "@/ui/lists/PageFooter";
import { TabList } from "@/ui/lists/TabList";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { useRefresh } from "@/ui/lists/useRefresh";
import { Empty } from "@/ui/panels/Empty";
import { Segmented } from "@/ui/tabs/Segmented";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { markTap } from "@/ui/waiting/loadClock";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { EventCard } from "../card/EventCard";
import { eventMessages, type When } from "../eventMessages";
import { useEvents } from "../queries";
import type { EventRecord } from "../records";

interface Props {
  /** A group's slug; without it, the events of all the user's groups. */
  group?: string;
  /** Only the events that the user holds or has answered. */
  attending?: boolean;
  /** Stands above the list's own controls. */
  header?: ReactNode;
  /** Puts a button for a new event beside them. */
  onCreate?: () => void;
  /** What to say below the heading when there are none. */
  empty?: Partial<Record<When, string>>;
  /** What else a pull refreshes. */
  refreshGroup?: () => Promise<unknown>;
}

const WHEN: readonly When[] = ["upcoming", "past"];
const keyOf = (event: EventRecord) => String(event.id);

/** Events to come, or those that have been. */
export function EventList({ group = "", attending = false, header, onCreate, empty, refreshGroup }: Props) {
  const t = useT(eventMessages);
  const { openPath, dockSpace } = useShell();
  const { top: _top, ref: listRef, ...scroll } = useHidingScroll();
  const [when, setWhen] = useState<When>("upcoming");
  const { rows, error, loadingMore, loadMore, reload, retry } = useEvents(
    group,
    attending ? "mine" : "all",
    when,
  );
  const { show, fade } = useLoadGate(rows !== undefined || error !== null);
  useOnReturn(() => void reload());
  const refreshControl = useRefresh(reload, async () => refreshGroup?.());

  const open = useLatest(({ id }: EventRecord) => openPath(`/begivenheder/${id}`));
  const change = (key: When) => {
    markTap();
    setWhen(key);
  };

  const nothing = () => {
    if (!show) return <Loader />;
    if (error) return null;
    const title = when === "past" ? t.noPastHeading : t.noUpcomingHeading;
    return <Empty icon="calendar-outline" title={title} text={empty?.[when]} />;
  };
  return (
    <TabList
      {...scroll}
      listRef={listRef}
      data={show ? rows : []}
      keyExtractor={keyOf}
      renderItem={({ item }) => (
        <Arrive fade={fade}>
          <EventCard event={item} onPress={open} />
        </Arrive>
      )}
      ListHeaderComponent={
        <>
          {header}
          <View style={styles.controls}>
            <Segmented
              options={WHEN.map((key) => ({ key, label: t.when(key) }))}
              value={when}
              onChange={change}
              accessibilityLabel={t.showWhen}
              style={styles.when}
            />
            {onCreate && (
              <Button
                size="small"
                icon="add"
                label={t.create}
                accessibilityLabel={t.createEvent}
                onPress={onCreate}
              />
            )}
          </View>
        </>
      }
      ListEmptyComponent={nothing()}
      ListFooterComponent={
        <PageFooter loading={loadingMore} failed={show && error !== null} onRetry={retry} />
      }
      onEndReached={loadMore}
      onEndReachedThreshold={1}
      refreshControl={refreshControl}
      contentContainerStyle={{ paddingBottom: dockSpace }}
    />
  );
}

const styles = StyleSheet.create({
  controls: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 8,
    paddingHorizontal: CARD_INSET,
    paddingTop: 4,
    paddingBottom: 12,
  },
  when: { marginHorizontal: 0, marginVertical: 0 },
});
