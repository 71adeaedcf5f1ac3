/*
 * Shows a chat message's video in its bubble, or a notice while it can't be played. It follows the
 * same path as `PostVideo`, but takes whether it is in sight from the screen's focus and passes
 * the bubble's corners along.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from "react-native";
import { useIsFocused } from "expo-router";
import { dmMessages } from "@/messages/dmMessages";
import { Pressable } from "@/platform/Pressable";
import { useT } from "@/ui/text/localisation";
import { FILM_GROUND, FILM_PLACEHOLDER } from "../darkGround";
import { shapeOf } from "../mediaShape";
import type { Attachment } from "../records";
import type { TapWrapper } from "../tapWrapper";
import { SavedVideo } from "./SavedVideo";
import { UnreadyVideo, useUnreadyLabel } from "./UnreadyVideo";
import { videoSource } from "./videoSource";

interface VideoAttachmentProps {
  a: Attachment;
  /** The viewer's own message. */
  mine: boolean;
  /** The shape of the bubble's corners. */
  style?: StyleProp<ViewStyle>;
  tap?: TapWrapper;
}

/**
 * Gives `tap` a single tap that does nothing, so the host can still notice a double tap on a video
 * that isn't ready.
 */
const NOTHING = () => {};

/** The video of a chat message. */
export function VideoAttachment({ a, mine, style, tap }: VideoAttachmentProps) {
  const dm = useT(dmMessages);
  const focused = useIsFocused();
  const unreadyLabel = useUnreadyLabel(a.status);
  const source = a.status === "ready" ? videoSource(a) : null;

  if (!source) {
    return (
      <Pressable
        onPress={tap?.(NOTHING)}
        accessibilityRole="image"
        aria-label={unreadyLabel}
        style={[styles.box, styles.unready, style]}
      >
        <UnreadyVideo status={a.status} hint={mine && dm.sentWhenVideoReady} />
      </Pressable>
    );
  }

  // The lower limit lets an upright film of 1080 by 1920, shape 0.5625, keep its shape, while one
  // of 2.35 is held at 1.9.
  const aspectRatio = shapeOf(a, { from: 0.56, to: 1.9, otherwise: 16 / 9 });
  // The caller's style comes last, so it wins over the box's own.
  const box = [styles.box, { aspectRatio }, style];
  return <SavedVideo a={a} source={source} active={focused} style={box} bubble tap={tap} />;
}

const styles = StyleSheet.create({
  box: { minWidth: 220, overflow: "hidden", backgroundColor: FILM_GROUND },
  unready: { aspectRatio: 16 / 9, backgroundColor: FILM_PLACEHOLDER },
});
