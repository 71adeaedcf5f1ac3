import { useEffect, useState } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { useIsFocused, useRouter } from "expo-router";
import { isSignedOut } from "@/session/isSignedOut";
import { useMe, useShell } from "@/shell/useShell";
import { SearchField } from "@/ui/controls/SearchField";
import { HeaderSpace, useHidingScroll } from "@/ui/headers/HidingHeader";
import { MessagesIcon } from "@/ui/icons/MessagesIcon";
import { CARD_INSET } from "@/ui/layout";
import { PageFooter } from "@/ui/lists/PageFooter";
import { UnreadFilter } from "@/ui/lists/UnreadFilter";
import { useAnnouncedMatches } from "@/ui/lists/useAnnouncedMatches";
import { useDebounced } from "@/ui/lists/useDebounced";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { useRefresh } from "@/ui/lists/useRefresh";
import { useTuckedSearch } from "@/ui/lists/useTuckedSearch";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { dmMessages } from "../dmMessages";
import { isUnread, useConversations } from "../queries";
import type { Conversation } from "../records";
import { ConversationRow } from "./ConversationRow";
import { RequestsRow } from "./RequestsRow";

const SEARCH_AFTER_MS = 300;
const LONGEST_SEARCH = 100;
const NONE: Conversation[] = [];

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
  const term = useDebounced(search.trim(), SEARCH_AFTER_MS);
  const [onlyUnread, setOnlyUnread] = useState(false);
  const list = useConversations(useIsFocused(), { q: term, unreadOnly: onlyUnread });
  const { conversations = NONE, error, hasMore, moreFailed, loadMore } = list;
  const { show, fade } = useLoadGate(!list.loading);
  useOnReturn(() => void list.reload());

  const requests = conversations.filter(({ isRequest }) => isRequest);
  const inbox = conversations.filter(({ isRequest }) => !isRequest);
  const rows = requestsOnly ? requests : inbox;
  const hasUnread = (me?.badges.unreadConversationCount ?? 0) > 0 || inbox.some(isUnread);

  // A page may hold only what belongs to the other screen.
  const searchesOn = rows.length === 0 && hasMore && !moreFailed;
  useEffect(() => {
    if (searchesOn) loadMore();
  }, [searchesOn, loadMore]);

  const filtering = term !== "" || onlyUnread;
  const nothing = emptyTitle();
  useAnnouncedMatches(
    filtering ? `${onlyUnread}:${term}` : null,
    show && !list.previous && !error && !searchesOn,
    rows.length > 0 ? t.conversationCount(rows.length, hasMore) : nothing,
  );
  function emptyTitle(): string {
    if (term !== "") return t.noMatches;
    if (onlyUnread) return t.noUnread;
    return requestsOnly ? t.noRequests : t.noMessagesYet;
  }

  const { top: _top, ref: handOver, ...scroll } = useHidingScroll();
  const { minHeight, ...tucked } = useTuckedSearch<FlatList<Conversation>>(searchHeight, handOver);
  const open = useLatest((id: number) => router.push(`/beskeder/${id}`));
  const refreshControl = useRefresh(list.reload);

  const failed = isSignedOut(error)
    ? ({ title: t.signInToSee, icon: "lock-closed-outline" } as const)
    : { title: t.loadFailed };

  return (
    <FlatList
      {...scroll}
      {...tucked}
      data={show ? rows : NONE}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Arrive fade={fade}>
          <ConversationRow conversation={item} onPress={open} />
        </Arrive>
      )}
      refreshControl={refreshControl}
      keyboardShouldPersistTaps="handled"
      onEndReached={loadMore}
      onEndReachedThreshold={0.5}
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
      ListEmptyComponent={
        // The search field above stays: another search may be what the user wants next.
        error && !list.conversations ? (
          <LoadFailed error={error} onRetry={list.reload} failed={failed} />
        ) : show && !searchesOn ? (
          <Empty
            icon={requestsOnly ? "mail-open-outline" : <MessagesIcon size={44} color={theme.subtle} />}
            title={nothing}
            text={requestsOnly || filtering ? undefined : t.noMessagesHint}
          />
        ) : (
          <Loader />
        )
      }
      ListFooterComponent={
        <PageFooter loading={list.loadingMore && rows.length > 0} failed={moreFailed} onRetry={loadMore} />
      }
    />
  );
}

const styles = StyleSheet.create({
  header: { paddingBottom: 8 },
  filter: { marginHorizontal: CARD_INSET, marginTop: 8 },
});
