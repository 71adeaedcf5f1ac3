import { memo, useDeferredValue, useEffect, useState } from "react";
import { FlatList, StyleSheet } from "react-native";
import { useCardActions, type CardActions } from "@/posts/card/cardActions";
import type { CardMemory } from "@/posts/card/cardMemory";
import { PostCard } from "@/posts/card/PostCard";
import { carryBaseline } from "@/posts/unreadBaseline";
import { HeaderSpace, useHidingScroll } from "@/ui/headers/HidingHeader";
import { PullRefresh } from "@/ui/headers/PullRefresh";
import { LONG_LIST } from "@/ui/lists/longList";
import { useInSight, useSight, type Sight } from "@/ui/lists/useSight";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { useLatest } from "@/ui/useLatest";
import { Arrive } from "@/ui/waiting/Arrive";
import { feedMessages } from "./feedMessages";
import type { FeedRow } from "./feedPages";
import { MoreFooter } from "./MoreFooter";
import { ProfileNudge } from "./prompts/ProfileNudge";
import type { FeedPrompts } from "./prompts/useFeedPrompts";
import type { Feed } from "./useFeed";

/** The first picture of the app waits for these. */
const FIRST_CARDS = 1;
/** What a screen shows. They follow in small steps, so that a tap needn't wait for them. */
const NEXT_CARDS = 3;
/** A card is in sight when all of it shows, or when it fills this much of the screen. */
const IN_SIGHT = { viewAreaCoveragePercentThreshold: 40 };

export interface FeedPostsProps {
  feed: Feed;
  prompts: FeedPrompts;
  /** What the dock and a banner above it cover. */
  spaceBelow: number;
  onScrolled: (offset: number) => void;
}

interface FeedListProps extends FeedPostsProps {
  rows: readonly FeedRow[];
  fade: number;
}

export function FeedList({ feed, prompts, spaceBelow, onScrolled, rows, fade }: FeedListProps) {
  const { muted } = useTheme();
  const t = useT(feedMessages);
  const { onScroll, scrollEventThrottle, ref } = useHidingScroll();
  const { sight, listProps } = useSight(feed.onScreen, IN_SIGHT);
  const { visit, memory } = feed;
  const actions = useFeedActions(memory);
  const isPastFirst = useDeferredValue(true, false);
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    await feed.refresh();
    setRefreshing(false);
  };
  // What takes the list's place has nothing to scroll.
  const leave = useLatest(() => onScrolled(0));
  useEffect(() => leave, [leave]);

  return (
    <FlatList
      {...LONG_LIST}
      initialNumToRender={NEXT_CARDS}
      {...listProps}
      ref={ref}
      data={isPastFirst ? rows : rows.slice(0, FIRST_CARDS)}
      keyExtractor={keyOf}
      renderItem={({ item: { post, fresh } }) => (
        <Row key={visit} {...{ post, fresh, memory, sight, fade, actions }} />
      )}
      ListHeaderComponent={
        <>
          <HeaderSpace />
          {prompts.gaps && <ProfileNudge gaps={prompts.gaps} onDismiss={() => prompts.dismiss("profile")} />}
        </>
      }
      ListFooterComponent={
        <MoreFooter loading={feed.loadingMore} failed={feed.moreFailed} onRetry={feed.loadNext} texts={t} />
      }
      onEndReached={isPastFirst ? feed.loadMore : undefined}
      onEndReachedThreshold={1.5}
      refreshControl={
        <PullRefresh refreshing={refreshing} onRefresh={() => void refresh()} tintColor={muted} />
      }
      onScroll={(event) => {
        onScroll?.(event);
        onScrolled(event.nativeEvent.contentOffset.y);
      }}
      scrollEventThrottle={scrollEventThrottle}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={{ paddingBottom: spaceBelow }}
    />
  );
}

const keyOf = ({ post }: FeedRow) => String(post.id);

interface RowProps extends FeedRow {
  memory: CardMemory;
  sight: Sight;
  fade: number;
  actions: CardActions;
}

// By hand, as every change of a long list draws all its rows.
const Row = memo(function Row({ post, fresh, memory, sight, fade, actions }: RowProps) {
  const inSight = useInSight(sight, String(post.id));
  return (
    <Arrive fade={fade} style={styles.row}>
      <PostCard
        post={post}
        showGroup
        highlightUnread
        baselineReady={fresh}
        active={inSight}
        memory={memory}
        {...actions}
      />
    </Arrive>
  );
});

/** A post that opens from its card goes on marking the comments that were new there. */
function useFeedActions(memory: CardMemory): CardActions {
  const actions = useCardActions();
  const onOpenPost = useLatest<Parameters<CardActions["onOpenPost"]>, void>((post, options) => {
    const { frozen, expanded } = memory.get(post.id) ?? {};
    if (frozen?.since) carryBaseline(post.id, frozen.since);
    memory.set(post.id, { expanded });
    actions.onOpenPost(post, options);
  });
  return { ...actions, onOpenPost };
}

const styles = StyleSheet.create({ row: { marginTop: 8 } });
