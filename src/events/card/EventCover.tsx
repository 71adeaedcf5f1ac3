/*
 * Shows an event's cover in a box of fixed proportions, with a gradient in the same box when there
 * is no address to load. A load error is reported back to the hook that decides which address may
 * be shown, so a broken picture ends as the gradient. Both forms are hidden from screen readers.
 */
import { Image } from "@/platform/pictures/Image";
import { LinearGradient } from "expo-linear-gradient";
import { StyleSheet, View, type StyleProp, type ViewStyle } from "react-native";
import { EVENT_COVER_ASPECT } from "@/compose/crop/aspects";
import { BRAND_GRADIENT } from "@/ui/controls/brandGradient";
import { mediaUrl } from "@/ui/mediaUrl";
import { useTheme } from "@/ui/theme";
import { useFailedUrl } from "@/ui/useFailedUrl";

interface Props {
  cover: string | null | undefined;
  /** Its own proportions, unless the place needs others. */
  style?: StyleProp<ViewStyle>;
}

/** An event's picture, or the brand's colours where it has none or it can't be shown. */
export function EventCover({ cover, style }: Props) {
  const theme = useTheme();
  const [shown, markFailed] = useFailedUrl();
  // Null is the one signal for the gradient, whether the event has no cover or its address has
  // been marked as failed.
  const address = shown(mediaUrl(cover));
  const box = [styles.box, style];
  if (address === null) {
    return (
      <View aria-hidden accessibilityIgnoresInvertColors style={box}>
        <LinearGradient colors={BRAND_GRADIENT} start={TOP_LEFT} end={BOTTOM_RIGHT} style={styles.colours} />
      </View>
    );
  }
  return (
    <View aria-hidden accessibilityIgnoresInvertColors style={[box, { backgroundColor: theme.fill }]}>
      <Image
        source={address}
        recyclingKey={address}
        style={styles.picture}
        contentFit="cover"
        cachePolicy="memory-disk"
        transition={120}
        onError={() => markFailed(address)}
      />
    </View>
  );
}

const TOP_LEFT = { x: 0, y: 0 };
const BOTTOM_RIGHT = { x: 1, y: 1 };

/**
 * The height follows from the width through the aspect ratio, so the layout doesn't move when the
 * picture arrives.
 */
const styles = StyleSheet.create({
  box: { width: "100%", aspectRatio: EVENT_COVER_ASPECT, overflow: "hidden" },
  colours: { flex: 1, opacity: 0.8 },
  picture: { width: "100%", height: "100%" },
});
