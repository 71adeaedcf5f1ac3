/*
 * Chooses what fills the feed's place, testing the states in a fixed order: failure, loading,
 * posts, and last the kinds of empty feed. Undefined rows mean that there is no list to show,
 * while an empty array is a feed without posts, so the first two tests have to come before the
 * length is read. FeedList gets all the props plus the rows, now known to exist, and the fade from
 * the load gate.
 */
import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useCardActions } from "@/posts/card/cardActions";
import { HeaderSpace, useHidingScroll } from "@/ui/headers/HidingHeader";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { useT } from "@/ui/text/localisation";
import { Loader } from "@/ui/waiting/Loader";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { FeedList, type FeedPostsProps } from "./FeedList";
import { feedMessages } from "./feedMessages";
import { WelcomeCard } from "./prompts/WelcomeCard";

/** The feed's posts, or what stands in their place. */
export function FeedPosts(props: FeedPostsProps) {
  const { feed, prompts, spaceBelow } = props;
  const { rows, loading, waiting, offline, error, reload } = feed;
  const t = useT(feedMessages);
  const { onOpenPath } = useCardActions();
  // The gate gets true once there are rows, or loading has ended without them, and nothing is
  // waited for. Rows that are there during a reload count at once: loading true with rows [] still
  // gives true.
  const { show, fade } = useLoadGate((rows !== undefined || !loading) && !waiting);

  if (!rows && (offline || show)) {
    return (
      <BelowHeader>
        <LoadFailed error={error} onRetry={reload} failed={{ title: t.feedFailed }} />
      </BelowHeader>
    );
  }
  if (!rows || !show) {
    return (
      <BelowHeader>
        <Loader label={t.loadingFeed} />
      </BelowHeader>
    );
  }
  // The key mounts a new list for another sort, so scroll position and the first small batch of
  // cards start over.
  if (rows.length > 0) return <FeedList key={feed.sort} {...props} rows={rows} fade={fade} />;
  // Returns nothing while this is set, so the empty panel doesn't flash up before a welcome.
  if (prompts.asking) return null;
  if (prompts.welcome) {
    return <Welcome spaceBelow={spaceBelow} onDismiss={() => prompts.dismiss("welcome")} />;
  }
  return (
    <BelowHeader>
      <Empty
        icon="people-outline"
        title={t.emptyTitle}
        text={t.emptyText}
        action={{ label: t.explore, onPress: () => onOpenPath("/grupper/mine") }}
      />
    </BelowHeader>
  );
}

function BelowHeader({ children }: { children: ReactNode }) {
  return (
    <View style={styles.fill}>
      <HeaderSpace />
      {children}
    </View>
  );
}

function Welcome({ spaceBelow, onDismiss }: { spaceBelow: number; onDismiss: () => void }) {
  const { onScroll, scrollEventThrottle, ref } = useHidingScroll();
  return (
    <ScrollView
      ref={ref}
      onScroll={onScroll}
      scrollEventThrottle={scrollEventThrottle}
      contentContainerStyle={{ paddingBottom: spaceBelow }}
    >
      <HeaderSpace />
      <WelcomeCard onDismiss={onDismiss} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
