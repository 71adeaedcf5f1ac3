/*
 * Shows the discussion of one event: it loads the event first, then its posts as a paged list with
 * a field for writing at the top. The event's permissions decide what appears, and reading and
 * commenting are judged separately, so somebody may have the field without the posts or the posts
 * without the field. The visible cards feed both the paging and the choice of which card is
 * active. After a post is sent, the event and the readable posts are fetched again.
 */
import { Stack } from "expo-router";
import { useState } from "react";
import { FlatList, StyleSheet, View } from "react-native";
import { useCardActions } from "@/posts/card/cardActions";
import type { CardMemory } from "@/posts/card/cardMemory";
import { PostCard } from "@/posts/card/PostCard";
import { queryClient } from "@/session/cache/queryClient";
import { useShell } from "@/shell/useShell";
import { useLeastDrawn } from "@/ui/lists/useLeastDrawn";
import { useOnReturn } from "@/ui/lists/useOnReturn";
import { useVisibleCards } from "@/ui/lists/useVisibleCards";
import { LoadFailed } from "@/ui/panels/LoadFailed";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { eventMessages } from "../eventMessages";
import { eventKey } from "../keys";
import { useEvent, useEventPosts } from "../queries";
import type { EventRecord } from "../records";
import { discussionMessages } from "./discussionMessages";
import { WriteEventPost } from "./WriteEventPost";
import { usePagedList } from "@/ui/lists/usePagedList";
import { Arrive } from "@/ui/waiting/Arrive";

/** What is said about an event. */
export function EventDiscussionScreen({ id }: { id: number }) {
  const { bg } = useTheme();
  const t = useT(eventMessages);
  const { data: event, error, isLoading, refetch } = useEvent(id);
  // The gate is told it is ready as soon as there is an event, or when loading has ended without
  // one.
  const { show } = useLoadGate(event !== undefined || !isLoading);
  useOnReturn(() => void queryClient.invalidateQueries({ queryKey: eventKey(id) }));

  // The event is tested before the error, so a failed refresh leaves an already loaded discussion
  // on screen. The failure panel is for when there is no event at all, with its own title for a
  // 404.
  const content = () => {
    if (!show) return <LoadingScreen label={t.loadingEvent} background={bg} />;
    if (event) return <Discussion event={event} refreshEvent={refetch} />;
    return (
      <LoadFailed
        background={bg}
        error={error}
        onRetry={refetch}
        failed={{ title: t.loadFailed }}
        answers={{ 404: { title: t.notFound } }}
      />
    );
  };
  return (
    <>
      <Stack.Screen options={{ title: t.discussion, headerStyle: { backgroundColor: bg } }} />
      {content()}
    </>
  );
}

function Discussion({ event, refreshEvent }: { event: EventRecord; refreshEvent: () => Promise<unknown> }) {
  const theme = useTheme();
  const t = useT(discussionMessages);
  const { dockSpace } = useShell();
  // Only an explicit false closes the discussion; a value that is absent counts as permission.
  const mayRead = event.can.readDiscussion !== false;
  // Has to come before the posts are queried, since the last card seen is an input to that query.
  const visible = useVisibleCards();
  const posts = useEventPosts(event.id, mayRead, visible.lastSeen);
  // Without permission the list must look finished rather than waiting: loading is forced to false
  // and reload does nothing. The empty note then tells who the discussion is for, instead of
  // inviting a first post.
  const { fade, listProps } = usePagedList(
    { ...posts, loading: mayRead && posts.loading, reload: async () => mayRead && posts.reload() },
    {
      empty: <Note text={mayRead ? t.noEventPostsYet : t.talkIsForParticipants} />,
      failed: <LoadFailed error={posts.error} onRetry={posts.retry} failed={{ title: t.discussionFailed }} />,
      refreshes: refreshEvent,
    },
  );
  const leastDrawn = useLeastDrawn(listProps.data, visible.lastSeen);
  const actions = useCardActions();
  // Made once per mounted discussion and shared by its cards. Creating the map during each render
  // would lose what it holds.
  const [memory] = useState<CardMemory>(() => new Map());

  // Runs after a post has gone out. The event is refreshed even for somebody who can't read the
  // posts, as its own data may have changed.
  const sent = () => {
    void refreshEvent();
    if (mayRead) void posts.reload();
  };
  return (
    <FlatList
      {...listProps}
      {...visible.listProps}
      initialNumToRender={leastDrawn}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 50 }}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Arrive fade={fade}>
          <PostCard post={item} active={visible.isActive(item.id)} memory={memory} {...actions} />
        </Arrive>
      )}
      ItemSeparatorComponent={Gap}
      ListHeaderComponent={
        <View style={[styles.head, { backgroundColor: theme.bg }]}>
          {event.can.comment && <WriteEventPost eventId={event.id} posts={posts.rows} onSent={sent} />}
        </View>
      }
      keyboardShouldPersistTaps="handled"
      style={{ backgroundColor: theme.ground }}
      contentContainerStyle={{ paddingBottom: dockSpace }}
    />
  );
}

function Gap() {
  return <View style={styles.gap} />;
}

function Note({ text }: { text: string }) {
  const theme = useTheme();
  return <Text style={[styles.note, { color: theme.muted }]}>{text}</Text>;
}

const styles = StyleSheet.create({
  head: { marginBottom: 8 },
  gap: { height: 8 },
  note: { padding: 32, fontSize: 15, lineHeight: 21, fontWeight: "400", textAlign: "center" },
});
