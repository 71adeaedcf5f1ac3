import { ImageManipulator, SaveFormat } from "expo-image-manipulator";
import { scaledDown, type Size, type SizeLimit } from "./scaledDown";

/** A part of a picture, in its own pixels. */
export interface PictureArea extends Size {
  originX: number;
  originY: number;
}

export interface PictureFile extends Size {
  uri: string;
}

export interface PictureChange {
  /** What to keep of it. */
  crop?: PictureArea;
  limit: SizeLimit;
  format: "jpeg" | "png";
  /** From 0 to 1, for JPEG. */
  quality?: number;
}

/** Writes a picture anew, into a file of its own. Rejects when it can't be read. */
export async function rewritePicture(
  uri: string,
  { crop, limit, format, quality = 1 }: PictureChange,
): Promise<PictureFile> {
  const context = ImageManipulator.manipulate(uri);
  const held: { release: () => void }[] = [context];
  try {
    if (crop) context.crop(crop);
    let picture = await context.renderAsync();
    held.push(picture);
    const size = scaledDown(picture, limit);
    if (size) {
      picture = await context.resize(size).renderAsync();
      held.push(picture);
    }
    const saved = await picture.saveAsync({
      format: format === "png" ? SaveFormat.PNG : SaveFormat.JPEG,
      compress: quality,
    });
    return { uri: saved.uri, width: saved.width, height: saved.height };
  } finally {
    // A photo fills a hundred megabytes and more, which would otherwise stay until the next clearing of memory.
    for (const one of held) one.release();
  }
}
