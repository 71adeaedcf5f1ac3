/*
 * Shows the voice side of the feedback form: a microphone button while there is no file, and a
 * player with a button to record again once there is one. The memo's store decides which, so
 * nothing here has to be told when a recording ends. Starting goes through onRecord, which lets
 * the form clear its error first, while stopping and dropping go straight to the memo.
 */
import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { AudioChip } from "@/media/attachments/AudioChip";
import { Pressable } from "@/platform/Pressable";
import { focusReader } from "@/platform/spoken/readerFocus";
import { Ionicons } from "@/ui/icons/Ionicons";
import { useStore } from "@/ui/store";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { formatDuration } from "@/ui/text/timeLabels";
import { useTheme } from "@/ui/theme";
import { feedbackFormMessages } from "./feedbackFormMessages";
import type { VoiceMemo } from "./VoiceMemo";

interface Props {
  memo: VoiceMemo;
  onRecord: () => void;
  sending: boolean;
}

/** Where a memo is spoken, heard and spoken again. */
export function MemoPart({ memo, onRecord, sending }: Props) {
  const { file } = useStore(memo.state);
  if (file === null) return <Recorder memo={memo} onRecord={onRecord} />;
  // Dropping sets the file in the store to null, which brings the recorder back; the user then
  // starts the new recording with a press of their own.
  return <Recorded file={file} onDrop={() => memo.drop()} sending={sending} />;
}

function Recorder({ memo, onRecord }: Pick<Props, "memo" | "onRecord">) {
  const theme = useTheme();
  const t = useT(feedbackFormMessages);
  const { recorder } = useStore(memo.state);
  // Stopping still counts as running, so the red button and the time stay until the file is there,
  // instead of the microphone flashing up in between. During "starting" the microphone still
  // shows, as nothing is being recorded yet.
  const runs = recorder === "recording" || recorder === "stopping";
  const label = runs ? t.recording : t.tapToRecord;
  // aria-disabled tells a screen reader that a press does nothing now, but doesn't block it: the
  // memo itself has to ignore a press while it is starting or stopping. The caption is hidden from
  // the reader because the button already carries the same words.
  return (
    <View style={styles.recorder}>
      <Pressable
        accessibilityRole="button"
        aria-label={label}
        aria-disabled={recorder === "starting" || recorder === "stopping"}
        onPress={runs ? () => void memo.stop() : onRecord}
        style={({ pressed }) => [
          styles.microphone,
          { backgroundColor: runs ? theme.danger : theme.primaryMuted },
          pressed && styles.dimmed,
        ]}
      >
        {runs ? <View style={styles.stop} /> : <Ionicons name="mic" size={34} color={theme.primary} />}
      </Pressable>
      {runs && <Timer memo={memo} />}
      <Text aria-hidden style={[styles.caption, { color: theme.muted }]}>
        {label}
      </Text>
    </View>
  );
}

/**
 * Mounted just while the recorder runs, so each recording begins at zero.
 */
function Timer({ memo }: { memo: VoiceMemo }) {
  const theme = useTheme();
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    // The time is asked of the memo rather than counted here, so late ticks don't add up to an
    // error. At 3.7 seconds it shows 3, and the ticks that give 3 again cause no visible change.
    const ticking = setInterval(() => setSeconds(Math.floor(memo.seconds())), TICK_MS);
    // Without this the interval would go on after the time has left the screen.
    return () => clearInterval(ticking);
  }, [memo]);
  return <Text style={[styles.time, { color: theme.text }]}>{formatDuration(seconds)}</Text>;
}

/** Often enough that no second is skipped. */
const TICK_MS = 250;

/**
 * While the feedback is being sent the button is disabled, because dropping deletes the very file
 * that is on its way.
 */
function Recorded({ file, onDrop, sending }: { file: string; onDrop: () => void; sending: boolean }) {
  const theme = useTheme();
  const t = useT(feedbackFormMessages);
  const again = useRef<View>(null);
  // The button that was pressed last has gone.
  useEffect(() => focusReader(again.current), []);
  return (
    <View style={styles.recorded}>
      <AudioChip a={{ url: file, filename: t.voiceMemo }} active />
      <Pressable
        ref={again}
        accessibilityRole="button"
        disabled={sending}
        onPress={onDrop}
        style={({ pressed }) => [styles.again, (pressed || sending) && styles.dimmed]}
      >
        <Text style={[styles.againText, { color: theme.primary }]}>{t.recordAgain}</Text>
      </Pressable>
    </View>
  );
}

/** There is room for the time that shows while it records: neither the card nor the button moves under the finger. */
const HEIGHT = 166;

/**
 * Recorder and Recorded share the same least height, so the card keeps its size when one takes the
 * other's place. Figures of equal width keep the time from trembling as it counts.
 */
const styles = StyleSheet.create({
  recorder: { minHeight: HEIGHT, alignItems: "center", gap: 10, paddingVertical: 12 },
  microphone: { width: 80, height: 80, borderRadius: 40, alignItems: "center", justifyContent: "center" },
  stop: { width: 26, height: 26, borderRadius: 4, backgroundColor: "#ffffff" },
  time: { fontSize: 20, fontWeight: "600", fontVariant: ["tabular-nums"] },
  caption: { fontSize: 14, fontWeight: "400", textAlign: "center" },
  recorded: { minHeight: HEIGHT, justifyContent: "center", gap: 4 },
  again: { minHeight: 44, alignSelf: "center", justifyContent: "center", paddingHorizontal: 12 },
  againText: { fontSize: 15, fontWeight: "500" },
  dimmed: { opacity: 0.6 },
});
