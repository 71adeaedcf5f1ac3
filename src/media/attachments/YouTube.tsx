/*
 * Shows a linked video as a still picture with its title, and swaps that for an embedded player
 * after a press. The thumbnail is fetched from a path under `KAVRO_URL`, and the page from
 * `youTubePage` is built only once `playing` is set. `active` overrules the press: when the card
 * goes out of sight, the player is taken down and the still picture returns.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { LinearGradient } from "expo-linear-gradient";
import { EmbeddedPage } from "@/platform/pages/EmbeddedPage";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { useYouTubeVideo } from "@/richText/previews/queries";
import { encoded } from "@/session/api/seg";
import { KAVRO_URL } from "@/session/config";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { CHROME_SCALE } from "@/ui/typography";
import { PlayBadge } from "../video/PlayBadge";
import { youTubePage } from "./youTubePage";

interface YouTubeProps {
  videoId: string;
  /** Whether what holds the card is in sight: the player goes when it isn't. */
  active: boolean;
}

/** A video that a text links to. Its site is asked for nothing before somebody wants to see it. */
export function YouTube({ videoId, active }: YouTubeProps) {
  const t = useT(postMessages);
  // The facts may be missing, while they load for instance. The card works without them: the label
  // loses its title, the band shows a general name and the channel's line is left out.
  const { data: facts } = useYouTubeVideo(videoId);
  const [playing, setPlaying] = useState(false);
  // Setting state while rendering makes React render again at once with the new value. Without
  // this reset, `playing` would stay true out of sight, and the player, whose address asks for
  // autoplay, would start by itself when the card came back.
  if (playing && !active) setPlaying(false);
  // In the pass where `active` has just turned false, `playing` still holds its old value, so both
  // are checked.
  if (playing && active) {
    return <EmbeddedPage html={youTubePage(videoId)} address={KAVRO_URL} style={styles.box} />;
  }
  return (
    <Pressable
      accessibilityRole="button"
      aria-label={facts ? `${t.playYouTube}: ${facts.title}` : t.playYouTube}
      onPress={() => setPlaying(true)}
      style={styles.box}
    >
      <Image
        source={`${KAVRO_URL}/api/v1/link-previews/youtube-thumbnail/${encoded(videoId)}`}
        style={StyleSheet.absoluteFill}
        contentFit="cover"
        cachePolicy="memory-disk"
      />
      <View style={styles.top}>
        <View style={styles.band}>
          <View style={styles.mark}>
            <Ionicons name="play" size={12} color="#ffffff" />
          </View>
          <View style={styles.texts}>
            <Text numberOfLines={1} maxFontSizeMultiplier={CHROME_SCALE} style={styles.title}>
              {facts?.title ?? t.youTube}
            </Text>
            {!!facts?.channel && (
              <Text numberOfLines={1} maxFontSizeMultiplier={CHROME_SCALE} style={styles.channel}>
                {facts.channel}
              </Text>
            )}
          </View>
        </View>
        <LinearGradient colors={[BAND, "rgba(0,0,0,0)"]} style={styles.fade} />
      </View>
      <PlayBadge style={styles.badge} />
    </Pressable>
  );
}

/**
 * Shared by the band behind the title and the upper end of the gradient below it, so that no seam
 * shows where they meet. The gradient then runs out to nothing over 80 points.
 */
const BAND = "rgba(0,0,0,0.55)";

const styles = StyleSheet.create({
  box: { width: "100%", maxHeight: 520, aspectRatio: 16 / 9, overflow: "hidden", backgroundColor: "#000000" },
  top: { position: "absolute", top: 0, left: 0, right: 0, pointerEvents: "none" },
  band: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    paddingHorizontal: 12,
    paddingTop: 10,
    paddingBottom: 4,
    backgroundColor: BAND,
  },
  mark: {
    width: 28,
    height: 20,
    borderRadius: 5,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "#ff0000",
  },
  texts: { flex: 1 },
  title: { color: "#ffffff", fontSize: 15, lineHeight: 20, fontWeight: "600" },
  channel: { color: "#ffffff", fontSize: 13, lineHeight: 17, fontWeight: "400" },
  fade: { height: 80 },
  badge: { width: 68, height: 48, borderRadius: 14, backgroundColor: "rgba(0,0,0,0.55)" },
});
