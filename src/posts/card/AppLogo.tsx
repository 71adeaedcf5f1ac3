/*
 * Draws an app's logo in a circle, and falls back to a letter when there is no address or the
 * picture couldn't be loaded. A load error marks the address as failed, and the render that
 * follows takes the fallback branch. Both forms are hidden from screen readers, so whoever uses
 * this must give the name as text.
 */
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";
import { useFailedUrl } from "@/ui/useFailedUrl";

interface AppLogoProps {
  name: string;
  logoUrl: string | null;
  size: number;
}

/** The round logo of an outside app, or the first letter of its name. */
export function AppLogo({ name, logoUrl, size }: AppLogoProps) {
  const theme = useTheme();
  const [shown, markFailed] = useFailedUrl();
  // Null leads to the letter, whether the app has no logo or its address was marked as failed.
  const address = shown(mediaUrl(logoUrl));
  const circle = { width: size, height: size, borderRadius: size / 2 };
  if (address !== null) {
    return (
      <View
        aria-hidden
        style={[styles.logo, circle, { backgroundColor: theme.bg, borderColor: theme.border }]}
      >
        <Image
          source={address}
          contentFit="contain"
          cachePolicy="memory-disk"
          style={StyleSheet.absoluteFill}
          onError={() => markFailed(address)}
        />
      </View>
    );
  }
  // Destructuring takes the first whole character, so "Lån" gives "L" and a surrogate pair isn't
  // split. A name that is empty or only spaces yields nothing, and "?" steps in.
  const [letter = "?"] = name.trim();
  // The letter follows the circle and not the user's font scale, or it would outgrow it. At size
  // 16 the font is 9, from 8.96 rounded.
  return (
    <View aria-hidden style={[circle, { backgroundColor: theme.primary }]}>
      <Text
        allowFontScaling={false}
        style={[
          styles.letter,
          { color: theme.primaryText, fontSize: Math.round(size * 0.56), lineHeight: size },
        ]}
      >
        {letter.toUpperCase()}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  logo: { overflow: "hidden", borderWidth: StyleSheet.hairlineWidth },
  letter: { fontWeight: "600", textAlign: "center" },
});
