import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { useTheme } from "@/ui/theme";

interface AppLogoProps {
  name: string;
  logoUrl: string | null;
  size: number;
}

/** The round logo of an outside app, or the first letter of its name. */
export function AppLogo({ name, logoUrl, size }: AppLogoProps) {
  const theme = useTheme();
  const [failed, setFailed] = useState<string | null>(null);
  const address = mediaUrl(logoUrl);
  const circle = { width: size, height: size, borderRadius: size / 2 };
  if (address !== null && address !== failed) {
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
          onError={() => setFailed(address)}
        />
      </View>
    );
  }
  const [letter = "?"] = name.trim();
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
