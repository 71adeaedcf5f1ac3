import { StyleSheet } from "react-native";
import { postMessages } from "@/posts/postMessages";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { CHROME_SCALE } from "@/ui/typography";

/** Marks a post or a comment that a moderator has hidden from the others. */
export function HiddenChip() {
  const theme = useTheme();
  const t = useT(postMessages);
  return (
    <Text
      maxFontSizeMultiplier={CHROME_SCALE}
      style={[styles.chip, { color: theme.warn, backgroundColor: theme.warnBg }]}
    >
      {t.hidden}
    </Text>
  );
}

const styles = StyleSheet.create({
  chip: { fontSize: 12, fontWeight: "400", paddingHorizontal: 5, borderRadius: 4, overflow: "hidden" },
});
