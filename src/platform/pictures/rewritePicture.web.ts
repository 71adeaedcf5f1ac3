/*
 * Decodes a picture, draws the part to keep on an offscreen canvas and stores the encoded result
 * as a new browser file. Cropping and scaling happen in a single draw.
 */
import { addBrowserFile, browserFile } from "../files/browserFiles";
import type { PictureChange, PictureFile } from "./rewritePicture";
import { scaledDown } from "./scaledDown";

export async function rewritePicture(
  uri: string,
  { crop, limit, format, quality }: PictureChange,
): Promise<PictureFile> {
  const picture = await createImageBitmap(await browserFile(uri));
  const area = crop ?? { originX: 0, originY: 0, width: picture.width, height: picture.height };
  // The limit applies to the cropped area, not to the whole picture.
  const size = inProportion(area, scaledDown(area, limit));

  const canvas = new OffscreenCanvas(size.width, size.height);
  const pen = canvas.getContext("2d");
  if (!pen) throw new Error("This browser can't draw");
  pen.imageSmoothingQuality = "high";
  pen.drawImage(picture, area.originX, area.originY, area.width, area.height, 0, 0, size.width, size.height);
  // Frees the decoded pixels at once; the canvas has its own copy.
  picture.close();
  const file = await canvas.convertToBlob({ type: `image/${format}`, quality });
  return { uri: addBrowserFile(file), ...size };
}

function inProportion(
  { width, height }: { width: number; height: number },
  scaled: { width: number } | { height: number } | null,
) {
  if (!scaled) return { width, height };
  // Only one side is given, and the other follows: 4000 by 3000 with a width of 1000 gives 0.25,
  // so 1000 by 750.
  const scale = "width" in scaled ? scaled.width / width : scaled.height / height;
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
