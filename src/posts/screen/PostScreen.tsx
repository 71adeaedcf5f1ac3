/*
 * Reads one post and its group, and picks what fills the screen: the thread, a loading screen or a
 * failure. The post's query, the network state and the load gate together decide which, and a
 * refusal from the server outweighs a post that is still held. The header gets its title as soon
 * as there is a post, whatever the content shows.
 */
import { Stack, useIsFocused } from "expo-router";
import { useGroup } from "@/groups/queries";
import { useCardActions } from "@/posts/card/cardActions";
import { postMessages } from "@/posts/postMessages";
import { usePost } from "@/posts/thread/queries";
import { answeredWith } from "@/session/api/ApiError";
import { useOffline } from "@/session/useAuth";
import { useMarkOpenedRead } from "@/shell/useMarkOpenedRead";
import { useCloseScreen } from "@/ui/headers/useCloseScreen";
import { LoadFailed, type LoadFailedAnswer } from "@/ui/panels/LoadFailed";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { GroupTitle } from "./GroupTitle";
import type { PostLink } from "./postLink";
import { PostThread } from "./PostThread";

interface PostScreenProps extends Partial<PostLink> {
  id: number;
  /** Of the post's group, where the route has it. */
  slug?: string;
}

/** A post with its whole thread. */
export function PostScreen({ id, slug, commentIds = [], focusComposer = false }: PostScreenProps) {
  const { bg } = useTheme();
  const focused = useIsFocused();
  const offline = useOffline();
  const actions = useCardActions();
  const { data: post, error, isLoading, isFetchedAfterMount, refetch } = usePost(id, focused);
  // A route without a slug leaves the group unknown until the post has come and names it.
  const { data: group } = useGroup(slug ?? post?.group.slug);
  useMarkOpenedRead(post ? { postId: post.id } : null);
  // The gate hears "ready" for a post and also for loading that ended without one, so a failure
  // gets through it too.
  const { show, fade } = useLoadGate(post !== undefined || !isLoading);

  const content = () => {
    // These answers hide even a post that is still held: after a refetch that ends in 404, `post`
    // may be set, but PostFailed shows. Any other error leaves the held post on screen, with
    // `isFresh` false.
    const gone = answeredWith(error, 403, 404, 410);
    if (post && !gone && show) {
      return (
        <PostThread
          post={post}
          group={group}
          groupRef={slug ?? post.group.slug}
          link={{ commentIds, focusComposer }}
          actions={actions}
          isFresh={isFetchedAfterMount && error === null}
          focused={focused}
          fade={fade}
        />
      );
    }
    // With a post, only the gate can hold it back. Without one, being offline leads straight to
    // the failure, while online both the loading and the gate are waited for: no post, `isLoading`
    // false and `show` true give false, and so PostFailed.
    const waits = post ? !show : !offline && (isLoading || !show);
    if (waits && !gone) return <LoadingScreen background={bg} />;
    return <PostFailed error={error} onRetry={refetch} />;
  };
  const title = () =>
    post && <GroupTitle group={post.group} onPress={() => actions.onOpenGroup(post.group)} />;
  return (
    <>
      <Stack.Screen options={{ headerTitle: title, headerStyle: { backgroundColor: bg } }} />
      {content()}
    </>
  );
}

/**
 * The three refusals share one answer, which offers to leave instead of trying again. Other errors
 * fall back to `failed`, with `onRetry`.
 */
function PostFailed({ error, onRetry }: { error: unknown; onRetry: () => unknown }) {
  const { bg } = useTheme();
  const t = useT(postMessages);
  const { back } = useT(commonMessages);
  const leave = useCloseScreen();
  const gone: LoadFailedAnswer = {
    icon: "document-outline",
    title: t.postGone,
    text: t.postGoneHint,
    action: { label: back, onPress: leave },
  };
  return (
    <LoadFailed
      background={bg}
      error={error}
      onRetry={onRetry}
      failed={{ title: t.postLoadFailed }}
      answers={{ 403: gone, 404: gone, 410: gone }}
    />
  );
}
