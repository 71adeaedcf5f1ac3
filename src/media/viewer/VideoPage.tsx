/*
 * Lays out one film's page: the player while the page is current and there is something to play,
 * otherwise the poster under a play badge. Both fill the same box below the top bar and fit the
 * poster in the same way, so the picture keeps its place when one gives way to the other.
 */
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { postMessages } from "@/posts/postMessages";
import { mediaUrl } from "@/ui/mediaUrl";
import { useT } from "@/ui/text/localisation";
import { PlayBadge } from "../video/PlayBadge";
import { PlayingFilm } from "../video/PlayingFilm";
import { videoSource } from "../video/videoSource";
import type { ViewerItem } from "./ViewerItem";

interface VideoPageProps {
  item: ViewerItem;
  width: number;
  /**
   * Less than the window's height when a footer stands below, since Viewer takes the footer off
   * first.
   */
  height: number;
  /** The page that shows: its film plays, and goes when the page does. */
  current: boolean;
}

/** The buttons above take this much, below the phone's own bar. */
const TOP_BAR = 60;

/** One film of the viewer. */
export function VideoPage({ item, width, height, current }: VideoPageProps) {
  const t = useT(postMessages);
  const { top } = useSafeAreaInsets();
  // Null when neither address gives something to load. The page then keeps its poster even while
  // it is current.
  const source = videoSource(item);
  return (
    <View style={{ width, height, paddingTop: top + TOP_BAR }}>
      {current && source ? (
        <PlayingFilm source={source} poster={item.posterUrl} posterFit="contain" style={styles.fill} />
      ) : (
        <View accessible accessibilityRole="image" aria-label={t.video} style={styles.fill}>
          <Image
            source={mediaUrl(item.posterUrl)}
            style={styles.fill}
            contentFit="contain"
            cachePolicy="memory-disk"
          />
          <PlayBadge style={styles.badge} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  badge: { width: 64, height: 64, borderRadius: 32 },
});
