/*
 * Shows the events to come or the past ones, below a header with the switch between them and, if
 * wanted, a button for a new event. The chosen period is the only state kept here; with the group
 * and `attending` it tells `useEvents` what to read, and `usePagedList` turns the result into the
 * props of the list. A return to the screen reads the events again, and a tap on a card opens the
 * event's own page.
 */
import { useState, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useShell } from "@/shell/useShell";
import { Button } from "@/ui/controls/Button";
import { useHidingScroll } from "@/ui/headers/HidingHeader";
import { CARD_INSET } from "@/ui/layout";
import { TabList } from "@/ui/lists/TabList";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { Empty } from "@/ui/panels/Empty";
import { Segmented } from "@/ui/tabs/Segmented";
import { useT } from "@/ui/text/localisation";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { markTap } from "@/ui/waiting/loadClock";
import { EventCard } from "../card/EventCard";
import { eventMessages, type When } from "../eventMessages";
import { useEvents } from "../queries";
import type { EventRecord } from "../records";
import { usePagedList } from "@/ui/lists/usePagedList";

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

/**
 * The order here is the order of the segments on screen.
 */
const WHEN: readonly When[] = ["upcoming", "past"];
/**
 * React Native's lists want text as a key, while an event's id is a number.
 */
const keyOf = (event: EventRecord) => String(event.id);

/** Events to come, or those that have been. */
export function EventList({ group = "", attending = false, header, onCreate, empty, refreshGroup }: Props) {
  // The defaults above give the widest list: "" as the group stands for all of the user's groups,
  // and without `attending` the events are asked for as "all".
  const t = useT(eventMessages);
  const { openPath, dockSpace } = useShell();
  // `top` is taken out so that it isn't spread onto the list with the rest, and `ref` is passed on
  // under the name `listRef`.
  const { top: _top, ref: listRef, ...scroll } = useHidingScroll();
  const [when, setWhen] = useState<When>("upcoming");
  const events = useEvents(group, attending ? "mine" : "all", when);
  // `empty` may be left out or name just one period; the panel then gets its heading without a
  // text.
  const { fade, listProps } = usePagedList(events, {
    empty: (
      <Empty
        icon="calendar-outline"
        title={when === "past" ? t.noPastHeading : t.noUpcomingHeading}
        text={empty?.[when]}
      />
    ),
    refreshes: refreshGroup,
  });
  // Nothing waits for this reading, so its promise is dropped on purpose.
  useOnReturn(() => void events.reload());

  const open = useLatest(({ id }: EventRecord) => openPath(`/begivenheder/${id}`));
  // The tap is marked before the state changes, and so before the render that the change brings
  // about.
  const change = (key: When) => {
    markTap();
    setWhen(key);
  };

  // Of props with the same name the later one wins: `listProps` over `scroll`, and those written
  // out below over both. Keep this order when adding one.
  return (
    <TabList
      {...scroll}
      listRef={listRef}
      {...listProps}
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
      contentContainerStyle={{ paddingBottom: dockSpace }}
    />
  );
}

/**
 * The button moves to a line of its own when it doesn't fit beside the switch, as it may with long
 * labels or large type.
 */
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
