import { createAudioPlayer, setAudioModeAsync, type AudioStatus } from "expo-audio";

export interface SoundStatus {
  playing: boolean;
  /** It shall play, and is still being fetched. */
  waiting: boolean;
  /** Both in seconds; the duration is 0 until it is known. */
  currentTime: number;
  duration: number;
  finished: boolean;
  failed: boolean;
}

export interface Sound {
  play: () => void;
  pause: () => void;
  /** Plays it from its beginning. */
  replay: () => void;
  /** Nothing is heard or told after this. */
  close: () => void;
}

let heardInSilence = false;

/** Sound is meant to be heard, also from a phone whose ringing is off. */
function beHeardInSilence(): void {
  if (heardInSilence) return;
  heardInSilence = true;
  setAudioModeAsync({ playsInSilentMode: true }).catch(() => {});
}

/** Opens a recording, and tells how it goes. */
export function openSound(url: string, tell: (status: SoundStatus) => void): Sound {
  beHeardInSilence();
  const player = createAudioPlayer(url, { updateInterval: 250 });
  let wanted = false;
  const report = (status: AudioStatus) => {
    const failed = !!status.error;
    if (failed || status.didJustFinish) wanted = false;
    tell({
      playing: status.playing,
      waiting: wanted && !status.playing && (status.isBuffering || !status.isLoaded),
      currentTime: status.currentTime,
      duration: status.duration,
      finished: status.didJustFinish,
      failed,
    });
  };
  const subscription = player.addListener("playbackStatusUpdate", report);
  const play = () => {
    wanted = true;
    player.play();
    report(player.currentStatus);
  };
  return {
    play,
    pause: () => {
      wanted = false;
      player.pause();
      report(player.currentStatus);
    },
    replay: () => {
      player.seekTo(0).then(play, play);
    },
    close: () => {
      subscription.remove();
      player.remove();
    },
  };
}
