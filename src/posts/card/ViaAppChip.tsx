/*
 * Shows a small chip with an app's logo and name, read to a screen reader as one full sentence in
 * place of the short visible text.
 */
import { StyleSheet, View } from "react-native";
import type { ViaApp } from "@/posts/records";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";
import { appCardMessages } from "./appCardMessages";
import { AppLogo } from "./AppLogo";

/** Names the app through which a person wrote; nothing when the app itself is the author. */
export function ViaAppChip({ viaApp }: { viaApp: ViaApp | null | undefined }) {
  // Both hooks stand before the early return, because React needs the same hooks in the same order
  // on every render.
  const theme = useTheme();
  const t = useT(appCardMessages);
  if (!viaApp || viaApp.postedAsApp) return null;
  return (
    <View
      accessible
      aria-label={t.viaTitle(viaApp.name)}
      style={[styles.chip, { backgroundColor: theme.fill }]}
    >
      <AppLogo name={viaApp.name} logoUrl={viaApp.logoUrl} size={14} />
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={CHROME_SCALE}
        style={[styles.text, { color: theme.muted }]}
      >
        {t.via(viaApp.name)}
      </Text>
    </View>
  );
}

/**
 * The chip grows to 160 points at most and may shrink further in a tight row. `flexShrink` on the
 * text lets a long name give way, and `numberOfLines` then cuts it to one line.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    maxWidth: 160,
    flexShrink: 1,
    paddingLeft: 3,
    paddingRight: 7,
    paddingVertical: 2,
    borderRadius: 10,
  },
  text: { fontSize: 11, fontWeight: "400", flexShrink: 1 },
});
