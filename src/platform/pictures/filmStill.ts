import type { ImageProps } from "expo-image";
import { createVideoPlayer } from "expo-video";

/** What a picture view can show. */
export type FilmStill = NonNullable<ImageProps["source"]>;

/** Takes a picture out of a film on the phone, half a second in; null when that can't be done. */
export async function filmStill(uri: string): Promise<FilmStill | null> {
  const player = createVideoPlayer({ uri });
  try {
    const [still] = await player.generateThumbnailsAsync(0.5, { maxWidth: 480, maxHeight: 480 });
    return still ?? null;
  } catch {
    return null;
  } finally {
    player.release();
  }
}
