import { pickFromLibrary } from "@/platform/files/pickers";
import { rewritePicture, type PictureFile } from "@/platform/pictures/rewritePicture";

/** A local picture of a size that the crop screen can work with. */
export type CropSource = PictureFile;

/** Lets the user choose a picture to crop; null when they don't. Rejects when it can't be read. */
export async function pickForCrop(): Promise<CropSource | null> {
  const [picked] = await pickFromLibrary(1, true);
  if (!picked) return null;
  return rewritePicture(picked.uri, {
    limit: { side: "longest", most: 4096 },
    format: "jpeg",
    quality: 0.92,
  });
}
