import { useEffect } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { feedbackMessages } from "@/account/feedbackMessages";
import { announce } from "@/platform/announce";
import { Button } from "@/ui/controls/Button";
import { BAR_MID, GLYPH_INSET, HEADER_BUTTON } from "@/ui/headers/measures";
import { CARD_INSET, EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { markIntroSeen } from "./intro";

const POINTER = 14;
/** The bulb's middle, from the bubble's end edge. */
const BULB_MIDDLE = EDGE - GLYPH_INSET + HEADER_BUTTON / 2 - CARD_INSET;

/** Tells a new user what the bulb is for. */
export function IntroBubble() {
  const theme = useTheme();
  const t = useT(feedbackMessages);
  const { top } = useSafeAreaInsets();
  const width = Math.min(320, useWindowDimensions().width - 2 * CARD_INSET);

  useEffect(() => announce(`${t.introTitle}. ${t.introBody}`), [t]);

  const colours = { backgroundColor: theme.card, borderColor: theme.cardBorder };
  return (
    <View style={[styles.bubble, colours, { top: top + BAR_MID + HEADER_BUTTON / 2 + 6, width }]}>
      <View style={[styles.pointer, colours]} />
      <Text style={[styles.title, { color: theme.text }]}>{t.introTitle}</Text>
      <Text style={[styles.body, { color: theme.text }]}>{t.introBody}</Text>
      <Button label={t.introOk} size="small" onPress={markIntroSeen} style={styles.ok} />
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: {
    position: "absolute",
    right: CARD_INSET,
    gap: 8,
    padding: 16,
    borderRadius: 16,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: "0 4px 16px rgba(0, 0, 0, 0.18)",
  },
  pointer: {
    position: "absolute",
    top: -POINTER / 2,
    right: BULB_MIDDLE - POINTER / 2,
    width: POINTER,
    height: POINTER,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderLeftWidth: StyleSheet.hairlineWidth,
    transform: [{ rotate: "45deg" }],
  },
  title: { fontSize: 17, fontWeight: "700" },
  body: { fontSize: 15, lineHeight: 21 },
  ok: { alignSelf: "flex-end", marginTop: 4 },
});
