/*
 * Opens a sound for a component, plays it at once and returns its latest status together with the
 * controls. A new `url` closes the old sound and opens another.
 */
import { useEffect, useRef, useState } from "react";
import { openSound, type Sound, type SoundStatus } from "@/platform/sound";

const OPENING: SoundStatus = {
  playing: false,
  waiting: true,
  currentTime: 0,
  duration: 0,
  finished: false,
  failed: false,
};

/** A recording that plays from the moment its component is there until it goes. */
export function useSound(url: string) {
  const sound = useRef<Sound>(null);
  const [status, setStatus] = useState(OPENING);
  useEffect(() => {
    const opened = openSound(url, setStatus);
    sound.current = opened;
    opened.play();
    return opened.close;
  }, [url]);

  const { playing, waiting, currentTime, duration, finished } = status;
  // The length is 0 until it is known, and dividing by it would give NaN or Infinity.
  const progress = duration > 0 ? Math.min(currentTime / duration, 1) : 0;
  const pause = () => sound.current?.pause();
  const toggle = () => {
    if (playing || waiting) pause();
    else if (finished || progress >= 0.999) sound.current?.replay();
    else sound.current?.play();
  };
  return { ...status, progress, pause, toggle };
}
