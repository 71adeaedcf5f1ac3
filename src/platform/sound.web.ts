/*
 * Plays a recording through the browser's audio element. The controls only act on the element; its
 * events then all lead to one function, which reads its state afresh and tells it as a whole.
 */
import type { Sound, SoundStatus } from "./sound";

const TOLD_AT = ["play", "playing", "pause", "timeupdate", "durationchange", "waiting", "ended", "error"];

export function openSound(url: string, tell: (status: SoundStatus) => void): Sound {
  const audio = new Audio(url);
  const changed = () => {
    const { paused, readyState, currentTime, duration, ended, error } = audio;
    const loaded = readyState >= HTMLMediaElement.HAVE_CURRENT_DATA;
    // The duration is NaN until it is known and infinite for an endless stream: both are told as
    // 0.
    tell({
      playing: !paused && loaded,
      waiting: !paused && !loaded && !error,
      currentTime,
      duration: Number.isFinite(duration) ? duration : 0,
      finished: ended,
      failed: error !== null,
    });
  };
  for (const event of TOLD_AT) audio.addEventListener(event, changed);
  // A browser refuses to play until the user has touched the page.
  const play = () => void audio.play().catch(() => {});
  return {
    play,
    pause: () => audio.pause(),
    replay: () => {
      audio.currentTime = 0;
      play();
    },
    close: () => {
      // The listeners go first, so that the pause isn't told any more.
      for (const event of TOLD_AT) audio.removeEventListener(event, changed);
      audio.pause();
      audio.removeAttribute("src");
    },
  };
}
