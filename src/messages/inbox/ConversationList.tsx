/*
 * Draws the searchable list of conversations, both for the inbox and for the requests. One query
 * brings both kinds, and the rows are split here by isRequest. What is typed is trimmed and
 * debounced before it reaches the query, together with the unread filter. The height of the search
 * field makes a round trip: it is measured in the list's header, handed to the parent, and comes
 * back as searchHeight for useTuckedSearch.
 */
import { useState } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { useIsFocused, useRouter } from "expo-router";
import { isSignedOut } from "@/session/isSignedOut";
import { useMe, useShell } from "@/shell/useShell";
import { SearchField } from "@/ui/controls/SearchField";
import { HeaderSpace, useHidingScroll } from "@/ui/headers/HidingHeader";
import { MessagesIcon } from "@/ui/icons/MessagesIcon";
import { CARD_INSET } from "@/ui/layout";
import { UnreadFilter } from "@/ui/lists/UnreadFilter";
import { useAnnouncedMatches } from "@/ui/lists/useAnnouncedMatches";
import { useDebounced } from "@/ui/lists/useDebounced";
import { usePagedList } from "@/ui/lists/usePagedList";
import { useRowsOpacity } from "@/ui/lists/useRowsOpacity";
import { useTuckedSearch } from "@/ui/lists/useTuckedSearch";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { dmMessages } from "../dmMessages";
import { isUnread, useConversations } from "../queries";
import type { Conversation } from "../records";
import { ConversationRow } from "./ConversationRow";
import { RequestsRow } from "./RequestsRow";

const SEARCH_AFTER_MS = 300;
const LONGEST_SEARCH = 100;

interface Props {
  requestsOnly?: boolean;
  searchHeight: number;
  onSearchHeight: (height: number) => void;
}

export function ConversationList({ requestsOnly = false, searchHeight, onSearchHeight }: Props) {
  const theme = useTheme();
  const t = useT(dmMessages);
  const router = useRouter();
  const { dockSpace } = useShell();
  const me = useMe();

  const [search, setSearch] = useState("");
  // Trimmed before the wait, so spaces alone never count as a search: "  ann " becomes "ann", and
  // "   " becomes the empty term that means no search.
  const term = useDebounced(search.trim(), SEARCH_AFTER_MS);
  const [onlyUnread, setOnlyUnread] = useState(false);
  const list = useConversations(useIsFocused(), { q: term, unreadOnly: onlyUnread });
  const { rows: conversations = [], error, hasMore } = list;

  const requests = conversations.filter(({ isRequest }) => isRequest);
  const inbox = conversations.filter(({ isRequest }) => !isRequest);
  const rows = requestsOnly ? requests : inbox;
  // Either source is enough, and a missing me counts as 0. The header also keeps the filter while
  // it is on; otherwise it would vanish with the last unread conversation and could not be turned
  // off.
  const hasUnread = (me?.badges.unreadConversationCount ?? 0) > 0 || inbox.some(isUnread);

  const filtering = term !== "" || onlyUnread;
  // Can be called ahead of its declaration because functions are hoisted, but t, term and
  // onlyUnread have to be set by this point.
  const nothing = emptyTitle();
  const failed = isSignedOut(error)
    ? ({ title: t.signInToSee, icon: "lock-closed-outline" } as const)
    : { title: t.loadFailed };
  // The chosen half replaces the query's own rows, so an inbox holding nothing but requests is
  // passed on as an empty list.
  const { show, fade, listProps } = usePagedList(
    { ...list, rows },
    {
      empty: (
        <Empty
          icon={requestsOnly ? "mail-open-outline" : <MessagesIcon size={44} color={theme.subtle} />}
          title={nothing}
          text={requestsOnly || filtering ? undefined : t.noMessagesHint}
        />
      ),
      // The search field above stays: another search may be what the user wants next.
      failed: <LoadFailed error={error} onRetry={list.retry} failed={failed} />,
    },
  );
  const { opacity } = useRowsOpacity(list);
  // The key is null without a filter and otherwise differs for each combination: unread only with
  // "ann" gives "true:ann". The second argument holds the announcement back while there is an
  // error or list.previous is set.
  useAnnouncedMatches(
    filtering ? `${onlyUnread}:${term}` : null,
    show && !list.previous && !error,
    rows.length > 0 ? t.conversationCount(rows.length, hasMore) : nothing,
  );
  // The narrowest reason wins: a search without matches is reported as such even when the unread
  // filter is on too.
  function emptyTitle(): string {
    if (term !== "") return t.noMatches;
    if (onlyUnread) return t.noUnread;
    return requestsOnly ? t.noRequests : t.noMessagesYet;
  }

  // The ref is taken out of the scroll props and given to useTuckedSearch instead; top is dropped
  // so that it doesn't reach the FlatList.
  const { top: _top, ref: handOver, ...scroll } = useHidingScroll();
  const { minHeight, ...tucked } = useTuckedSearch<FlatList<Conversation>>(searchHeight, handOver);
  // One function for all rows: ConversationRow is memoised, and an arrow made anew at each render
  // would redraw every one of them.
  const open = useLatest((id: number) => router.push(`/beskeder/${id}`));

  // The order of the spreads matters: a later set replaces props of the same name from an earlier
  // one, and those written out below win over all three. minHeight isn't among them, as it belongs
  // to the content's style.
  return (
    <FlatList
      {...scroll}
      {...tucked}
      {...listProps}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Arrive fade={fade} opacity={opacity}>
          <ConversationRow conversation={item} onPress={open} />
        </Arrive>
      )}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ minHeight, paddingBottom: dockSpace + 8 }}
      ListHeaderComponent={
        <View style={styles.header}>
          <HeaderSpace />
          <View onLayout={({ nativeEvent }) => onSearchHeight(Math.round(nativeEvent.layout.height))}>
            <SearchField
              value={search}
              onChangeText={setSearch}
              placeholder={t.searchHint}
              maxLength={LONGEST_SEARCH}
            />
          </View>
          {!requestsOnly && (hasUnread || onlyUnread) && (
            <UnreadFilter on={onlyUnread} onChange={setOnlyUnread} style={styles.filter} />
          )}
          {!requestsOnly && show && requests.length > 0 && (
            <RequestsRow count={requests.length} onPress={() => router.push("/beskeder/anmodninger")} />
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  header: { paddingBottom: 8 },
  filter: { marginHorizontal: CARD_INSET, marginTop: 8 },
});
