/*
 * Plays a film in the browser's own video element, inside a box that takes the caller's style. The
 * element's events are passed on as the callbacks of the props, and the handle given through `ref`
 * only calls its play and pause. Fullscreen changes take a listener of their own, which an effect
 * adds and removes.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { View } from "react-native";
import type { FilmProps } from "./Film";

export function Film({ ref, source, style, ...props }: FilmProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [uri] = useState(source.uri);
  useImperativeHandle(
    ref,
    () => ({
      // A browser refuses to play until the user has touched the page.
      play: () => void video.current?.play().catch(() => {}),
      pause: () => video.current?.pause(),
    }),
    [],
  );

  // The same event comes on entering and on leaving, so what is fullscreen now decides: this
  // element gives true, null gives false.
  const fullscreenChanged = useEffectEvent((element: Element) =>
    props.onFullscreen?.(document.fullscreenElement === element),
  );
  useEffect(() => {
    const element = video.current;
    if (!element) return;
    const changed = () => fullscreenChanged(element);
    element.addEventListener("fullscreenchange", changed);
    return () => element.removeEventListener("fullscreenchange", changed);
  }, []);

  return (
    <View style={style}>
      {/* The films have no subtitles. */}
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption */}
      <video
        ref={video}
        src={uri}
        autoPlay
        controls
        playsInline
        style={FILLS_BOX}
        onPlay={() => props.onPlaying?.(true)}
        onPause={() => props.onPlaying?.(false)}
        onLoadedData={() => props.onFirstFrame?.()}
        onError={() => props.onFailed?.()}
      />
    </View>
  );
}

const FILLS_BOX = { width: "100%", height: "100%", objectFit: "contain" } as const;
