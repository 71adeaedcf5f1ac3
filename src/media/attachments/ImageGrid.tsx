/*
 * Lays out one to four cells in a shape that depends on their number: a lone one in its own
 * proportions, two side by side, three as one tall and two stacked, four as two rows. `ImageGrid`
 * builds the cells first and then places them, so position, count and press handling are the same
 * in each layout. A `Cell` draws the picture or the film's poster with either a play badge or the
 * number of pictures left out. `bubble` changes fixed heights into proportions, and `whole`
 * matters only to a lone item.
 */
import { StyleSheet, View, type DimensionValue } from "react-native";
import { Image } from "@/platform/pictures/Image";
import { Pressable } from "@/platform/Pressable";
import { postMessages } from "@/posts/postMessages";
import { mediaUrl } from "@/ui/mediaUrl";
import { Text } from "@/ui/Text";
import { useT } from "@/ui/text/localisation";
import { useTheme } from "@/ui/theme";
import { FILM_PLACEHOLDER } from "../darkGround";
import { shapeOf } from "../mediaShape";
import type { Attachment } from "../records";
import type { TapWrapper } from "../tapWrapper";
import { DurationBadge } from "../video/DurationBadge";
import { PlayBadge } from "../video/PlayBadge";

interface ImageGridProps {
  /** Pictures and videos, at least one. */
  images: readonly Attachment[];
  /**
   * The index counts in the full `images`, which the cells follow from the start, so it can be
   * used on that list directly.
   */
  onOpen: (index: number) => void;
  /** Shows a lone picture uncut, whatever its shape. */
  whole?: boolean;
  /** In the shapes of a chat bubble. */
  bubble?: boolean;
  /**
   * When given, it wraps the action of each cell, and the host decides when that runs.
   */
  tap?: TapWrapper;
}

const SHOWN = 4;

/** Pictures and films side by side, at most four; the last one tells how many more there are. */
export function ImageGrid({ images, onOpen, whole = false, bubble = false, tap }: ImageGridProps) {
  const shown = images.slice(0, SHOWN);
  // Only the fourth cell can hide others: with 4 images it gets 0, with 7 it gets 3 and shows
  // "+3". The cell exists only from four images on, so the number doesn't go below 0.
  const cells = shown.map((item, index) => (
    <Cell
      key={item.id}
      item={item}
      position={index + 1}
      total={images.length}
      hidden={index === SHOWN - 1 ? images.length - SHOWN : 0}
      whole={whole}
      bubble={bubble}
      onPress={tap ? tap(() => onOpen(index)) : () => onOpen(index)}
    />
  ));
  const [first, second, third, fourth] = cells;
  const [lone] = images;
  if (cells.length === 1 && lone) {
    // `whole` sets no limits, which goes with "contain" in the cell to leave the picture uncut.
    // Otherwise the shape is asked for within 0.8 to 1.91, and in a bubble the lower limit is 0.
    const limits = whole ? {} : { from: bubble ? 0 : 0.8, to: 1.91 };
    const shape = { aspectRatio: shapeOf(lone, { ...limits, otherwise: 4 / 3 }) };
    return <View style={[styles.lone, shape]}>{first}</View>;
  }
  // In a bubble 200 wide the row is 100 high, and each cell is 99 wide after the gap of 2, so
  // nearly square.
  if (cells.length === 2) {
    return (
      <View style={[styles.row, bubble ? { aspectRatio: 2 } : { height: 240 }]}>
        {first}
        {second}
      </View>
    );
  }
  // Shared by the layouts of three and four. At a height of 280, two stacked cells get 139 each
  // after the gap.
  const size = bubble ? { aspectRatio: 1 } : { height: 280 };
  if (cells.length === 3) {
    return (
      <View style={[styles.row, size]}>
        {first}
        <View style={styles.column}>
          {second}
          {third}
        </View>
      </View>
    );
  }
  // Four cells are left here. An empty list would also come this far and take up the full size
  // with nothing in it, hence the rule of at least one image.
  return (
    <View style={[styles.rows, size]}>
      <View style={styles.half}>
        {first}
        {second}
      </View>
      <View style={styles.half}>
        {third}
        {fourth}
      </View>
    </View>
  );
}

interface CellProps {
  item: Attachment;
  /** From 1. */
  position: number;
  total: number;
  /** How many pictures come after the last cell. */
  hidden: number;
  whole: boolean;
  bubble: boolean;
  onPress: ReturnType<TapWrapper> | (() => void);
}

/**
 * `total` is the number of all images, not of the cells shown, so the spoken label of the fourth
 * of five says 4 of 5. A film under the "+" count loses its badges, as they would collide with the
 * number, but keeps its label as a video.
 */
function Cell({ item, position, total, hidden, whole, bubble, onPress }: CellProps) {
  const theme = useTheme();
  const t = useT(postMessages);
  const isVideo = item.kind === "video";
  return (
    <Pressable
      accessibilityRole={isVideo ? "button" : "imagebutton"}
      aria-label={isVideo ? t.playVideoN(position, total) : t.showImage(position, total)}
      onPress={onPress}
      style={[styles.cell, { backgroundColor: isVideo ? FILM_PLACEHOLDER : theme.surface }]}
    >
      <Image
        source={cellPicture(item, total === 1)}
        style={styles.picture}
        contentFit={whole && total === 1 ? "contain" : "cover"}
        cachePolicy="memory-disk"
        transition={120}
      />
      {isVideo && hidden <= 0 && (
        <>
          <PlayBadge />
          <DurationBadge seconds={item.durationSeconds} raised={bubble} />
        </>
      )}
      {hidden > 0 && (
        <View style={styles.more}>
          <Text style={styles.moreText}>{`+${hidden}`}</Text>
        </View>
      )}
    </Pressable>
  );
}

/**
 * A film is drawn by its poster, over the placeholder colour of the cell.
 */
function cellPicture({ kind, url, posterUrl, renditions }: Attachment, lone: boolean): string | null {
  if (kind === "video") return mediaUrl(posterUrl);
  // A lone picture takes the larger place and so the display rendition, others the one for grids.
  // With `||` a missing or empty rendition falls back to the original address.
  return mediaUrl((lone ? renditions?.display : renditions?.grid) || url);
}

const FULL: DimensionValue = "100%";

/**
 * `maxHeight` holds back tall lone pictures: 360 wide in a shape of 0.5 would ask for 720, and
 * stops at 520.
 */
const styles = StyleSheet.create({
  lone: { width: FULL, maxHeight: 520 },
  row: { flexDirection: "row", width: FULL, gap: 2 },
  rows: { width: FULL, gap: 2 },
  half: { flex: 1, flexDirection: "row", gap: 2 },
  column: { flex: 1, gap: 2 },
  cell: { flex: 1, overflow: "hidden" },
  picture: { width: FULL, height: FULL },
  more: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "rgba(0,0,0,0.5)",
  },
  moreText: { color: "#ffffff", fontSize: 26, fontWeight: "700" },
});
