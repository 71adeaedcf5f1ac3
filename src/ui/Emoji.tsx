import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useAskAgain } from "@/platform/pictures/failedPictures";
import { Image } from "@/platform/pictures/Image";
import { mediaUrl } from "./mediaUrl";
import { notoEmojiPath } from "./notoEmoji";
import { Text } from "./Text";
import { useTheme } from "./theme";

interface EmojiProps {
  /** The characters, or the shortcode of a group's own emoji. */
  emoji: string;
  /** The picture of a group's own emoji. */
  url?: string | null;
  size: number;
}

/** The pictures that have been shown in this run. */
const seen = new Set<string>();

const FONT_SHARE = 0.9;

/** One emoji that looks the same on every phone: the server's picture of it, and until that is there the character. */
export function Emoji({ emoji, url, size }: EmojiProps) {
  const theme = useTheme();
  const square = { width: size, height: size };
  const own = mediaUrl(url);
  if (own) {
    return <Image source={own} contentFit="contain" alt={`:${emoji}:`} style={square} />;
  }
  const picture = mediaUrl(notoEmojiPath(emoji));
  if (picture) return <Pictured key={picture} picture={picture} emoji={emoji} size={size} />;
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={1}
      style={{ fontSize: FONT_SHARE * size, color: theme.text }}
    >
      {emoji}
    </Text>
  );
}

function Pictured({ picture, emoji, size }: { picture: string; emoji: string; size: number }) {
  const [state, setState] = useState<"loading" | "shown" | "failed">(seen.has(picture) ? "shown" : "loading");
  useAskAgain(state === "failed", () => setState("loading"));
  const arrived = () => {
    seen.add(picture);
    setState("shown");
  };
  return (
    <View role="img" aria-label={emoji} style={[styles.box, { width: size, height: size }]}>
      {state !== "shown" && (
        // The characters of some fonts are wider than the box.
        <Text
          allowFontScaling={false}
          style={[styles.character, { fontSize: FONT_SHARE * size, width: 2 * size }]}
        >
          {emoji}
        </Text>
      )}
      {state !== "failed" && (
        <Image
          source={picture}
          contentFit="contain"
          cachePolicy="memory-disk"
          onLoad={arrived}
          onError={() => setState("failed")}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: "center", justifyContent: "center" },
  character: { textAlign: "center", includeFontPadding: false },
});
