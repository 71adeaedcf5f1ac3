/*
 * Shows the video of a post, or a notice in its place while there is nothing to play. The status
 * and `videoSource` decide between the two, and `SavedVideo` takes over from there with the
 * picture, the tap and the player.
 */
import { StyleSheet, View } from "react-native";
import { FILM_GROUND, FILM_PLACEHOLDER } from "../darkGround";
import { shapeOf } from "../mediaShape";
import type { Attachment } from "../records";
import type { TapWrapper } from "../tapWrapper";
import { SavedVideo } from "../video/SavedVideo";
import { UnreadyVideo, useUnreadyLabel } from "../video/UnreadyVideo";
import { videoSource } from "../video/videoSource";

interface PostVideoProps {
  a: Attachment;
  /** Whether the post is in sight. */
  active: boolean;
  tap?: TapWrapper;
}

/** A video of a post or a comment, across its whole width. */
export function PostVideo({ a, active, tap }: PostVideoProps) {
  const unreadyLabel = useUnreadyLabel(a.status);
  const source = a.status === "ready" ? videoSource(a) : null;
  if (!source) {
    return (
      <View
        accessible
        accessibilityRole="image"
        aria-label={unreadyLabel}
        style={[styles.box, styles.unready]}
      >
        <UnreadyVideo status={a.status} />
      </View>
    );
  }
  // A film of 1080 by 1920 has the shape 0.5625 and is held at 0.8, so a tall film can't fill the
  // page. One without a known size gets 16:9, the same as the notice above.
  const aspectRatio = shapeOf(a, { from: 0.8, to: 1.91, otherwise: 16 / 9 });
  return <SavedVideo a={a} source={source} active={active} style={[styles.box, { aspectRatio }]} tap={tap} />;
}

const styles = StyleSheet.create({
  box: { width: "100%", maxHeight: 520, overflow: "hidden", backgroundColor: FILM_GROUND },
  unready: { aspectRatio: 16 / 9, backgroundColor: FILM_PLACEHOLDER },
});
