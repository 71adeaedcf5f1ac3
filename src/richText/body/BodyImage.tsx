/*
 * Draws one picture of a formatted text, keeping its place before the real shape is known. The
 * ratio comes from this component's own measurement, else from the ratios remembered by address,
 * else from the usual one. Loading the picture corrects it and remembers it for the next time.
 * With an href the picture becomes a pressable link.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { mediaUrl } from "@/ui/mediaUrl";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { openLink } from "../openLink";
import { imageRatio, rememberImageRatio } from "./imageRatios";

interface BodyImageProps {
  src: string;
  alt: string;
  href?: string;
  onOpenPath: (path: string) => void;
}

/** Until a picture has loaded for the first time, its place has this shape. */
const USUAL_RATIO = 4 / 3;

/** A picture in a text, whole and at its own shape. */
export function BodyImage({ src, alt, href, onOpenPath }: BodyImageProps) {
  const theme = useTheme();
  const t = useT(postMessages);
  const address = mediaUrl(src);
  // The address is kept with the ratio, so a changed src doesn't inherit the previous picture's
  // shape.
  const [measured, setMeasured] = useState<{ address: string; ratio: number } | null>(null);
  // Stands after the hooks, which must run in the same order on each render.
  if (address === null) return null;

  const known = measured?.address === address ? measured.ratio : imageRatio(address);
  const ratio = known ?? USUAL_RATIO;
  // An empty alt also falls back to the general word, which ?? would not do.
  const label = alt || t.image;
  const box = [styles.box, { aspectRatio: ratio, backgroundColor: theme.fill }];
  const picture = (
    <Image
      source={address}
      recyclingKey={address}
      style={styles.picture}
      contentFit="contain"
      cachePolicy="memory-disk"
      accessible={!href}
      accessibilityLabel={label}
      onLoad={({ source: { width, height } }) => {
        // A zero side would give a ratio of 0, Infinity or NaN.
        if (!width || !height) return;
        rememberImageRatio(address, width / height);
        // A 1200 × 900 picture already fits 4 / 3 and causes no new render; 1600 × 900 does.
        if (ratio !== width / height) setMeasured({ address, ratio: width / height });
      }}
    />
  );
  // Without a link the image itself is the accessible element; with one, the Pressable carries the
  // label instead.
  if (!href) return <View style={box}>{picture}</View>;
  return (
    <Pressable
      accessibilityRole="link"
      aria-label={label}
      onPress={() => openLink(href, onOpenPath)}
      style={box}
    >
      {picture}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { width: "100%", maxHeight: 480 },
  picture: { width: "100%", height: "100%" },
});
