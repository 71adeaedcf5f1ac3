import { useEffect, useEffectEvent, useImperativeHandle, type Ref } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { useVideoPlayer, VideoView } from "expo-video";

export interface FilmSource {
  uri: string;
  contentType: "hls" | "auto";
}

export interface FilmCommands {
  play: () => void;
  pause: () => void;
}

export interface FilmProps {
  ref?: Ref<FilmCommands>;
  /** The film to load; a later change does nothing. */
  source: FilmSource;
  style?: StyleProp<ViewStyle>;
  onPlaying?: (playing: boolean) => void;
  /** The first picture of the film has been drawn. */
  onFirstFrame?: () => void;
  onFullscreen?: (full: boolean) => void;
  onFailed?: () => void;
}

/** Plays a film from its beginning, whole in its box, with the platform's own controls. */
export function Film({ ref, source, style, ...props }: FilmProps) {
  const player = useVideoPlayer(source, (made) => made.play());
  useImperativeHandle(ref, () => ({ play: () => player.play(), pause: () => player.pause() }), [player]);

  const tellPlaying = useEffectEvent((playing: boolean) => props.onPlaying?.(playing));
  const tellStatus = useEffectEvent((status: string) => {
    if (status === "error") props.onFailed?.();
  });
  useEffect(() => {
    const subscriptions = [
      player.addListener("playingChange", ({ isPlaying }) => tellPlaying(isPlaying)),
      player.addListener("statusChange", ({ status }) => tellStatus(status)),
    ];
    // What happened before anybody listened.
    if (player.playing) tellPlaying(true);
    tellStatus(player.status);
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player]);

  return (
    <VideoView
      player={player}
      style={style}
      contentFit="contain"
      nativeControls
      fullscreenOptions={{ enable: true }}
      // The other kind of surface ignores rounded corners and lies still while its list scrolls.
      surfaceType="textureView"
      onFirstFrameRender={props.onFirstFrame}
      onFullscreenEnter={() => props.onFullscreen?.(true)}
      onFullscreenExit={() => props.onFullscreen?.(false)}
    />
  );
}
