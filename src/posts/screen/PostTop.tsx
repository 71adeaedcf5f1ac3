/*
 * Draws the head of the thread's list: the post's card in full, and under a thin line whatever has
 * to be said in place of comments. The caller works out the flags, and each of them switches one
 * part on: an invitation to join, a loader, a word that nobody has commented, or a way to try
 * again. With none set, only the line stands between the post and its comments.
 */
import { StyleSheet, View } from "react-native";
import { GroupHeader } from "@/groups/header/GroupHeader";
import type { Group } from "@/groups/records";
import { Pressable } from "@/platform/Pressable";
import type { CardActions } from "@/posts/card/cardActions";
import { PostCard } from "@/posts/card/PostCard";
import { postMessages } from "@/posts/postMessages";
import type { Post } from "@/posts/records";
import { GUTTER } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { Arrive } from "@/ui/waiting/Arrive";
import { Loader } from "@/ui/waiting/Loader";
import { useRetry } from "@/ui/waiting/useRetry";

interface PostTopProps {
  post: Post;
  group: Group | undefined;
  /** What the route calls the group. */
  groupRef: string;
  actions: CardActions;
  focused: boolean;
  fade: number;
  onRemoved: () => void;
  /** Only members read the comments. */
  locked: boolean;
  /**
   * `useShownThread` holds the comments back from a locked thread, and `loading`, `failed` and
   * `invites` are then all false, so the invitation to join stands alone.
   */
  loading: boolean;
  failed: boolean;
  /** There are no comments, and the user can write the first. */
  invites: boolean;
  onRetry: () => unknown;
}

/** The post itself, and what stands below it in place of the comments. */
export function PostTop({
  post,
  group,
  groupRef,
  actions,
  focused,
  fade,
  onRemoved,
  ...thread
}: PostTopProps) {
  const theme = useTheme();
  // `locked` rests on the group's own `can.readContent` and is never true before the group has
  // come. The test of `group` beside it is there for the type, which allows undefined.
  return (
    <Arrive fade={fade}>
      <PostCard post={post} variant="detail" active={focused} onRemoved={onRemoved} {...actions} />
      <View style={[styles.below, { borderColor: theme.border }]}>
        {thread.locked && group && <JoinFirst group={group} groupRef={groupRef} />}
        {thread.loading && <Loader fill={false} />}
        {thread.invites && <NoComments />}
        {thread.failed && <CommentsFailed onRetry={thread.onRetry} />}
      </View>
    </Arrive>
  );
}

/**
 * `groupRef` is what the route calls the group, which may differ from the slug in `group`, so both
 * are handed on.
 */
function JoinFirst({ group, groupRef }: { group: Group; groupRef: string }) {
  const theme = useTheme();
  const t = useT(postMessages);
  return (
    <>
      <Text accessibilityRole="header" style={[styles.join, { color: theme.text }]}>
        {t.joinToReadComments}
      </Text>
      <GroupHeader group={group} routeRef={groupRef} />
    </>
  );
}

function NoComments() {
  const theme = useTheme();
  const { noCommentsYet } = useT(postMessages);
  return <Text style={[styles.none, { color: theme.muted }]}>{noCommentsYet}</Text>;
}

function CommentsFailed({ onRetry }: { onRetry: () => unknown }) {
  const theme = useTheme();
  const t = useT(postMessages);
  const { busy, onPress } = useRetry(onRetry);
  // The loader takes the button's place while a retry runs, so a second press can't start another
  // one.
  if (busy) return <Loader late fill={false} />;
  return (
    <Pressable onPress={onPress} accessibilityRole="button" style={styles.failed}>
      <Text style={[styles.failedText, { color: theme.muted }]}>{t.commentsLoadFailed}</Text>
    </Pressable>
  );
}

/**
 * The whole row of `failed` is the button, hence its minimum height of 44 around text of 15.
 */
const styles = StyleSheet.create({
  below: { marginTop: 4, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  join: { marginHorizontal: GUTTER, fontSize: 15, fontWeight: "600" },
  none: { paddingVertical: 12, paddingHorizontal: GUTTER, fontSize: 15, fontWeight: "400" },
  failed: { minHeight: 44, justifyContent: "center", paddingHorizontal: GUTTER },
  failedText: { fontSize: 15, fontWeight: "400" },
});
