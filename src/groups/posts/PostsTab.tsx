/*
 * Draws a group's posts as a paged list, with the sort button and, for those who may post, the
 * write row above them. The chosen order decides the cache key and the request. The cards seen
 * last go back into the posts query and also into the number of rows drawn first. Pulling these
 * together, usePagedList turns the query into list props, which are spread onto the list next to
 * those that track visibility.
 */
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
import { useLeastDrawn } from "@/ui/lists/useLeastDrawn";
import { useVisibleCards } from "@/ui/lists/useVisibleCards";
import { useT } from "@/ui/text/localisation";
import { Arrive } from "@/ui/waiting/Arrive";
import { groupFeedMessages } from "../groupFeedMessages";
import { groupMessages } from "../groupMessages";
import type { Group } from "../records";
import { groupPostsKey, useGroupPosts } from "./queries";
import { WelcomeCard } from "./WelcomeCard";
import { WriteRow } from "./WriteRow";
import { usePagedList } from "@/ui/lists/usePagedList";
import { LoadFailed } from "@/ui/panels/LoadFailed";

interface Props {
  group: Group;
  /**
   * Handed to usePagedList as its `refreshes`, so that the group's record can be read again along
   * with the posts.
   */
  refreshGroup: () => Promise<unknown>;
}

/** A group's posts, with the group's greeting after the last one. */
export function PostsTab({ group, refreshGroup }: Props) {
  const { slug, can } = group;
  const t = useT(groupMessages);
  const sorts = useT(groupFeedMessages);
  // The key builder is the one useGroupPosts uses, so both mean the same cache entry for an order.
  // "newest" has the plain posts key, and other orders add their name to it. While `waiting`
  // holds, the list isn't ready.
  const { sort, choose, waiting } = useOrder((order) => groupPostsKey(slug, order));
  const visible = useVisibleCards();
  const posts = useGroupPosts(slug, sort, visible.lastSeen);
  const { fade, listProps } = usePagedList(posts, {
    ready: !waiting,
    failed: <LoadFailed error={posts.error} onRetry={posts.retry} failed={{ title: t.postsLoadFailed }} />,
    end: <WelcomeCard group={group} />,
    refreshes: refreshGroup,
    loadingMore: t.loadingMorePosts,
  });
  const leastDrawn = useLeastDrawn(listProps.data, visible.lastSeen);
  const actions = useCardActions();
  // One map for as long as the tab is mounted, shared by all cards. It is created once by the
  // initialiser and never replaced, so what a card puts there outlasts the card's own unmounting
  // when the list drops its row.
  const [memory] = useState<CardMemory>(() => new Map());

  // The order of the props counts: those of `visible` win over the paged list's where names meet,
  // and the ones written out below win over both.
  return (
    <TabList
      {...listProps}
      {...visible.listProps}
      initialNumToRender={leastDrawn}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Arrive fade={fade}>
          <PostCard post={item} showPinned active={visible.isActive(item.id)} memory={memory} {...actions} />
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
      onEndReachedThreshold={1.5}
    />
  );
}

/**
 * Declared outside PostsTab so that its identity stays the same; a component made during render
 * would mount every gap anew each time.
 */
function PostGap() {
  return <View style={styles.gap} />;
}

const styles = StyleSheet.create({
  sort: { alignItems: "flex-end", marginHorizontal: CARD_INSET },
  gap: { height: 8 },
});
