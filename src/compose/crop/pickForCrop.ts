import { pickFromLibrary, takePicture, type PickedFile } from "@/platform/files/pickers";
import { discardCopy } from "@/platform/files/uploadFiles";
import { rewritePicture, type PictureFile } from "@/platform/pictures/rewritePicture";

/** A local picture of a size that the crop screen can work with. */
export type CropSource = PictureFile;

export type PictureOrigin = "library" | "camera";

/**
 * Lets the user choose or take a picture to crop; null when they don't, "refused" when the app may not use the camera.
 * Rejects when the picture can't be read.
 */
export async function pickForCrop(from: PictureOrigin): Promise<CropSource | "refused" | null> {
  const picked = from === "camera" ? await takePicture() : ((await pickFromLibrary(1, true))[0] ?? null);
  return picked === null || picked === "refused" ? picked : openForCrop(picked);
}

export async function openForCrop(picked: PickedFile): Promise<CropSource> {
  const limit = { side: "longest", most: 4096 } as const;
  try {
    return await rewritePicture(picked.uri, { limit, format: "jpeg", quality: 0.92 });
  } finally {
    discardCopy(picked.uri);
  }
}
