/*
 * Loads what the composer needs and decides what its screen shows: a form for a new post, a form
 * filled from an existing one, a notice that it can't be edited, a loading screen or a failure.
 * Whether there is a postId picks the branch; each branch runs its own query and hands the outcome
 * to Loaded. ComposerForm sets up its writing once, when it mounts, so it must not be rendered
 * before the data is there and needs a new key for another post or group.
 */
import { useNavigation } from "expo-router";
import { useLayoutEffect, type ReactNode } from "react";
import { useQuery } from "@tanstack/react-query";
import { StyleSheet, View } from "react-native";
import { postComposerMessages } from "@/posts/writing/postComposerMessages";
import { groupAddress } from "@/groups/groupAddress";
import { useGroup } from "@/groups/queries";
import { Pressable } from "@/platform/Pressable";
import { useApi } from "@/session/api/ApiContext";
import { hrefFor } from "@/shell/paths";
import { HeaderStart } from "@/ui/headers/HeaderStart";
import { GLYPH_INSET, pullBearing } from "@/ui/headers/measures";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Empty } from "@/ui/panels/Empty";
import { LoadFailed, NOT_FOUND } from "@/ui/panels/LoadFailed";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { LoadingScreen } from "@/ui/waiting/LoadingScreen";
import { useLoadGate } from "@/ui/waiting/useLoadGate";
import { ComposerForm } from "./ComposerForm";
import { useSettledPost } from "./usePostSending";
import { useLeaveTo } from "@/shell/useLeaveTo";

interface PostComposerProps {
  slug: string;
  /** The post to edit; a new one is written without it. */
  postId?: number;
}

/** The screen above the tabs on which a post is written or edited. */
export function PostComposer({ slug, postId }: PostComposerProps) {
  const t = useT(postComposerMessages);
  const navigation = useNavigation();
  const title = postId === undefined ? t.createPost : t.editPost;
  // A layout effect sets the header before the screen is painted, so no other title flashes by. It
  // runs again when the slug changes, since the close button leads to that group.
  useLayoutEffect(() => {
    const headerLeft = () => <CloseButton slug={slug} />;
    navigation.setOptions({ title, headerLeft });
  }, [navigation, title, slug]);

  // A link to another post changes the route in place.
  if (postId === undefined) return <NewPostForm key={slug} slug={slug} />;
  // Without the key, the form would go on with the writing begun for the previous post.
  return <EditForm key={postId} slug={slug} postId={postId} />;
}

function NewPostForm({ slug }: { slug: string }) {
  const t = useT(postComposerMessages);
  // An empty slug is passed on as undefined, and Loaded is then given NOT_FOUND in place of the
  // query's error.
  const { data: group, error, refetch } = useGroup(slug || undefined);
  // A loaded group isn't enough: the form takes up its writing for this slug on its first render,
  // so it is held back until this is true as well.
  const settled = useSettledPost(slug);
  return (
    <Loaded
      ready={group !== undefined && settled}
      error={slug ? error : NOT_FOUND}
      onRetry={refetch}
      gone={t.groupGone}
      failed={t.groupLoadFailed}
    >
      {group && (
        <ComposerForm
          slug={slug}
          group={group}
          mayBeAnonymous={group.allowAnonymousPosts}
          mayMentionAll={group.can?.moderate}
        />
      )}
    </Loaded>
  );
}

function EditForm({ slug, postId }: { slug: string; postId: number }) {
  const t = useT(postComposerMessages);
  const api = useApi();
  const { data, error, refetch } = useQuery({
    queryKey: ["compose", "post", postId],
    queryFn: async () => (await api.post(postId)).data,
    // Each edit begins with the post as it is now. A newer copy disturbs none: perhaps that mayn't be edited any more.
    gcTime: 0,
    // As long as there is no post, also after an answer of null, the query is stale and may fetch.
    // Once there is one, "static" keeps TanStack Query from fetching it again by itself, even if
    // it is invalidated.
    staleTime: ({ state }) => (state.data ? "static" : 0),
  });
  // Permission alone isn't enough. Without the markdown, editOf would begin with an empty text,
  // and saving that would replace what the post says. An empty string passes, so a post without
  // text can still be edited.
  const post = data?.can?.edit && typeof data.bodyMarkdown === "string" ? data : null;
  return (
    <Loaded
      ready={!!data}
      error={data === null ? NOT_FOUND : error}
      onRetry={refetch}
      gone={t.postGone}
      failed={t.postLoadFailed}
    >
      {post ? (
        <ComposerForm slug={slug} group={post.group} post={post} />
      ) : (
        <Empty title={t.cannotEdit} icon="lock-closed-outline" heading style={styles.message} />
      )}
    </Loaded>
  );
}

interface LoadedProps {
  ready: boolean;
  error: unknown;
  onRetry: () => void;
  /** What is said when the user can't reach what they wanted to write in, */
  gone: string;
  /** and when it may only be the network. */
  failed: string;
  children: ReactNode;
}

/** The form once there is something to write in; until then, why there isn't. */
function Loaded({ ready, error, onRetry, gone, failed, children }: LoadedProps) {
  const { ground } = useTheme();
  // The gate waits for data or an error. No error has to be null here, as it is in TanStack Query;
  // undefined would count as a failure.
  const { show, fade } = useLoadGate(ready || error !== null);
  if (!show) return <LoadingScreen />;
  // Tested before the error, so a form that is ready stays up even if a later fetch fails.
  if (ready) {
    return (
      <Arrive fade={fade} style={styles.fill}>
        {children}
      </Arrive>
    );
  }
  // One answer serves all three statuses, since its text covers both what doesn't exist and what
  // the user has no access to.
  const answer = { title: gone };
  return (
    <LoadFailed
      error={error}
      onRetry={onRetry}
      failed={{ title: failed }}
      answers={{ 403: answer, 404: answer, 410: answer }}
      background={ground}
    />
  );
}

/**
 * Stands in the header, outside the form, and so knows nothing of what has been written. It leads
 * to the same group address as the form does after sending.
 */
function CloseButton({ slug }: { slug: string }) {
  const t = useT(commonMessages);
  const theme = useTheme();
  const close = useLeaveTo(hrefFor(groupAddress(slug)));
  return (
    <HeaderStart>
      <Pressable onPress={close} hitSlop={12} accessibilityRole="button" aria-label={t.close}>
        <View style={pullBearing(GLYPH_INSET)}>
          <Ionicons name="close" size={26} color={theme.text} />
        </View>
      </Pressable>
    </HeaderStart>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, message: { flex: 1, justifyContent: "center" } });
