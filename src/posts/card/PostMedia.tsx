/*
 * Draws what follows a post's text, in this order: YouTube films linked from the text,
 * attachments, the app's card, polls; with none of these it renders nothing. `endsWithMedia` works
 * out from the data alone what comes last, so it has to be changed together with the drawing order
 * in `PostMedia`. `PostMedia` uses the answer itself, to leave out the space at the bottom when
 * media closes the column.
 */
import { StyleSheet, View } from "react-native";
import { Attachments } from "@/media/attachments/Attachments";
import { YouTube } from "@/media/attachments/YouTube";
import { splitMedia } from "@/media/splitMedia";
import type { TapWrapper } from "@/media/tapWrapper";
import type { Post } from "@/posts/records";
import { bodyLinks, youtubeId } from "@/richText/bodyLinks";
import { GUTTER } from "@/ui/layout";
import { AppCard } from "./AppCard";
import { PollCard } from "./PollCard";

interface PostMediaProps {
  post: Post;
  /** Films and sounds may play. */
  active: boolean;
  tap: TapWrapper;
  onOpenPath: (path: string) => void;
}

/** What stands below the text of a post. */
export function PostMedia({ post, active, tap, onOpenPath }: PostMediaProps) {
  const { attachments, appCard, polls } = post;
  const videos = linkedVideos(post);
  if (videos.length + attachments.length + polls.length === 0 && !appCard) return null;
  return (
    <View style={[styles.column, !endsWithMedia(post) && styles.spaced]}>
      {videos.map((id) => (
        <YouTube key={id} videoId={id} active={active} />
      ))}
      {attachments.length > 0 && <Attachments attachments={attachments} active={active} edge tap={tap} />}
      {appCard && (
        <View style={styles.inset}>
          <AppCard card={appCard} postId={post.id} onOpenPath={onOpenPath} />
        </View>
      )}
      {polls.map((poll) => (
        <View key={poll.id} style={styles.inset}>
          <PollCard poll={poll} postId={post.id} />
        </View>
      ))}
    </View>
  );
}

/**
 * A link without a video id becomes an empty list, which `flatMap` drops. The set keeps the first
 * of repeated ids, so a film linked twice is drawn once and the React keys stay unique.
 */
function linkedVideos(post: Post): string[] {
  return [...new Set(bodyLinks(post).flatMap((link) => youtubeId(link) ?? []))];
}

/** Whether a picture or a film, which reaches the edges of the card, is the last thing above its buttons. */
export function endsWithMedia(post: Post): boolean {
  // Both are drawn below the media, so either one settles the answer.
  if (post.polls.length > 0 || post.appCard) return false;
  const { grid, videos, files } = splitMedia(post.attachments);
  // One file is enough for false: a picture together with a file still gets the 8 points of space.
  return files.length === 0 && (linkedVideos(post).length > 0 || grid.length > 0 || videos.length > 0);
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  spaced: { paddingBottom: 8 },
  inset: { paddingHorizontal: GUTTER },
});
