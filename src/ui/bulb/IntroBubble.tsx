/*
 * Draws the card under the bulb that explains it, with a pointer aimed at the bulb's middle. Its
 * place is worked out from the same header measures as the bulb's, so the two stay aligned. The
 * card appears and goes with its mounting, which the parent decides; the button only calls
 * `onClose`.
 */
import { useEffect } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { feedbackMessages } from "@/account/feedback/feedbackMessages";
import { announce } from "@/platform/spoken/announce";
import { useWindowSize } from "@/platform/windowSize";
import { Button } from "@/ui/controls/Button";
import { BAR_MID, GLYPH_INSET, HEADER_BUTTON } from "@/ui/headers/measures";
import { CARD_INSET, EDGE } from "@/ui/layout";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";

const SPACE_BETWEEN = 8;
const POINTER = 14;
/** The bulb's middle, from the bubble's end edge. */
const BULB_MIDDLE = EDGE - GLYPH_INSET + HEADER_BUTTON / 2 - CARD_INSET;

/** Tells a new user what the bulb is for. */
export function IntroBubble({ onClose }: { onClose: () => void }) {
  const theme = useTheme();
  const t = useT(feedbackMessages);
  const insets = useSafeAreaInsets();
  const screen = useWindowSize();
  // Half a button below the bar's middle is the button's lower edge; the 6 leaves a small distance
  // to it.
  const top = insets.top + BAR_MID + HEADER_BUTTON / 2 + 6;
  // 320 wide where there is room, otherwise the screen less an inset on both sides.
  const size = {
    width: Math.min(320, screen.width - 2 * CARD_INSET),
    // Large text on a small screen scrolls, and the button stays in reach.
    maxHeight: screen.height - top - insets.bottom - CARD_INSET,
  };

  // Spoken each time the bubble is mounted, so also when it returns after the bulb was withdrawn,
  // and again if the texts change.
  useEffect(() => announce(`${t.introTitle}. ${t.introBody}`), [t]);

  // Shared by card and pointer, so that the two look like one shape.
  const colours = { backgroundColor: theme.card, borderColor: theme.cardBorder };
  return (
    <View style={[styles.bubble, colours, { top }, size]}>
      <View style={[styles.pointer, colours]} />
      <ScrollView style={styles.texts} contentContainerStyle={styles.lines}>
        <Text style={[styles.title, { color: theme.text }]}>{t.introTitle}</Text>
        <Text style={[styles.body, { color: theme.text }]}>{t.introBody}</Text>
      </ScrollView>
      <Button label={t.introOk} size="small" onPress={onClose} style={styles.ok} />
    </View>
  );
}

/**
 * The pointer is a 14 by 14 square turned by 45 degrees, centred on the card's top edge. Its tip
 * stands out by half the diagonal, about 10, and its top and left borders become the two visible
 * slopes. When `maxHeight` is reached, `flexShrink` on the texts makes them give way and scroll.
 */
const styles = StyleSheet.create({
  bubble: {
    position: "absolute",
    right: CARD_INSET,
    gap: SPACE_BETWEEN,
    padding: 16,
    borderRadius: 16,
    // The pointer stands on this corner, which would curve away from under it.
    borderTopRightRadius: 4,
    borderWidth: StyleSheet.hairlineWidth,
    boxShadow: "0 4px 16px rgba(0, 0, 0, 0.18)",
  },
  pointer: {
    position: "absolute",
    top: -POINTER / 2,
    // Counted from inside the bubble's border.
    right: BULB_MIDDLE - POINTER / 2 - StyleSheet.hairlineWidth,
    width: POINTER,
    height: POINTER,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderLeftWidth: StyleSheet.hairlineWidth,
    transform: [{ rotate: "45deg" }],
  },
  texts: { flexGrow: 0, flexShrink: 1 },
  lines: { gap: SPACE_BETWEEN },
  title: { fontSize: 17, fontWeight: "700" },
  body: { fontSize: 15, lineHeight: 21 },
  ok: { alignSelf: "flex-end", marginTop: 4 },
});
