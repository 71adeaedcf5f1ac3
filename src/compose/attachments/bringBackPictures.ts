import { takeLostPictures } from "./lostPictures";
import { draftOf } from "./pickers";
import type { UploadList } from "./UploadList";

/** Adds to what is written the pictures that were taken for it when the system had ended the app. */
export async function bringBackPictures(place: string, files: UploadList): Promise<void> {
  const lost = await takeLostPictures(place);
  if (lost.length > 0) await files.add(async () => lost.map(draftOf));
}
