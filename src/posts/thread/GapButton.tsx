import { useEffect, useState } from "react";
import { ActivityIndicator, StyleSheet, View } from "react-native";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { useLatest } from "@/ui/useLatest";
import { revealBatch } from "./threadGaps";
import type { GapRow } from "./threadRows";

interface GapButtonProps {
  row: GapRow;
  /** The comments to show from now on. None when they have to be loaded first. */
  onReveal: (ids: readonly number[]) => void;
  /** The thread is being loaded. */
  loading?: boolean;
}

/** Stands for comments that aren't shown, and shows some of them. */
export function GapButton({ row, onReveal, loading = false }: GapButtonProps) {
  const theme = useTheme();
  const t = useT(postMessages);
  const { gap, count, level } = row;
  const isComplete = count === null || gap.hiddenIds.length >= count;
  const [waiting, setWaiting] = useState(false);
  const reveal = useLatest(() => onReveal(revealBatch(gap)));
  const hasArrived = waiting && isComplete && gap.hiddenIds.length > 0;
  // What this shows are the gap's neighbours, and with others it is another row: there is no end to the waiting.
  useEffect(() => {
    if (hasArrived) reveal();
  }, [hasArrived, reveal]);

  // Holds the place of comments until the thread tells whether there are any.
  if (count === null) return <View aria-hidden style={styles.row} />;
  const press = () => {
    if (isComplete) return reveal();
    setWaiting(true);
    onReveal([]);
  };
  const busy = waiting && loading;
  return (
    <Pressable
      onPress={press}
      accessibilityRole="button"
      aria-busy={busy}
      hitSlop={{ top: 6, bottom: 6 }}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {busy ? (
        <ActivityIndicator size={ICON} color={theme.primary} aria-hidden />
      ) : (
        <Ionicons
          name={level === "comment" ? "add-circle-outline" : "add"}
          size={ICON}
          color={theme.primary}
        />
      )}
      <Text maxFontSizeMultiplier={CHROME_SCALE} style={[styles.label, { color: theme.primary }]}>
        {level === "comment" ? t.gapComments(count) : t.gapReplies(count)}
      </Text>
    </Pressable>
  );
}

const ICON = 18;

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", alignSelf: "flex-start", gap: 6, minHeight: 32 },
  pressed: { opacity: 0.7 },
  label: { fontSize: 14, fontWeight: "500" },
});
