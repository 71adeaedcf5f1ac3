/*
 * Shows a recording as a chip that costs no player until it is pressed. `AudioChip` holds one bit
 * of state: not started, it draws a plain button and the name; started, it hands over to
 * `AudioPlaying`, which owns the player through `useSound`. A failure travels back up through
 * `onFailed`, which returns the chip to its first state and shows a toast, so that another press
 * starts from scratch.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { formatDuration } from "@/ui/text/timeLabels";
import { useTheme } from "@/ui/theme";
import { useToast } from "@/ui/toast";
import { CHROME_SCALE } from "@/ui/typography";
import { ChipFrame } from "./ChipFrame";
import { PlayButton } from "./PlayButton";
import { useSound } from "./useSound";

interface AudioChipProps {
  /** A saved recording, or one on the phone. */
  a: { url: string | null; filename: string };
  /** Whether what holds the chip is in sight: the recording pauses when it isn't. */
  active: boolean;
}

/** A recording; its player is made when somebody wants to hear it. */
export function AudioChip({ a, active }: AudioChipProps) {
  const t = useT(commonMessages);
  const toast = useToast();
  const [started, setStarted] = useState(false);
  const url = mediaUrl(a.url);
  if (started && url !== null) {
    // Going back to unstarted unmounts `AudioPlaying` and its player with it, which is what makes
    // a new attempt possible.
    const failed = () => {
      setStarted(false);
      toast(t.checkConnection);
    };
    // The key ties the player to its address: a different one mounts a new `AudioPlaying` rather
    // than reusing the old state.
    return <AudioPlaying key={url} url={url} name={a.filename} active={active} onFailed={failed} />;
  }
  return (
    <ChipFrame>
      <PlayButton playing={false} onPress={() => setStarted(true)} />
      <Name text={a.filename} />
    </ChipFrame>
  );
}

interface AudioPlayingProps {
  url: string;
  name: string;
  active: boolean;
  onFailed: () => void;
}

function AudioPlaying({ url, name, active, onFailed }: AudioPlayingProps) {
  const theme = useTheme();
  const { playing, waiting, currentTime, duration, progress, failed, pause, toggle } = useSound(url);
  // As effect events, these two call the newest function without being dependencies. The effects
  // below thus run on a change of `active` or `failed`, not whenever a render brings a new
  // function.
  const pauseNow = useEffectEvent(pause);
  const tellFailed = useEffectEvent(onFailed);
  // Only pauses: coming back into sight doesn't resume, the user has to press again.
  useEffect(() => {
    if (!active) pauseNow();
  }, [active]);
  useEffect(() => {
    if (failed) tellFailed();
  }, [failed]);
  // The time is the position once playback has begun, also when paused: 5 seconds in, it stays
  // "0:05". At position 0 and not playing it is the full length. `progress` is a fraction, so 0.5
  // fills 50% of the track.
  return (
    <ChipFrame>
      <PlayButton playing={playing} waiting={waiting} onPress={toggle} />
      <View style={styles.middle}>
        <Name text={name} />
        <View style={[styles.track, { backgroundColor: theme.surface2 }]}>
          <View style={[styles.track, { width: `${progress * 100}%`, backgroundColor: theme.primary }]} />
        </View>
      </View>
      <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.time, { color: theme.muted }]}>
        {formatDuration(playing || currentTime > 0 ? currentTime : duration)}
      </Text>
    </ChipFrame>
  );
}

/**
 * Used before and after the start, so the name keeps its look when the player takes over.
 */
function Name({ text }: { text: string }) {
  const theme = useTheme();
  return (
    <Text numberOfLines={1} maxFontSizeMultiplier={CHROME_SCALE} style={[styles.name, { color: theme.text }]}>
      {text}
    </Text>
  );
}

/**
 * `track` serves twice, as the groove and as the fill inside it, which adds its own width and
 * colour.
 */
const styles = StyleSheet.create({
  middle: { flex: 1, gap: 6 },
  name: { fontSize: 14, fontWeight: "500", flexShrink: 1 },
  track: { height: 4, borderRadius: 2, overflow: "hidden" },
  time: { fontSize: 12, fontWeight: "400", fontVariant: ["tabular-nums"] },
});
