/*
 * Draws a banner with a title, an explanation, a close button and a MitID button, coloured for the
 * light or dark scheme. It keeps no state of its own: the close button calls `onDismiss`, and the
 * caller must then stop rendering the banner. The button's logo and label go to `MitidButton` as
 * children, while no press handler is passed from here.
 */
import { StyleSheet, View } from "react-native";
import Svg, { Path } from "react-native-svg";
import { useColourScheme } from "@/platform/colourScheme";
import { Pressable } from "@/platform/Pressable";
import { MitidButton } from "@/shell/mitid/MitidButton";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { commonMessages } from "@/ui/text/commonMessages";
import { useT } from "@/ui/text/localisation";
import { feedPromptMessages } from "./feedPromptMessages";

/**
 * The banner brings its own palette instead of the theme's colours. Both schemes need the same
 * five keys, since the component reads them without a fallback.
 */
const COLOURS = {
  light: { ground: "#eff5ff", border: "#bcd3f8", title: "#0b2a5b", text: "#33507f", close: "#33507f" },
  dark: { ground: "#0f1f3d", border: "#2b4a80", title: "#eaf1ff", text: "#b4c8ea", close: "#b4c8ea" },
};

/** Asks the user to confirm who they are. It stands above the dock. */
export function MitidBanner({ onDismiss }: { onDismiss: () => void }) {
  // Whatever the hook gives other than "dark" ends up as light, so a scheme that isn't set still
  // has a palette.
  const colours = COLOURS[useColourScheme() === "dark" ? "dark" : "light"];
  const t = useT(feedPromptMessages);
  // The close button shows just an icon, so this text is what a screen reader says for it.
  const { close } = useT(commonMessages);
  return (
    <View style={[styles.banner, { backgroundColor: colours.ground, borderColor: colours.border }]}>
      <View style={styles.head}>
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={[styles.title, { color: colours.title }]}>
            {t.mitidTitle}
          </Text>
          <Text style={[styles.text, { color: colours.text }]}>{t.mitidBody}</Text>
        </View>
        <Pressable
          accessibilityRole="button"
          aria-label={close}
          hitSlop={8}
          onPress={onDismiss}
          style={styles.close}
        >
          <Ionicons name="close" size={20} color={colours.close} />
        </Pressable>
      </View>
      <MitidButton>
        <MitidLogo />
        <Text maxFontSizeMultiplier={1.3} style={styles.label}>
          {t.mitidButton}
        </Text>
      </MitidButton>
    </View>
  );
}

/**
 * Strokes in a box of 91.5 by 24, the same as the drawn size, so one path unit is one layout unit.
 * The second path is a filled dot made of two half circles: from x 30.7 to 35.3 it is centred on
 * 33, right above the short stem at x 33. It is hidden from screen readers, as the label beside it
 * is text.
 */
function MitidLogo() {
  return (
    <Svg width={91.5} height={24} viewBox="0 0 91.5 24" aria-hidden>
      <Path
        d="M3 21V3L13 15L23 3V21M33 10V21M42 4V17Q42 21 46.500 21M37.500 10H47M58 3V21M68 3V21H75Q86 21 86 12T75 3H68"
        stroke="#ffffff"
        strokeWidth={4}
        strokeLinejoin="round"
        fill="none"
      />
      <Path d="M30.700 4.500a2.300 2.300 0 1 0 4.600 0a2.300 2.300 0 1 0-4.600 0" fill="#ffffff" />
    </Svg>
  );
}

/**
 * The bottom edge has no border and the shadow falls upwards, so the banner joins what lies below
 * it. The close button is 36 wide, but its margin of -8 on each side leaves it 20 in the layout,
 * the size of its icon.
 */
const styles = StyleSheet.create({
  banner: {
    gap: 12,
    padding: 16,
    borderTopLeftRadius: 14,
    borderTopRightRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: 0,
    boxShadow: "0 -4px 12px rgba(0, 0, 0, 0.12)",
  },
  head: { flexDirection: "row", alignItems: "flex-start", gap: 8 },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 16, lineHeight: 21, fontWeight: "600" },
  text: { fontSize: 14, lineHeight: 19, fontWeight: "400" },
  close: { width: 36, height: 36, margin: -8, alignItems: "center", justifyContent: "center" },
  label: { color: "#ffffff", fontSize: 15, fontWeight: "500" },
});
