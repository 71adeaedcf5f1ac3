import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useCardActions } from "@/posts/card/cardActions";
import type { CardMemory } from "@/posts/card/cardMemory";
import { PostCard } from "@/posts/card/PostCard";
import { FEED_SORTS, feedSortLabel } from "@/posts/order/feedSorts";
import { SortButton } from "@/posts/order/SortButton";
import { useOrder } from "@/posts/order/useOrder";
import { CARD_INSET } from "@/ui/layout";
import { TabList } from "@/ui/lists/TabList";
import { useRefresh } from "@/ui/lists/useRefresh";
import { useVisibleCards } from "@/ui/lists/useVisibleCards";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { groupFeedMessages } from "../groupFeedMessages";
import { groupMessages } from "../groupMessages";
import type { Group } from "../records";
import { groupPostsKey, useGroupPosts, withoutRepeats } from "./queries";
import { WelcomeCard } from "./WelcomeCard";
import { WriteRow } from "./WriteRow";

interface Props {
  group: Group;
  refreshGroup: () => Promise<unknown>;
}

/** A group's posts, with the group's greeting after the last one. */
export function PostsTab({ group, refreshGroup }: Props) {
  const { slug, can } = group;
  const t = useT(groupMessages);
  const sorts = useT(groupFeedMessages);
  const { sort, choose, waiting } = useOrder((order) => groupPostsKey(slug, order));
  const { rows, loading, error, hasMore, loadingMore, loadMore, reload } = useGroupPosts(slug, sort);
  const { show, fade } = useLoadGate(!loading && !waiting);
  const refreshControl = useRefresh(reload, refreshGroup);
  const actions = useCardActions();
  const { isActive, listProps } = useVisibleCards();
  const [memory] = useState<CardMemory>(() => new Map());

  const footer = () => {
    if (!show) return <Loader />;
    if (loadingMore) return <Loader fill={false} label={t.loadingMorePosts} />;
    if (error && !rows?.length) return <Failed />;
    return hasMore ? null : <WelcomeCard group={group} />;
  };
  return (
    <TabList
      data={show ? withoutRepeats(rows ?? []) : []}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Arrive fade={fade}>
          <PostCard post={item} showPinned active={isActive(item.id)} memory={memory} {...actions} />
        </Arrive>
      )}
      ItemSeparatorComponent={PostGap}
      ListHeaderComponent={
        <>
          {can.createPost && <WriteRow slug={slug} />}
          <View style={styles.sort}>
            <SortButton
              sort={sort}
              options={FEED_SORTS}
              onChange={choose}
              label={(order) => feedSortLabel(sorts, order)}
              name={sorts.sortPostsBy}
            />
          </View>
        </>
      }
      ListFooterComponent={footer()}
      onEndReached={loadMore}
      onEndReachedThreshold={1.5}
      refreshControl={refreshControl}
      {...listProps}
    />
  );
}

function PostGap() {
  return <View style={styles.gap} />;
}

function Failed() {
  const { muted } = useTheme();
  const { postsLoadFailed } = useT(groupMessages);
  return <Text style={[styles.failed, { color: muted }]}>{postsLoadFailed}</Text>;
}

const styles = StyleSheet.create({
  sort: { alignItems: "flex-end", marginHorizontal: CARD_INSET },
  gap: { height: 8 },
  failed: { padding: 24, textAlign: "center", fontSize: 14, fontWeight: "400" },
});
