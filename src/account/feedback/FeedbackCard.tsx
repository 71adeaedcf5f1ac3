/*
 * Lays out the feedback dialog: a dark scrim over the whole screen, and on it a centred card with
 * a heading, a close button and a scrolling body for the children. Scrim and button both call
 * onClose, and whether leaving is allowed is decided by whoever passes it. The card's height
 * follows its content until the room between the safe area and the keyboard runs out; from then on
 * the body scrolls.
 */
import type { ReactNode } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useKeyboardLift } from "@/platform/fields/keyboard";
import { Pressable } from "@/platform/Pressable";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { feedbackFormMessages } from "./feedbackFormMessages";
import { feedbackMessages } from "./feedbackMessages";

interface Props {
  onClose: () => void;
  /** What is typed while the feedback is on its way would be lost with the card. */
  busy: boolean;
  children: ReactNode;
}

/**
 * Kept between the card and the edges on all four sides, on top of the safe area above and below.
 */
const MARGIN = 16;

/** The card over the screen from which the form was opened; it makes room for the keyboard. */
export function FeedbackCard({ onClose, busy, children }: Props) {
  const theme = useTheme();
  const t = useT(feedbackFormMessages);
  const { giveFeedback } = useT(feedbackMessages);
  const { close } = useT(commonMessages);
  const { top, bottom } = useSafeAreaInsets();
  const keyboardLift = useKeyboardLift();
  // The lift is negative while the keyboard is up, hence the minus. With a bottom inset of 34 and
  // a lift of -300 the padding is 300 + 16 = 316; with no keyboard it is 34 + 16 = 50. Taking the
  // larger of the two, not their sum, avoids counting the inset twice.
  const room = useAnimatedStyle(() => ({ paddingBottom: Math.max(bottom, -keyboardLift.get()) + MARGIN }));
  // The scrim comes first and so lies beneath. The room above it covers the screen as well, and
  // box-none lets a tap beside the card through to the scrim; without it such a tap would close
  // nothing. In the body, "handled" lets a button react to the first tap while the keyboard is
  // open.
  return (
    <View style={styles.screen}>
      <Pressable accessibilityRole="button" aria-label={close} onPress={onClose} style={styles.scrim} />
      <Animated.View pointerEvents="box-none" style={[styles.room, { paddingTop: top + MARGIN }, room]}>
        <View
          role="dialog"
          aria-modal
          aria-label={giveFeedback}
          style={[styles.card, { backgroundColor: theme.menu }]}
        >
          <View style={styles.head}>
            <View style={styles.titles}>
              <Text accessibilityRole="header" aria-level={1} style={[styles.title, { color: theme.text }]}>
                {giveFeedback}
              </Text>
              <Text style={[styles.subtitle, { color: theme.muted }]}>{t.underDevelopment}</Text>
            </View>
            <Pressable accessibilityRole="button" aria-label={close} onPress={onClose} style={styles.close}>
              <Ionicons name="close" size={24} color={theme.text} />
            </Pressable>
          </View>
          <ScrollView
            keyboardShouldPersistTaps="handled"
            style={[styles.scroll, busy && styles.busy]}
            contentContainerStyle={styles.body}
          >
            {children}
          </ScrollView>
        </View>
      </Animated.View>
    </View>
  );
}

/**
 * The card and the scroll view both need flexShrink, or a long body would push the card past the
 * room it has. The busy style stops touches in the body alone, so the close button in the head
 * still answers.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  scrim: { ...StyleSheet.absoluteFill, backgroundColor: "rgba(0, 0, 0, 0.5)" },
  room: { flex: 1, justifyContent: "center", alignItems: "center", paddingHorizontal: MARGIN },
  card: { width: "100%", maxWidth: 448, flexShrink: 1, borderRadius: 20, overflow: "hidden" },
  head: { flexDirection: "row", gap: 8, paddingTop: 8, paddingLeft: 16, paddingRight: 6 },
  titles: { flex: 1, gap: 2, paddingTop: 8 },
  title: { fontSize: 20, fontWeight: "700" },
  subtitle: { fontSize: 14, lineHeight: 19, fontWeight: "400" },
  close: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
  scroll: { flexGrow: 0, flexShrink: 1 },
  busy: { pointerEvents: "none" },
  body: { gap: 12, padding: 16 },
});
