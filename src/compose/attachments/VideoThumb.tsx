import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { FILM_GROUND } from "@/media/darkGround";
import { useVideoThumbnail } from "@/media/video/useVideoThumbnail";
import { Ionicons } from "@/ui/icons/Ionicons";
import { Text } from "@/ui/Text";
import { formatDuration } from "@/ui/text/timeLabels";

/** A picked video in its tile: a still of it, and its length where the host wants it. */
export function VideoThumb({ uri, seconds }: { uri: string; seconds?: number | null }) {
  const still = useVideoThumbnail(uri);
  return (
    <View style={[StyleSheet.absoluteFill, styles.ground]}>
      <Image source={still} contentFit="cover" style={StyleSheet.absoluteFill} />
      <VideoBadge seconds={seconds} />
    </View>
  );
}

/** Tells a video from a picture. */
export function VideoBadge({ seconds }: { seconds?: number | null }) {
  return (
    <View style={styles.badge}>
      <Ionicons name="videocam" size={14} color="#ffffff" />
      {!!seconds && (
        <Text maxFontSizeMultiplier={1.2} style={styles.length}>
          {formatDuration(seconds)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: FILM_GROUND },
  badge: {
    position: "absolute",
    left: 6,
    bottom: 6,
    flexDirection: "row",
    alignItems: "center",
    gap: 3,
    borderRadius: 8,
    paddingHorizontal: 4,
    paddingVertical: 1,
    // It must also be seen on a bright picture.
    backgroundColor: "rgba(0,0,0,0.45)",
  },
  length: { color: "#ffffff", fontSize: 10, fontWeight: "600" },
});
