/*
 * Lays out an event's page as a scrolling column of cards: the main card, the description, common
 * questions, groups, attendees and the way to the discussion. The event comes in ready loaded, and
 * its rights decide which cards and edit buttons appear. Presses lead to other pages through the
 * shell's openPath, or for attendance requests through a push within the tab. Pulling down runs
 * the parent's refresh together with a renewed fetch of the attendee answers, and a join in the
 * main card runs the parent's refresh alone.
 */
import { useEffect, useRef } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { groupAddress } from "@/groups/groupAddress";
import { Pressable } from "@/platform/Pressable";
import { BlockBody } from "@/richText/body/BlockBody";
import type { BodyHandlers } from "@/richText/body/TextRuns";
import { queryClient } from "@/session/cache/queryClient";
import { useShell } from "@/shell/useShell";
import { BackRow } from "@/ui/headers/BackRow";
import { useHidingScroll } from "@/ui/headers/HidingHeader";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useRefresh } from "@/ui/lists/useRefresh";
import { Text } from "@/ui/Text";
import { formatCount } from "@/ui/text/counts";
import { useLocale, useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { eventMessages } from "../eventMessages";
import { eventKey } from "../keys";
import type { EventRecord } from "../records";
import { Attendees } from "./Attendees";
import { Block, Card } from "./Block";
import { EventFaq } from "./EventFaq";
import { eventFaqMessages } from "./eventFaqMessages";
import { MainCard } from "./MainCard";
import { useTabPush } from "@/shell/useTabPush";
import { useLatest } from "@/ui/useLatest";

interface Props {
  event: EventRecord;
  refresh: () => Promise<unknown>;
  /**
   * Asks for the requests to be opened straight away; it has an effect only for a viewer who
   * manages attendance.
   */
  showRequests: boolean;
}

/**
 * Optional sections leave no gap behind, since the column's spacing falls only between cards that
 * are there.
 */
export function EventPage({ event, refresh, showRequests }: Props) {
  const theme = useTheme();
  const t = useT(eventMessages);
  const faqTexts = useT(eventFaqMessages);
  const { openPath, dockSpace } = useShell();
  // The top value is taken out so that it isn't spread onto the ScrollView as a prop; ref is
  // passed by itself, and the rest are scroll props.
  const { top: _top, ref, ...scroll } = useHidingScroll();
  const openRequests = useRequests(event, showRequests);
  // The event and its answers are cached apart, so refreshing one doesn't renew the other. The key
  // matches all queries that begin with it, and "active" limits the fetch to those in use on
  // screen.
  const refreshControl = useRefresh(refresh, () =>
    queryClient.refetchQueries({ queryKey: eventKey(event.id, "rsvps"), type: "active" }),
  );

  const { id, can } = event;
  // An event without questions is treated like one with an empty list, and the block is left out.
  const faq = event.faq ?? [];
  // Shared by the description and the answers to common questions, so links and mentions in both
  // lead the same way.
  const links: BodyHandlers = {
    onOpenPath: openPath,
    onOpenProfile: (userId) => openPath(`/profil/${userId}`),
  };
  return (
    <ScrollView
      {...scroll}
      ref={ref}
      refreshControl={refreshControl}
      keyboardShouldPersistTaps="handled"
      style={{ backgroundColor: theme.ground }}
      contentContainerStyle={[styles.page, { paddingBottom: dockSpace + 12 }]}
    >
      <View>
        <BackRow />
        <MainCard event={event} onOpenPath={openPath} onJoined={() => void refresh()} />
      </View>
      <Details event={event} links={links} />
      {faq.length > 0 && (
        <Block title={faqTexts.heading}>
          <EventFaq faq={faq} links={links} />
        </Block>
      )}
      <Block
        title={t.groups}
        editLabel={t.editGroups}
        onEdit={can.manageEditors ? () => openPath(`/begivenheder/${id}?rediger=groups`) : undefined}
      >
        <Groups event={event} onOpenPath={openPath} />
      </Block>
      {can.readDiscussion !== false && (
        <Attendees event={event} onOpenPath={openPath} onOpenRequests={openRequests} />
      )}
      <Discussion postCount={event.postCount} onPress={() => openPath(`/begivenheder/${id}/diskussion`)} />
    </ScrollView>
  );
}

/** Opens the requests to attend, and by itself once when the page was opened for them. */
function useRequests({ id, can }: EventRecord, atOnce: boolean): () => void {
  // Must be called on every render like any hook, also when the viewer has no right to the
  // requests; the function returned is then simply not offered by the attendees block.
  const push = useTabPush();
  const open = useLatest(() => push(`/begivenheder/${id}/anmodninger`));
  // A ref and not state, as setting it needs no new render. It lasts as long as the page is
  // mounted.
  const opened = useRef(false);
  // If the right to manage attendance arrives only with a later version of the event, this turns
  // from false to true and the effect runs again, so the requests still open.
  const wanted = atOnce && can.manageAttendance === true;
  useEffect(() => {
    // Keeps it to one time: should the right go and come back after a refresh, wanted would turn
    // true again, and without this check the viewer would be thrown back to the requests.
    if (!wanted || opened.current) return;
    // Marked before opening, so a second run of the effect finds it set.
    opened.current = true;
    open();
  }, [wanted, open]);
  // The same function serves the link in the attendees block, where it may be used as often as one
  // likes.
  return open;
}

function Details({ event, links }: { event: EventRecord; links: BodyHandlers }) {
  const theme = useTheme();
  const t = useT(eventMessages);
  const { id, can, description, descriptionBlocks } = event;
  // An empty list of blocks counts as no description, and so does an empty string. With blocks []
  // and the description "Hello" this is true, and the body below gets null for the blocks so that
  // it falls back to the text.
  const isDescribed = !!descriptionBlocks?.length || !!description;
  // A reader gets no empty card, while an editor gets one with a placeholder and the button to
  // fill it in.
  if (!isDescribed && !can.edit) return null;
  return (
    <Block
      title={t.details}
      editLabel={t.editDetails}
      onEdit={can.edit ? () => links.onOpenPath(`/begivenheder/${id}?rediger=details`) : undefined}
    >
      {isDescribed ? (
        <BlockBody
          blocks={descriptionBlocks?.length ? descriptionBlocks : null}
          fallback={description ?? ""}
          links={links}
          selectable
        />
      ) : (
        <Text style={[styles.text, { color: theme.subtle }]}>{t.descriptionPlaceholder}</Text>
      )}
    </Block>
  );
}

/**
 * Each group is a chip that leads to the group's page; hitSlop widens the 36 high chip's touch
 * area to 44.
 */
function Groups({ event, onOpenPath }: { event: EventRecord; onOpenPath: (path: string) => void }) {
  const theme = useTheme();
  return (
    <View style={styles.groups}>
      {event.groups.map(({ id, slug, name }) => (
        <Pressable
          key={id}
          onPress={() => onOpenPath(groupAddress(slug))}
          accessibilityRole="link"
          aria-label={name}
          hitSlop={4}
          style={({ pressed }) => [styles.group, { backgroundColor: theme.fill }, pressed && styles.pressed]}
        >
          <Ionicons name="people-outline" size={16} color={theme.muted} />
          <Text style={[styles.text, styles.shrink, { color: theme.text }]}>{name}</Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The number follows the heading in brackets, written in the viewer's locale; with no posts it is
 * left out instead of showing 0.
 */
function Discussion({ postCount, onPress }: { postCount: number; onPress: () => void }) {
  const theme = useTheme();
  const locale = useLocale();
  const t = useT(eventMessages);
  return (
    <Card>
      <Pressable
        onPress={onPress}
        accessibilityRole="link"
        style={({ pressed }) => [styles.discussion, pressed && { backgroundColor: theme.surface }]}
      >
        <Text style={[styles.title, { color: theme.text }]}>
          {t.discussion}
          {postCount > 0 && (
            <Text
              style={[styles.count, { color: theme.muted }]}
            >{` (${formatCount(postCount, locale)})`}</Text>
          )}
        </Text>
        <Ionicons name="chevron-forward" size={20} color={theme.muted} />
      </Pressable>
    </Card>
  );
}

/**
 * The gap parts the direct children of the scrolling column. The back row and the main card share
 * one View there, so no gap comes between them.
 */
const styles = StyleSheet.create({
  page: { gap: 12 },
  text: { fontSize: 15, fontWeight: "400" },
  shrink: { flexShrink: 1 },
  groups: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  group: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    maxWidth: "100%",
    minHeight: 36,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 18,
  },
  pressed: { opacity: 0.7 },
  discussion: { flexDirection: "row", alignItems: "center", gap: 8, minHeight: 56, paddingHorizontal: 14 },
  title: { flex: 1, fontSize: 17, fontWeight: "700" },
  count: { fontWeight: "400" },
});
