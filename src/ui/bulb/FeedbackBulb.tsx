/*
 * Lays the feedback button over the front page and decides when it is visible, can be pressed and
 * is explained. The path and the registry's state give two conditions: `hidden` fades the whole
 * layer, while `withdrawn` also covers a header that has slid away. The header's shared values
 * move the button without a render for each frame. The introduction waits until the bulb has stood
 * undisturbed, and ends for good when the user closes it or opens the form.
 */
import { usePathname, useRouter } from "expo-router";
import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { feedbackMessages } from "@/account/feedback/feedbackMessages";
import { outOfReach } from "@/platform/spoken/outOfReach";
import { Pressable } from "@/platform/Pressable";
import { focusReader } from "@/platform/spoken/readerFocus";
import { BAR_HEADER_H, GLYPH_INSET, HEADER_BUTTON, PAGE_HEADER_TOP } from "@/ui/headers/measures";
import { FeedbackIcon } from "@/ui/icons/FeedbackIcon";
import { EDGE } from "@/ui/layout";
import { useStore } from "@/ui/store";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { IntroBubble } from "./IntroBubble";
import { markIntroSeen, useIntroSeen } from "./intro";
import { bulbState } from "./registry";

const FRONT_PAGE = "/feed";
const FADE_MS = 180;
const INTRO_AFTER_MS = 800;
const TOUCH_MARGIN = 8;
/** From the screen's edge to the bulb's button. */
const BULB_EDGE = EDGE - GLYPH_INSET;

/** The button over the front page's header that opens the feedback form; it slides away with the header. */
export function FeedbackBulb() {
  const theme = useTheme();
  const t = useT(feedbackMessages);
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const { claim, gone, covers } = useStore(bulbState);
  const hidden = usePathname() !== FRONT_PAGE || covers > 0;
  // `gone` is kept out of `hidden` because the slide already takes the bulb away then; touch,
  // screen readers and the bubble have to be told as well.
  const withdrawn = hidden || gone;
  const introDue = useIntroDue(withdrawn);

  const fade = useFade(!hidden);
  // With a header 54 high and `hide` at 0.5 the bulb stands 27 higher, cut off by the clip.
  // Without a claim it stays in place.
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateY: claim ? -claim.hide.get() * claim.size.get() : 0 }],
  }));

  const button = useRef<View>(null);
  const closeIntro = () => {
    markIntroSeen();
    // The bubble's button disappears with the bubble, so a screen reader is given the bulb to
    // continue from.
    focusReader(button.current);
  };
  const openForm = () => {
    markIntroSeen();
    router.push("/feedback");
  };
  return (
    <Animated.View
      {...outOfReach(withdrawn)}
      // Not as a style: in a browser, an animated view would take every press meant for the page below.
      pointerEvents={withdrawn ? "none" : "box-none"}
      style={[StyleSheet.absoluteFill, fade]}
    >
      <View style={[styles.clip, { top }]}>
        <Animated.View style={[styles.bulb, slide]}>
          <Pressable
            ref={button}
            accessibilityRole="button"
            aria-label={t.giveFeedback}
            hitSlop={TOUCH_MARGIN}
            onPress={openForm}
            style={styles.button}
          >
            <FeedbackIcon size={25} color={theme.primary} />
          </Pressable>
        </Animated.View>
      </View>
      {introDue && !withdrawn && <IntroBubble onClose={closeIntro} />}
    </Animated.View>
  );
}

function useFade(shown: boolean) {
  const target = shown ? 1 : 0;
  // Starts at the target, so the first render shows the right state without a fade; only later
  // changes are animated.
  const opacity = useSharedValue(target);
  useEffect(() => {
    opacity.set(withTiming(target, { duration: FADE_MS }));
  }, [opacity, target]);
  return useAnimatedStyle(() => ({ opacity: opacity.get() }));
}

/** The bulb is explained once it has stood for a moment, until the user has understood. */
function useIntroDue(withdrawn: boolean): boolean {
  const seen = useIntroSeen();
  const [due, setDue] = useState(false);
  // Withdrawing the bulb clears the timer, and its return starts a full wait again. Once `due` is
  // true it stays so: a bubble interrupted by a page change or overlay comes back with the bulb,
  // without another wait.
  const waits = !seen && !due && !withdrawn;
  useEffect(() => {
    if (!waits) return;
    const timer = setTimeout(() => setDue(true), INTRO_AFTER_MS);
    return () => clearTimeout(timer);
  }, [waits]);
  return due && !seen;
}

/**
 * The clip is wider than the button by the touch margin, so that `hitSlop` isn't cut off on its
 * inner side.
 */
const styles = StyleSheet.create({
  // Cuts off what slides out of the bar.
  clip: {
    position: "absolute",
    right: 0,
    width: BULB_EDGE + HEADER_BUTTON + TOUCH_MARGIN,
    height: BAR_HEADER_H,
    overflow: "hidden",
    pointerEvents: "box-none",
  },
  bulb: { position: "absolute", top: PAGE_HEADER_TOP, right: BULB_EDGE },
  button: { width: HEADER_BUTTON, height: HEADER_BUTTON, alignItems: "center", justifyContent: "center" },
});
