/*
 * Draws one square of the gallery and reports its index when pressed. A film is represented by its
 * poster with a play badge on top, a picture by its grid rendition or, without one, by the full
 * file.
 */
import { Image } from "@/platform/pictures/Image";
import { memo } from "react";
import { StyleSheet } from "react-native";
import { PlayBadge } from "@/media/video/PlayBadge";
import { Pressable } from "@/platform/Pressable";
import { mediaUrl } from "@/ui/mediaUrl";
import { useTheme } from "@/ui/theme";
import type { GalleryEntry } from "../records";

interface Props {
  entry: GalleryEntry;
  index: number;
  size: number;
  /** Spoken. */
  label: string;
  /**
   * Takes the index, so that one function can serve all tiles; a closure for each tile would
   * defeat memo.
   */
  onOpen: (index: number) => void;
}

/** One picture or film of the gallery. */
export const Tile = memo(function Tile({ entry, index, size, label, onOpen }: Props) {
  const { surface2 } = useTheme();
  const { id, kind, posterUrl, renditions, url } = entry;
  // A film never falls back to url, which is the film itself and not a picture.
  const isFilm = kind === "video";
  return (
    <Pressable
      accessibilityRole="imagebutton"
      aria-label={label}
      onPress={() => onOpen(index)}
      style={({ pressed }) => [
        { width: size, height: size, backgroundColor: surface2 },
        pressed && styles.pressed,
      ]}
    >
      <Image
        source={mediaUrl(isFilm ? posterUrl : renditions?.grid || url)}
        recyclingKey={String(id)}
        contentFit="cover"
        cachePolicy="memory-disk"
        transition={120}
        style={StyleSheet.absoluteFill}
      />
      {isFilm && <PlayBadge style={styles.badge} />}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  pressed: { opacity: 0.8 },
  badge: { width: 40, height: 40, borderRadius: 20 },
});
