import { useEffect, useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { FilmSource } from "@/platform/pictures/Film";
import { InlinePlayback } from "./InlinePlayback";
import { PlayingFilm } from "./PlayingFilm";

interface InlineVideoProps {
  source: FilmSource;
  /** The still picture that shows until the film does. */
  poster: string | null;
  style?: StyleProp<ViewStyle>;
  /** Whether what holds the film is in sight. */
  active: boolean;
}

/** A film that plays within its page: the only one that does, and only while it is in sight. */
export function InlineVideo({ source, poster, style, active }: InlineVideoProps) {
  const [playback] = useState(() => new InlinePlayback(active));
  useEffect(() => playback.activeChanged(active), [playback, active]);
  return (
    <PlayingFilm
      ref={playback.hold}
      source={source}
      poster={poster}
      posterFit="cover"
      style={style}
      onPlaying={playback.playingChanged}
      onFullscreen={playback.fullscreenChanged}
    />
  );
}
