/*
 * Draws the brand for the sign-in pages: an icon that screen readers skip, and a wordmark that
 * they read out as a header. The icon follows the phone's colour scheme, the wordmark the sign-in
 * colours.
 */
import { View } from "react-native";
import Svg, { Defs, LinearGradient, Path, Rect, Stop } from "react-native-svg";
import { useColourScheme } from "@/platform/colourScheme";
import { BRAND_GRADIENT } from "@/ui/controls/brandGradient";
import { Wordmark as DrawnWordmark } from "@/ui/icons/Wordmark";
import { useSignInColours } from "./colours";

/** The app's icon: a white K on the brand's colours, or in the dark a K in these colours. */
export function AppMark() {
  const dark = useColourScheme() === "dark";
  // The stops are spread evenly: three colours would lie at 0, 0.5 and 1. With a single colour the
  // offset would be 0 / 0, so the gradient needs at least two, and as keys they must differ.
  return (
    <View accessibilityIgnoresInvertColors aria-hidden>
      <Svg width={40} height={40} viewBox="0 0 1024 1024">
        <Defs>
          <LinearGradient id="brand" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="1024" y2="1024">
            {BRAND_GRADIENT.map((colour, i) => (
              <Stop key={colour} offset={i / (BRAND_GRADIENT.length - 1)} stopColor={colour} />
            ))}
          </LinearGradient>
        </Defs>
        <Rect width={1024} height={1024} rx={240} fill={dark ? "#1f2937" : "url(#brand)"} />
        <Path
          d="M348 246V778M348 512Q608 505 676 266M348 512Q608 519 676 758"
          stroke={dark ? "url(#brand)" : "#ffffff"}
          strokeWidth={112}
          strokeLinecap="round"
          fill="none"
        />
      </Svg>
    </View>
  );
}

export function Wordmark({ width }: { width: number }) {
  const { text } = useSignInColours();
  return (
    <View accessible accessibilityRole="header" accessibilityLabel="Kavro">
      <DrawnWordmark width={width} color={text} />
    </View>
  );
}
