import { useState } from "react";
import { StyleSheet, type StyleProp, type ViewStyle } from "react-native";
import { Image } from "@/platform/pictures/Image";
import type { FilmSource } from "@/platform/pictures/Film";
import { Pressable } from "@/platform/Pressable";
import { mediaUrl } from "@/ui/mediaUrl";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import type { Attachment } from "../records";
import type { TapWrapper } from "../tapWrapper";
import { DurationBadge } from "./DurationBadge";
import { InlineVideo } from "./InlineVideo";
import { PlayBadge } from "./PlayBadge";

interface SavedVideoProps {
  a: Attachment;
  source: FilmSource;
  /** Whether what holds the video is in sight. */
  active: boolean;
  style: StyleProp<ViewStyle>;
  /** In a chat bubble, whose corners are round. */
  bubble?: boolean;
  tap?: TapWrapper;
}

/** A video's still picture. A tap puts the film in its place; before that there is no player. */
export function SavedVideo({ a, source, active, style, bubble, tap }: SavedVideoProps) {
  const t = useT(commonMessages);
  const [playing, setPlaying] = useState(false);
  if (playing) return <InlineVideo source={source} poster={a.posterUrl} style={style} active={active} />;
  const play = () => setPlaying(true);
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={t.playVideo}
      onPress={tap ? tap(play) : play}
      style={style}
    >
      <Image
        source={mediaUrl(a.posterUrl)}
        style={styles.poster}
        contentFit="cover"
        cachePolicy="memory-disk"
        transition={150}
      />
      <PlayBadge />
      <DurationBadge seconds={a.durationSeconds} raised={bubble} />
    </Pressable>
  );
}

const styles = StyleSheet.create({ poster: { width: "100%", height: "100%" } });
