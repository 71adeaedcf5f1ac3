/*
 * Loads a group by the route's reference and shows its page, a waiting screen or a failure with a
 * retry. Once there is a record, `LoadedPage` settles which tab is active and hands the header,
 * the tab row and the tab's body to one shared list. Picking a tab changes the body below the same
 * header, while the chat entry leads to another path. The active tab also decides when the server
 * hears of a visit.
 */
import { useEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { GroupEventsTab } from "@/events/list/GroupEventsTab";
import { useApi } from "@/session/api/ApiContext";
import { useOffline } from "@/session/useAuth";
import { useShell } from "@/shell/useShell";
import { BackRow } from "@/ui/headers/BackRow";
import { useWayBack, type WayBack } from "@/ui/headers/useWayBack";
import { CARD_INSET } from "@/ui/layout";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { TabRow } from "@/ui/tabs/TabRow";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { AboutTab } from "../about/AboutTab";
import { DocumentsTab } from "../documents/DocumentsTab";
import { EmojisTab } from "../emojis/EmojisTab";
import { GalleryTab } from "../gallery/GalleryTab";
import { groupMessages } from "../groupMessages";
import { GroupHeader } from "../header/GroupHeader";
import { MembersTab } from "../members/MembersTab";
import { SuspensionNotice } from "../members/SuspensionNotice";
import { PostsTab } from "../posts/PostsTab";
import { useGroup } from "../queries";
import { afterVisit } from "../record/readAgain";
import type { Group, GroupTabKey } from "../records";
import { SubGroupsTab } from "../subgroups/SubGroupsTab";
import { TabbedList } from "./TabbedList";
import { CHAT, useChatTab } from "./useChatTab";
import { useTabChoice } from "./useTabChoice";

interface Props {
  slug: string;
  tab: GroupTabKey;
}

export function GroupPage({ slug, tab }: Props) {
  const { bg } = useTheme();
  const t = useT(groupMessages);
  const offline = useOffline();
  const { data: group, error, isLoading, isFetchedAfterMount, isStale, refetch } = useGroup(slug);
  useOnReturn(() => void refetch());
  const back = useWayBack();

  // A record in hand wins over an error: when a later read fails, the page stays and the failure
  // screen isn't shown.
  if (group) {
    // A stale copy from the cache counts as unsettled until a fetch has ended since mounting, even
    // one that failed; a copy that is still fresh counts at once.
    const settled = isFetchedAfterMount || !isStale;
    return (
      <LoadedPage
        group={group}
        routeRef={slug}
        routeTab={tab}
        settled={settled}
        refresh={refetch}
        back={back}
      />
    );
  }
  // Offline, the failure with its retry takes the place of the waiting screen even while the query
  // counts as loading. A 404 gets its own words, as checking the connection wouldn't help there.
  return (
    <View style={[styles.page, { backgroundColor: bg }]}>
      <BackRow />
      {isLoading && !offline ? (
        <LoadingScreen background={bg} />
      ) : (
        <LoadFailed
          background={bg}
          error={error}
          onRetry={refetch}
          failed={{ title: t.loadFailed, text: t.checkInternet }}
          answers={{ 404: { title: t.notFound, text: t.linkOutdated } }}
        />
      )}
    </View>
  );
}

interface LoadedProps {
  group: Group;
  routeRef: string;
  routeTab: GroupTabKey;
  /** The record isn't an old copy. */
  settled: boolean;
  refresh: () => Promise<unknown>;
  back: WayBack | undefined;
}

/**
 * Mounted only with a record, so its hooks can count on `group` without checks for a missing one.
 */
function LoadedPage({ group, routeRef, routeTab, settled, refresh, back }: LoadedProps) {
  const { ground } = useTheme();
  const t = useT(groupMessages);
  const { openPath } = useShell();
  const { tabs, active, pick } = useTabChoice(group, routeTab, settled);
  const chat = useChatTab(group, routeRef);
  useVisitMark(group, active);

  // Holds the group's own tabs; the chat entry is added behind them in the row, so it never
  // becomes a key that `TabBody` has to draw.
  const entries = tabs.map((key) => ({ key, label: t.tab(key) }));
  // The body's key is the active tab, so changing tabs mounts a new body and no state carries
  // over. The header can open the members only when that tab is among the group's.
  return (
    <TabbedList
      top={
        <View>
          <GroupHeader
            group={group}
            routeRef={routeRef}
            onOpenMembers={tabs.includes("medlemmer") ? () => pick("medlemmer") : undefined}
            back={back}
          />
          <SuspensionNotice group={group} />
          <View style={styles.tabs}>
            <TabRow
              tabs={chat ? [...entries, chat.tab] : entries}
              active={active}
              ground={ground}
              onPick={(key) => {
                // Chat opens its path and leaves the active tab as it was.
                if (key !== CHAT) pick(key);
                else if (chat) openPath(chat.path);
              }}
            />
          </View>
        </View>
      }
    >
      <TabBody key={active} tab={active} group={group} refreshGroup={refresh} />
    </TabbedList>
  );
}

function TabBody({ tab, ...body }: { tab: GroupTabKey; group: Group; refreshGroup: () => Promise<unknown> }) {
  // There is no default case: a new `GroupTabKey` needs its own case here, or nothing is returned
  // for it.
  switch (tab) {
    case "begivenheder":
      return <GroupEventsTab {...body} />;
    case "medlemmer":
      return <MembersTab {...body} />;
    case "medier":
      return <GalleryTab {...body} />;
    case "dokumenter":
      return <DocumentsTab {...body} />;
    case "undergrupper":
      return <SubGroupsTab {...body} />;
    case "emojis":
      return <EmojisTab {...body} />;
    case "om":
      return <AboutTab {...body} />;
    case "opslag":
      return <PostsTab {...body} />;
  }
}

/** Tells the server once that the user has seen what is new in the group. */
function useVisitMark({ slug, viewerMembership, unreadCount }: Group, active: GroupTabKey): void {
  const api = useApi();
  // A ref, because noting that the visit was sent needs no new drawing.
  const sent = useRef(false);
  // Opened on "om" with 3 unread, the page sends nothing until "opslag" is picked; with 0 unread
  // it waits until there are some. Viewers without an active membership are left out.
  const sees = active === "opslag" && viewerMembership?.status === "active" && unreadCount > 0;
  useEffect(() => {
    if (!sees || sent.current) return;
    // Set before the request goes out, so that the effect can't send a second one while the first
    // is unanswered, nor after a failure.
    sent.current = true;
    // Without an answer, the server may have been told all the same.
    api.updateMembership(slug, { hasVisited: true }).then(afterVisit, afterVisit);
  }, [sees, slug, api]);
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  tabs: { marginTop: 4, marginHorizontal: CARD_INSET },
});
